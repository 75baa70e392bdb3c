/** By slot, from 1. The sixth is no longer kept. */
const NAMES = [
  'Family Details',
  'Supplementary Food Stock',
  'Supplementary Feeding Records Stock',
  'Pre-School Education',
  'Pregnancy and Delivery',
  null,
  'Immunization',
  'Home Visits',
  'Referral Register',
  'Growth Record of Children',
];

export interface RegisterRecord {
  report_type?: string;
  status?: string;
}

export interface Register extends RegisterRecord {
  /** Also of its file, so it never comes from a reply. */
  name: string;
}

const slotOf = ({ report_type = '' }: RegisterRecord) => parseInt(`${report_type}`.split('-')[1], 10);

/** All nine; one that the server doesn't list hasn't been asked for. */
export const registersOf = (records: RegisterRecord[]): Register[] =>
  NAMES.flatMap((name, place) => {
    const record = records.findLast(one => slotOf(one) === place + 1) ?? { report_type: `register-${place + 1}`, status: 'no_data' };
    return name ? { ...record, name } : [];
  });
