import { Api, dataOf, postSealed } from '../core/request';
import { sessionIds } from '../core/sessionIds';
import { sessionValue } from '../core/store/sharedValue';
import { showError } from '../core/toast';
import { useIsOnline, useLoad } from '../ui/hooks';

/** How far the check of somebody's Aadhaar number has come: "InProgress", "UpdateProfile", or not started. */
export interface AadhaarStatus {
  id: number | string;
  verified_status?: string | null;
}

const NOBODY_UNVERIFIED = 40008;

const latest = sessionValue<AadhaarStatus[] | undefined>(undefined);

async function ask(): Promise<AadhaarStatus[]> {
  const reply = await postSealed<AadhaarStatus[]>(Api.UNVERIFIED_AADHAR_LIST, { awc_id: sessionIds().awc_id });
  if (Number(reply.data.code) === NOBODY_UNVERIFIED) return [];
  return (dataOf(reply) ?? []).map(({ id, verified_status }) => ({ id, verified_status }));
}

async function load(): Promise<AadhaarStatus[]> {
  const statuses = await ask();
  latest.set(statuses);
  return statuses;
}

/** A profile may be opened before its list has the answer, so the latest one goes before what the profile was handed. */
export const useAadhaarStatus = (id: unknown, handed?: AadhaarStatus[]) =>
  (latest.useValue() ?? handed)?.find(one => `${one.id}` === `${id}`)?.verified_status;

/** Whose Aadhaar number isn't verified yet, for a list that opens profiles. Asked for at each focus while online. */
export function useUnverifiedAadhaar(): AadhaarStatus[] {
  const { data } = useLoad(load, { enabled: useIsOnline(), quiet: true, onFault: showError });
  return data ?? [];
}
