import { shownDay } from '../../core/dates';
import type { BeneficiaryRequestRecord as Request } from './requests';

export const nameOf = (request: Request): string => request.name || request.name_native || '';

const VALUES = {
  'Husband Name': request => request.husband_name,
  'Mother Name': request => request.mother_name,
  'Father Name': request => request.father_name,
  Gender: request => (request.gender === 'M' ? 'Male' : 'Female'),
  'Date of Birth': request => shownDay(request.dob),
  Category: request => request.category,
  'Residence Type': request => request.resident_type,
  'Last Menstrual Period': request => shownDay(request.lmp),
  'Delivery Date': request => shownDay(request.delivery_date),
  'Pregnancy Order': request => request.pregnancy_order,
  'Miscarriage Before': request => request.miscarried_before,
} satisfies Record<string, (request: Request) => string | number | undefined>;

type Label = keyof typeof VALUES;
type Labels = Record<'tile' | 'review', Label[]>;

const ofMother = (date: Label): Labels => ({
  tile: ['Husband Name', 'Date of Birth'],
  review: ['Husband Name', 'Date of Birth', 'Category', 'Residence Type', date, 'Pregnancy Order', 'Miscarriage Before'],
});

const OF_CHILD: Labels = {
  tile: ['Mother Name', 'Gender', 'Date of Birth'],
  review: ['Mother Name', 'Date of Birth', 'Gender', 'Category', 'Residence Type'],
};

const OF_TYPE: Partial<Record<string, Labels>> = {
  pregnant_woman: ofMother('Last Menstrual Period'),
  lactating_mother: ofMother('Delivery Date'),
  adolescent_girl: {
    tile: ['Mother Name', 'Date of Birth'],
    review: ['Mother Name', 'Father Name', 'Date of Birth', 'Category', 'Residence Type'],
  },
};

/** What is shown of a request, by its category. */
export const rowsOf = (request: Request, place: keyof Labels) =>
  (OF_TYPE[request.beneficiary_type ?? ''] ?? OF_CHILD)[place].map(label => ({ label, value: VALUES[label](request) ?? '' }));
