import { translate } from '../../core/i18n';
import { appNavigation, type ParamsOf } from '../../core/navigation';
import { Api, correctInTurn, errorText, faultText, SOMETHING_WRONG } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { sessionValue } from '../../core/store/sharedValue';
import { textOf } from '../../core/text/filters';
import { showError } from '../../core/toast';
import { beneficiaryFromBackEnd, type ListRecord } from '../../storage/cache/lists';
import { savePerson } from '../../storage/cache/savePerson';
import { linkRecord, type Account, type Writer } from './bodies';

/** What the national system says of an account. Here `healthId` is its address. */
export interface AccountReply {
  health_id?: string;
  healthIdNumber?: string;
  healthId?: string;
  stateName?: string;
  districtName?: string;
  pincode?: string | number;
  address?: string;
}

/** All that differs between the four ways, once the national system has confirmed the account. */
const WAYS = {
  abhaDetails: { numberIn: 'health_id', createCase: false, writer: 'details' },
  aadhaarDetails: { numberIn: 'healthIdNumber', createCase: true, writer: 'details' },
  mobileOtp: { numberIn: 'health_id', createCase: false, writer: 'otp' },
  aadhaarOtp: { numberIn: 'healthIdNumber', createCase: true, writer: 'otp' },
} as const;
type Way = keyof typeof WAYS;

/** The link that the back end accepted last. */
const accepted = sessionValue<string | undefined>(undefined);
/** The post of the latest link whose end only the success page would tell. */
const untold = sessionValue<Promise<void> | undefined>(undefined);

/** Rejects with the reply's text unless this post or an earlier one of the same link was accepted. */
export async function saveLink(item: ListRecord, account: Account, writer: Writer): Promise<void> {
  const link = `${item.id} ${account.number}`;
  untold.set(undefined);
  // The link carries her whole record back, and she may have been corrected since this road began.
  const reply = await correctInTurn(
    `${item.id}`,
    () => beneficiaryFromBackEnd(item.id),
    newest => savePerson(item, Api.BENEFICIARY_ABHA, linkRecord({ ...item, ...newest }, account, writer, sessionIds(), Date.now())),
  );
  if (!reply.error) accepted.set(link);
  if (accepted.get() !== link) throw new Error(errorText(reply));
}

export type SuccessPage = ParamsOf<'HealthIdSuccessMessage'>;

/**
 * Where every way ends: in the success page's parameters. Rejects without a number: an empty one, saved as verified, would
 * close all ways for good.
 */
export async function linkAccount(
  way: Way,
  item: ListRecord,
  reply: AccountReply | null | undefined,
  isInFront: () => boolean,
): Promise<SuccessPage> {
  const { numberIn, createCase, writer } = WAYS[way];
  const account = { number: textOf(reply?.[numberIn]), address: textOf(reply?.healthId) };
  if (!account.number) throw new Error(SOMETHING_WRONG);

  accepted.set(undefined);
  const post = saveLink(item, account, writer);
  post.catch(() => undefined);
  // The success page opens at once: it posts the link again, and tells when neither post was accepted.
  if (isInFront()) untold.set(post);
  else await post;
  return { item, healthId: account.number, abhaAddress: account.address, createCase };
}

/** For who leaves the success page without its DONE. */
export const tellRefusedLink = (item: ListRecord): void =>
  void untold.get()?.catch(error => showError(`${item.name}: ${translate(faultText(error))}`));

export const LINKED = 'ABHA is successfully linked with profile.';

/** For the submit that links her account. Who has left its screen finds the number on her profile. */
export const linking = (item: ListRecord) => ({
  about: item.name,
  success: LINKED,
  after: (page: SuccessPage) => appNavigation.push('HealthIdSuccessMessage', page),
});
