/*
 * Decides what a list row says about a person: age, further facts, signal colour and verification
 * badge, and how the list is searched by name. These are plain functions of the record, the
 * screen's name and, where time matters, a day given by the caller, so they read no clock. The
 * screen's name selects the rule, and a missing date or status has a defined result in each.
 */
import type { Dayjs } from 'dayjs';
import { LIST_SCREENS_OPTION, typeOfScreen } from '../../core/constants/beneficiaryLists';
import { CHILD_NUTRI_STATUS, STATUS } from '../../core/constants/statuses';
import { ageIn, childAgeText } from '../../core/dates';
import type { ListRecord } from '../../storage/cache/lists';
import type { SearchRule } from '../../ui/search';
import { COLOR } from '../../ui/tokens';
import { isChildScreen, maskedMobileOf } from '../record';

const RED = 'rgb(255, 96, 89)';

/**
 * An orphan's age is taken as stored, in months. A child needs a full birth date, since a year
 * alone can't give months. Everybody else may have either, and '0Y' stands where neither gives an
 * age.
 */
export function ageText({ dob, yob, age }: ListRecord, screenName: string, today: Dayjs): string {
  if (screenName === 'Orphan') return age == null ? '' : `${age}M`;
  if (isChildScreen(screenName)) return dob ? childAgeText(today.diff(dob, 'month')) : '';
  return `${ageIn('year', { dob, yob }, today) ?? 0}Y`;
}

/**
 * Counts whole months only. Without a date it stays undefined, so that each caller can choose its
 * own substitute: an empty text in the facts, red in the signal.
 */
const pregnancyMonth = ({ lmp }: ListRecord, today: Dayjs) => (lmp ? today.diff(lmp, 'month') : undefined);

/** The labels under her name, with their values. */
export function factsOf(row: ListRecord, screenName: string, today: Dayjs): [label: string, value: string][] {
  if (screenName === 'AWC_User') {
    return [
      ['User Type', row.user_type?.type ?? ''],
      ['Mob.', maskedMobileOf(row)],
      ['ID', String(row.beneficiary_id || (row.id ?? ''))],
    ];
  }
  const age: [string, string] = ['Age', ageText(row, screenName, today)];
  if (screenName === 'PregnantWomen') return [age, ['Pregnancy Month', String(pregnancyMonth(row, today) ?? '')]];
  return isChildScreen(screenName) || LIST_SCREENS_OPTION[screenName]?.genderView ? [age, ['Gender', row.gender ?? '']] : [age];
}

/**
 * Any status not listed here, or none, falls back to grey in `signalOf`.
 */
const COLOUR_OF_USER: Record<string, string | undefined> = {
  active: COLOR.JUNGLE_GREEN,
  'registration pending': COLOR.SUNGLOW,
  inactive: RED,
};

/** The colour of the ring around her icon, or of a centre user's dot. Red always stands where care is most needed. */
export function signalOf(row: ListRecord, screenName: string, today: Dayjs): string | undefined {
  if (!LIST_SCREENS_OPTION[screenName]?.signalDot) return undefined;
  if (screenName === 'AWC_User') return COLOUR_OF_USER[row.status ?? ''] ?? 'rgb(191, 191, 191)';
  if (screenName === 'PregnantWomen') {
    // The -1 sends a woman without a last period to red, together with a date a month or more
    // ahead. Otherwise 0 to 3 is green, 4 to 6 is yellow and 7 onwards is red.
    const month = pregnancyMonth(row, today) ?? -1;
    if (month < 0 || month > 6) return RED;
    return month <= 3 ? COLOR.JUNGLE_GREEN : COLOR.SUNGLOW;
  }
  if (screenName === 'LactatingWoman') {
    // An unknown delivery date counts as one month ago, which makes it red. With a date, months 0
    // to 2 are red, 3 to 5 yellow and 6 onwards green.
    const months = row.delivery_date ? today.diff(row.delivery_date, 'month') : 1;
    if (months < 3) return RED;
    return months < 6 ? COLOR.SUNGLOW : COLOR.JUNGLE_GREEN;
  }
  // A child without a nutrition status finds no entry in either table, so the result is undefined
  // and not a default colour.
  return COLOR[CHILD_NUTRI_STATUS[row.child_sam_mam_type as keyof typeof CHILD_NUTRI_STATUS]];
}

/**
 * The keys are both the text that the badge shows and the type that `badgeOf` returns, so
 * rewording one changes both.
 */
export const BADGE_COLOURS = { Verified: COLOR.GREEN, 'Partially Verified': COLOR.SUNGLOW, Unverified: COLOR.RED };

export function badgeOf(row: ListRecord, screenName: string): keyof typeof BADGE_COLOURS | undefined {
  // Null is not the same as absent: it gets no badge.
  const { aadhar_verified = STATUS.NOT_VERIFIED, mobile_verified } = row;
  if (!typeOfScreen(screenName)) return undefined;
  if (aadhar_verified === STATUS.VERIFIED_SUCCESS) return 'Verified';
  // Any other status, such as a check still pending or null, ends here without a badge. Only a
  // missing or failed Aadhaar check goes on to be judged by the mobile number.
  if (aadhar_verified !== STATUS.NOT_VERIFIED && aadhar_verified !== STATUS.VERIFIED_ERROR) return undefined;
  return mobile_verified === STATUS.VERIFIED ? 'Partially Verified' : 'Unverified';
}

/** By the name in Latin letters. What `refused` lets through is a harmless pattern, whose dot stands for any letter. */
export const NAME_SEARCH = {
  refused: /[^A-Za-z'.\s]/,
  // The name is lowered but the pattern has no flag to ignore case, so `text` must arrive in lower
  // case. A row without a name is tested as an empty string.
  matches: ({ name }, text) => new RegExp(text).test(name?.toLowerCase() ?? ''),
  clearsOnFocus: true,
} satisfies SearchRule<ListRecord>;
