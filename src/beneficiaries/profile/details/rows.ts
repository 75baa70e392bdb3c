import type { Dayjs } from 'dayjs';
import { isChild } from '../../../core/constants/beneficiaryLists';
import { DATE_FORMATS } from '../../../core/dates';
import { asText } from '../../../core/forms/checks';
import { groupedHealthId } from '../../../core/text/masks';
import type { ListRecord } from '../../../storage/cache/lists';
import { ageText } from '../../list/rowRules';
import { expectedDelivery } from '../../pregnancy';
import { calendarDay } from '../profile';
import type { Growth } from './useDetails';

const yesOrNo = (flag: unknown) => (Number(flag) === 1 ? 'Yes' : 'No');
const answer = (flag: unknown) => (flag === '' ? '' : yesOrNo(flag));
const withUnit = (amount: unknown, unit: unknown) => (amount ? `${amount}${asText(unit)}` : '');

function goingTo(flag: unknown): string {
  if (['', 'null'].includes(asText(flag))) return '';
  return Number(flag) === 0 ? 'Anganwadi' : 'School';
}

/** A row's value by its label: a field that is shown as it is, or how it is worked out on the servers' day. */
const VALUES = {
  'Name In Local Language': 'name_native',
  'Husband Name': 'husband_name',
  'Mother Name': 'mother_name',
  'Father Name': 'father_name',
  Gender: 'gender',
  Category: 'category',
  'Residence Type': 'resident_type',
  'Place of Delivery': 'place_of_delivery',
  'Birth Weight': 'birth_weight',
  'Birth Height': 'birth_height',
  'Birth Registration No.': 'birth_registration_number',
  'Is Father Decease': 'has_father_expired',
  'Father Decease Date': 'father_decease_date',
  'Is Mother Decease': 'has_mother_expired',
  'Mother Decease Date': 'mother_decease_date',
  'Any Relief Given': 'any_relief_given',
  'Contact Person Name': 'contact_person_name',
  'Contact Person Mobile': 'contact_person_mobile_number',
  Haemoglobin: 'hb',
  'Health Status': 'health_status',
  'Date of Birth': ({ dob }) => calendarDay(dob),
  'Delivery Date': ({ delivery_date }) => calendarDay(delivery_date),
  'Updated On': ({ updated_at }) => calendarDay(updated_at),
  'Last Menstrual Period': ({ lmp }) => calendarDay(lmp),
  'Pregnancy Months': ({ lmp }, day) => (lmp && day?.diff(lmp, 'month')) || 0,
  'Expected Delivery Date': ({ lmp }) => calendarDay(lmp) && expectedDelivery({ lmp })?.format(DATE_FORMATS.DD_MM_YYYY),
  'First Pregnancy': ({ first_pregnancy }) => answer(first_pregnancy),
  'Miscarriage Before': ({ miscarried_before }) => answer(miscarried_before),
  'THR/HCM Opt': ({ accept_nutrition }) => yesOrNo(accept_nutrition),
  'Child Going To': ({ going_to_school }) => goingTo(going_to_school),
  'APAAR ID': ({ apaar_id }) => apaar_id || '-',
  'Health Id': ({ health_id }) => groupedHealthId(health_id),
  Height: ({ height, height_unit }) => withUnit(height, height_unit),
  Weight: ({ weight, weight_unit }) => withUnit(weight, weight_unit),
  'Child Birth Height': more => withUnit(more.infant_birth_height, more.infant_birth_height_unit),
  'Child Birth Weight': more => withUnit(more.infant_birth_weight, more.infant_birth_weight_unit),
} satisfies Record<string, string | ((record: ListRecord, day?: Dayjs) => unknown)>;

type Label = keyof typeof VALUES;
export type Row = [label: Label | 'Age' | 'Wasted' | 'Stunted' | 'Underweight', value: string];

function rowsOf(labels: Label[] = [], record: ListRecord, day?: Dayjs): Row[] {
  return labels.map(label => {
    const value = VALUES[label];
    return [label, asText(typeof value === 'string' ? record[value] : value(record, day))];
  });
}

const WIFE: Label[] = ['Name In Local Language', 'Husband Name'];
const MINOR: Label[] = ['Date of Birth', 'Name In Local Language', 'Mother Name'];
const HOME: Label[] = ['Category', 'Residence Type'];
const END: Label[] = ['Birth Registration No.', 'Updated On'];
const PREGNANCY: Label[] = ['Last Menstrual Period', 'First Pregnancy', 'Miscarriage Before', 'Expected Delivery Date'];

const BASIC: Partial<Record<string, Label[]>> = {
  PregnantWomen: [...WIFE, 'Pregnancy Months', ...HOME, ...PREGNANCY, 'THR/HCM Opt', ...END],
  LactatingWoman: [...WIFE, ...HOME, 'Delivery Date', 'Place of Delivery', 'THR/HCM Opt', ...END],
  Children_0m_6m: [...MINOR, 'Gender', 'Birth Weight', 'Birth Height', ...HOME, ...END],
  Childrend_6m_3y: [...MINOR, 'Gender', ...HOME, 'THR/HCM Opt', ...END],
  Childrend_3y_6y: [...MINOR, 'Gender', 'Child Going To', 'Category', 'APAAR ID', 'Residence Type', 'THR/HCM Opt', ...END],
  Adolescent_girl: [...MINOR, ...HOME, 'THR/HCM Opt', ...END],
  Orphan: ['Mother Name', 'Category', 'Gender', 'Birth Height', 'Birth Weight', 'Health Id', 'Updated On'],
};

/** None for a `screen` that is no category's. */
export const basicRows = (record: ListRecord, screen: string, today: Dayjs): Row[] => rowsOf(BASIC[screen], record, today);

/** For the lists of low birth weights and of referrals, whose rows hold little more than this. */
export const shortRows = (record: ListRecord, screen: string, today: Dayjs): Row[] => [
  ['Mother Name', asText(record.mother_name)],
  ['Age', ageText(record, screen, today)],
  ['Gender', asText(record.gender)],
];

const HEALTH: Label[] = ['Haemoglobin', 'Health Status', 'Height', 'Weight'];

const CARE: Partial<Record<string, Label[]>> = {
  pregnant_woman: [...HEALTH, 'Updated On'],
  adolescent_girl: [...HEALTH, 'Updated On'],
  lactating_mother: [...HEALTH, 'Child Birth Height', 'Child Birth Weight', 'Updated On'],
};

const ORPHAN_CARE: Label[] = [
  'Father Name',
  'Mother Name',
  'Category',
  'Gender',
  'Is Father Decease',
  'Father Decease Date',
  'Is Mother Decease',
  'Mother Decease Date',
  'Any Relief Given',
  'Contact Person Name',
  'Contact Person Mobile',
  'Updated On',
];

/** The rows stand from the start; their values come with a child's growth details, or anybody else's more details. */
export function careRows(record: ListRecord, screen: string, { more = {}, growth = {} }: { more?: ListRecord; growth?: Growth }): Row[] {
  if (screen === 'Orphan') return rowsOf(ORPHAN_CARE, record);
  if (!isChild(record)) return rowsOf(CARE[record.beneficiary_type ?? ''], more);
  return [
    ['Wasted', asText(growth.child_sam_mam_type)],
    ['Stunted', asText(growth.stunted)],
    ['Underweight', asText(growth.underweight)],
    ['Height', withUnit(growth.height, ' Cm')],
    ['Weight', withUnit(growth.weight, ' Kg')],
    ['Updated On', calendarDay(growth.updated_at)],
  ];
}
