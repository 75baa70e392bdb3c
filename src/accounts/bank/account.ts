import { Api, dataOf, getOpened, holds, nextCorrects, ONE_AT_MOST, postSave, postSealed } from '../../core/request';
import { readSession } from '../../core/session';
import { HELPER } from '../profile/records';

/** A bank account, by the names of the back end. */
export interface Account {
  account_holder_name: string;
  ifsc: string;
  bank_name: string;
  account_number: string;
}

export interface Entries extends Account {
  confirm_account_number: string;
}

export type Faults = { [Field in keyof Entries]?: string };

function ifscFault(ifsc: string): string | undefined {
  if (!ifsc) return 'Please provide the IFSC';
  return ifsc.length < 11 ? 'Must be exactly 11 characters' : undefined;
}

function nameFault(name: string): string | undefined {
  if (!name) return 'Please provide the name';
  return name.length < 3 ? 'Must be greater than 3 characters' : undefined;
}

function numberFault(number: string): string | undefined {
  if (!number) return 'Please provide the Bank Account No';
  if (number.length < 10) return 'Must be greater than 9 characters';
  return number.length > 18 ? 'Must be less than 18 characters' : undefined;
}

function confirmationFault({ account_number, confirm_account_number }: Entries): string | undefined {
  if (confirm_account_number !== account_number) return 'Bank Account No And Confirm Bank Account No does not match';
  return confirm_account_number ? undefined : 'Please provide the Confirm Bank Account No';
}

export const faultsOfAccount = (entries: Entries): Faults => ({
  account_holder_name: nameFault(entries.account_holder_name),
  ifsc: ifscFault(entries.ifsc),
  bank_name: entries.bank_name ? undefined : 'Please provide the Bank Name',
  account_number: numberFault(entries.account_number),
  confirm_account_number: confirmationFault(entries),
});

/** The worker's own account, unless it is asked for that of the centre's helper. */
export interface Holder {
  isAWH?: boolean;
  awhId?: number | string;
}

async function ownerOf({ isAWH, awhId }: Holder) {
  const session = (await readSession())!;
  const person = isAWH ? { id: awhId, type: HELPER } : { id: session.id, type: session.user_type_id };
  return { session, owner: { awc_user_id: person.id, awc_user_type_id: person.type } };
}

export async function loadAccount(holder: Holder) {
  const { owner } = await ownerOf(holder);
  return postSealed<Account>(Api.GET_BANK_DETAILS, owner);
}

type Stored = Account | null | undefined;

/** What the form shows and sends. */
export const entriesOver = (stored: Stored, changes: Partial<Entries>): Entries => ({
  account_holder_name: stored?.account_holder_name ?? '',
  ifsc: stored?.ifsc ?? '',
  bank_name: stored?.bank_name ?? '',
  account_number: stored?.account_number ?? '',
  confirm_account_number: stored?.account_number ?? '',
  ...changes,
});

/** Stores what she has changed over the account. */
export async function saveAccount(holder: Holder, stored: Stored, changes: Partial<Entries>) {
  const { session, owner } = await ownerOf(holder);
  const requestOver = (account: Stored) => {
    const { confirm_account_number, ...entries } = entriesOver(account, changes);
    const { awc_id, mobile_number } = session;
    return {
      url: Api.SAVE_BANK_DETAILS,
      payload: { awc_id, ...owner, mobile_number, ...entries, status: 'active', confirm_account_number },
    };
  };
  const lookUp = async () => {
    const account = dataOf<Account | null>(await loadAccount(holder), null);
    return holds(entriesOver(account, {}), changes) ? account : undefined;
  };

  const { url, payload } = requestOver(stored);
  // An earlier correction that is still on its way stays.
  return postSave(url, payload, lookUp, nextCorrects(`bank account ${owner.awc_user_id}`, requestOver, ONE_AT_MOST));
}

/** The bank behind a branch's code. An empty name takes the place of the one before; none leaves that standing. */
export async function findBank(ifsc: string): Promise<{ bank_name?: string; fault?: string }> {
  const fault = ifscFault(ifsc);
  if (fault) return { fault };
  const { error, data } = await getOpened<{ bank_name: string }>(`${Api.GET_IFSC_DETAILS}${encodeURIComponent(ifsc)}`);
  return error ? { bank_name: '', fault: data.message } : { bank_name: data.data?.bank_name ?? '' };
}
