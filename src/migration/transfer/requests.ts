import type { Navigation } from '../../core/navigation';
import { Api, dataOf, errorText, isOutage, postSave, postSealed, SOMETHING_WRONG } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { sessionValue } from '../../core/store/sharedValue';
import { phoneIdentity } from '../../platform/phoneIdentity';
import { today } from '../../storage/day/days';
import { getMigrationInList, type Centre, type MigratedBeneficiaryRow, type MigrationCandidate } from '../people';
import { isSameId, isSamePerson, MIGRATED, transferBody } from './candidates';

/** Who the last search has found. */
export const foundCandidates = sessionValue<MigrationCandidate[]>([]);

// Each rejects with the toast's text.

export type OtpId = number | string;

export const deviceId = async (): Promise<string> => (await phoneIdentity()).uniqueId ?? '';

/** Has an OTP sent to the number, and gives the id of that request. */
export async function askForOtp(url: string, mobile: string | undefined, id?: OtpId): Promise<OtpId | undefined> {
  return dataOf(await postSealed<{ id?: OtpId } | undefined>(url, { mobile, device_unique_id: await deviceId(), id }))?.id;
}

/** Shows who is registered on a verified number. A search that the worker has left mustn't replace the next one's people. */
export async function searchBeneficiaries(mobile_number: string | undefined, navigation: Navigation): Promise<void> {
  const reply = await postSealed<MigrationCandidate[]>(Api.SEARCH_BENEFICIARY, { mobile_number });
  const found = dataOf(reply, []);
  if (!navigation.isFocused()) return;
  if (Number(reply.data.status_code) === 404) return navigation.navigate('NoBeneficiariesFound');
  foundCandidates.set(found);
  navigation.navigate('BeneficiariesListing', { fromScreen: 'VerifyMobileOtp' });
}

async function isOnHerWay(candidate: MigrationCandidate): Promise<boolean> {
  // She may have come before, and have left again.
  const isNew = ({ transfer_date }: MigratedBeneficiaryRow) => !transfer_date || transfer_date >= today();
  return (await getMigrationInList('awc_id')).some(row => isNew(row) && isSamePerson(row, candidate));
}

/** In the list as it stands now: it may be that of a later search. */
function showAsMigrated({ id }: MigrationCandidate): void {
  const mark = { aadhar_verified: MIGRATED, mobile_verified: MIGRATED };
  foundCandidates.set(foundCandidates.get().map(one => (isSameId(one.id, id) ? { ...one, ...mark } : one)));
}

export async function checkMayMigrate(candidate: MigrationCandidate): Promise<void> {
  const reply = await postSealed<{ status?: boolean; messages?: string | string[] }>(Api.MIGRATION_STATUS_CHECK, {
    beneficiary_id: candidate.id,
  });
  const { status, messages = '' } = reply.data.data ?? {};
  if (reply.error || status !== true) {
    // An earlier press may have moved her, and its answer was lost.
    if (!isOutage(reply) && (await isOnHerWay(candidate).catch(() => false))) showAsMigrated(candidate);
    throw new Error([messages].flat().join('\n') || errorText(reply));
  }
  if (isSameId(candidate.awc_id, sessionIds().awc_id)) throw new Error('Source and destination AWC must be different to migrate');
}

export async function transferBeneficiary(candidate: MigrationCandidate): Promise<void> {
  const { awc_id, aww_id } = sessionIds();
  const centre = dataOf(await postSealed<Centre[] | undefined>(Api.AWC_API, { awc_id }))?.[0];
  if (!centre) throw new Error(SOMETHING_WRONG);
  if (isSameId(candidate.awc_id, centre.awc_id)) throw new Error('Source and destination AWC must be different to migrate beneficiary.');
  dataOf(await postSave(Api.TRANSFER_BENEFICIARY, transferBody(candidate, centre, aww_id), () => isOnHerWay(candidate)));
  showAsMigrated(candidate);
}
