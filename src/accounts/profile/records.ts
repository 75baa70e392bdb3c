import { Api, postSealed } from '../../core/request';
import type { FilteredResponse } from '../../core/envelope';
import { readSession, type UserSession } from '../../core/session';

/** What the back end keeps of a worker, or of the helper of the worker's centre. */
export interface Profile {
  /** Missing while the centre has no helper. */
  id?: number | string | null;
  name: string | null;
  /** The worker's number. */
  mobile_number?: string | number | null;
  /** The helper's. */
  awh_mobile?: string | number | null;
  email: string | null;
  /** "YYYY-MM-DD" */
  dob: string | null;
  gender: 'M' | 'F' | null;
  aadhar_number: string | number | null;
  /** "verified_success" and "verified_error" tell how the last check of the Aadhaar number ended. */
  aadhar_verified: string | null;
  years_of_exp: string | number | null;
  qualification: string | null;
  awc_name: string;
  awc_code: string;
  awc_type?: string;
}

export const mobileOf = ({ mobile_number, awh_mobile }: Profile) => mobile_number ?? awh_mobile;

/** The user type of helpers. */
export const HELPER = 2;

/** Whose profile it is. */
export type Who = 'worker' | 'helper';

const requests: Record<Who, (session: UserSession) => [string, object]> = {
  worker: ({ id, user_type_id }) => [Api.AWW_VIEW_PROFILE, { awwid: id, usertypeid: user_type_id }],
  helper: ({ id, awc_id }) => [Api.AWH_VIEW_PROFILE, { awc_user_id: id, awcid: awc_id, usertypeid: HELPER }],
};

export async function loadProfile(who: Who): Promise<FilteredResponse<Profile>> {
  const [url, body] = requests[who]((await readSession())!);
  return postSealed<Profile>(url, body);
}
