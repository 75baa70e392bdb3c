import dayjs from 'dayjs';
import { whileStoring } from '../../core/storing';
import type { Statements } from '../../platform/database';
import { centreOfRecords } from '../centre';
import { dbase } from '../mainDatabase';
import { seal, unseal } from '../sealed';
import { countUnsent } from '../sync/unsentRecords';
import { owedRows } from '../waitingRows';

/** What a form leaves for the registration service. The queue reads these fields and passes all others on. */
export interface RegistrationRequest {
  name?: string;
  /** The category whose list shows the beneficiary. */
  beneficiary_type?: string;
  /** "NON_AADHAAR" goes another way. */
  registration_mode?: string;
  [field: string]: unknown;
}

/** Orphans are sent only when the worker starts the sync by hand. */
export const ORPHAN = 'GET_ORPHAN_FORM';

/** The form that a request comes from. Verifying a mobile number later queues one under the beneficiary's type. */
export type RegistrationType =
  | 'PregnantWoman'
  | 'LactatingWoman'
  | 'Children_0m_6m'
  | 'Children_6m_3y'
  | 'Childrend_3y_6y'
  | 'Adolescent_girl'
  | typeof ORPHAN
  | (string & {});

interface HeldCorrection {
  row: number;
  request: RegistrationRequest;
}

/** The corrections of this orphan that the phone still holds, refused ones too. A new orphan has no id yet. */
async function correctionsOf({ all }: Statements, { id }: RegistrationRequest): Promise<HeldCorrection[]> {
  if (!id) return [];
  const rows = await all<{ id: number; theData: string }>(`SELECT id, theData FROM add_benificiary WHERE ${owedRows('orphan')}`);
  return rows
    .map(row => ({ row: row.id, request: unseal<RegistrationRequest>(row.theData) }))
    .filter(({ request }) => String(request.id) === String(id));
}

/** An orphan's record as the worker last corrected it, while the back end hasn't taken that. */
export async function heldCorrection(orphan: RegistrationRequest): Promise<RegistrationRequest | undefined> {
  const corrections = await dbase.statement(statements => correctionsOf(statements, orphan));
  return corrections.at(-1)?.request;
}

/**
 * Queues a registration, which is sent as soon as the phone is online. An orphan's correction takes the place of the
 * one before. Rejects when it couldn't be stored: the worker must then hear that it isn't saved.
 */
export const addBeneficiary = (request: RegistrationRequest, type: RegistrationType): Promise<void> => whileStoring(add(request, type));

async function add(request: RegistrationRequest, type: RegistrationType): Promise<void> {
  const centre = await centreOfRecords();
  const { changes } = await dbase.transaction(async statements => {
    const older = type === ORPHAN ? await correctionsOf(statements, request) : [];
    for (const { row } of older) await statements.run('DELETE FROM add_benificiary WHERE id = ?', [row]);
    return statements.run("INSERT INTO add_benificiary (theData, type, timeStamp, awcId, syncAction) VALUES (?, ?, ?, ?, 'add')", [
      seal(request),
      type,
      // Only the day is ever read back; phones in the field hold the hours like this.
      dayjs().format('DD-MM-YYYY hh:mm:ss'),
      centre,
    ]);
  });
  if (changes === 0) throw new Error('Unable to save');
  // The worker needn't wait until the phone has counted.
  void countUnsent();
}

/** Gives up a registration that the service turned down. */
export const removeRegistration = async (id: number): Promise<void> => {
  await dbase.transaction(statements => statements.run('DELETE FROM add_benificiary WHERE id = ?', [id]));
};
