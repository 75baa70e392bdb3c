import { Api } from '../../core/request';
import type { UserSession } from '../../core/session';
import { textOf } from '../../core/text/filters';
import { isEmailValid } from '../../core/text/validators';
import type { Profile, Who } from './records';

/** What the form of a profile holds. What nobody changes goes back exactly as it came. */
export interface Entries {
  id: string | number;
  aadhaar: string;
  name: string;
  dob: string;
  gender: string | null;
  email: string;
  mobile: string | number;
  experience: string;
  qualification: string | null;
  centreName: string;
  centreCode: string;
  centreType: string;
}

export const NOTHING: Entries = {
  id: '',
  aadhaar: '',
  name: '',
  dob: '',
  gender: null,
  email: '',
  mobile: '',
  experience: '',
  qualification: '',
  centreName: '',
  centreCode: '',
  centreType: '',
};

export const entriesOfProfile = (profile: Profile): Entries => ({
  id: profile.id ?? '',
  aadhaar: textOf(profile.aadhar_number),
  name: profile.name ?? '',
  dob: profile.dob ?? '',
  gender: profile.gender,
  email: profile.email ?? '',
  mobile: profile.mobile_number ?? profile.awh_mobile ?? '',
  experience: Number(profile.years_of_exp) === 0 ? '' : textOf(profile.years_of_exp),
  qualification: profile.qualification,
  centreName: profile.awc_name ?? '',
  centreCode: profile.awc_code ?? '',
  centreType: profile.awc_type ?? '',
});

export const isProved = (profile: Profile | null | undefined): boolean => profile?.aadhar_verified === 'verified_success';

/** What the form shows and sends. She may have typed before the profile came: what its check has proved isn't hers to change. */
export function entriesInForm(profile: Profile | null | undefined, changes: Partial<Entries>): Entries {
  const stored = profile ? entriesOfProfile(profile) : NOTHING;
  const { aadhaar, name, dob, gender } = stored;
  return { ...stored, ...changes, ...(isProved(profile) && { aadhaar, name, dob, gender }) };
}

export type Faults = Partial<Record<keyof Entries, string>>;

const REQUIRED = 'This field is required';

/** In the order in which a worker is told of them. */
const CHECKS: [field: keyof Entries, fails: (entries: Entries) => boolean, message: string][] = [
  ['aadhaar', ({ aadhaar }) => !aadhaar, REQUIRED],
  ['name', ({ name }) => !name, REQUIRED],
  ['dob', ({ dob }) => !dob, REQUIRED],
  ['email', ({ email }) => email !== '' && !isEmailValid(email), 'The email must be a valid email address.'],
  ['aadhaar', ({ aadhaar }) => aadhaar !== '' && aadhaar.length < 12, 'Must be exactly 12 digits'],
  ['name', ({ name }) => /\d/.test(name), 'Enter valid name'],
];

/** Only the helper's number can be changed. */
const CHECKS_OF_HELPER: typeof CHECKS = [
  ...CHECKS,
  ['mobile', ({ mobile }) => !mobile, 'Please enter Mobile Number'],
  ['mobile', ({ mobile }) => mobile !== '' && String(mobile).length < 10, 'Please enter 10 digit'],
];

/** The worker's form names one fault at a time, the helper's all of them. */
export function faultsOfProfile(who: Who, entries: Entries): Faults {
  const failed = (who === 'worker' ? CHECKS : CHECKS_OF_HELPER).filter(([, fails]) => fails(entries));
  const told = who === 'worker' ? failed.slice(0, 1) : failed;
  return Object.fromEntries(told.map(([field, , message]) => [field, message]));
}

/** The request that stores the entries: its address and body. */
export const updates: Record<Who, (entries: Entries, session: UserSession) => [string, object]> = {
  worker: entries => [
    Api.AWW_UPDATE_PROFILE,
    {
      id: String(entries.id),
      aadharno: entries.aadhaar,
      name: entries.name,
      email: entries.email.toLowerCase(),
      aww_dob: entries.dob,
      gender: entries.gender,
      years_of_exp: entries.experience,
      qualification: entries.qualification,
      mobile: entries.mobile,
    },
  ],
  helper: (entries, { awc_id }) => [
    Api.AWH_UPDATE_PROFILE,
    {
      awcid: awc_id,
      awh_id: entries.id,
      aadharno: entries.aadhaar,
      awhname: entries.name,
      awhmobile: entries.mobile,
      email: entries.email.toLowerCase(),
      awh_dob: entries.dob,
      gender: entries.gender,
      years_of_exp: entries.experience,
      qualification: entries.qualification,
      api_version: 'v1',
      awc_name: entries.centreName,
      awc_code: entries.centreCode,
      awc_type: entries.centreType,
    },
  ],
};
