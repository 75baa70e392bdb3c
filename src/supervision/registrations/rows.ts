import type { Dayjs } from 'dayjs';
import { BENEFICIARY_TYPES } from '../../core/constants/beneficiaryLists';
import { ageIn } from '../../core/dates';
import { dynamicMask } from '../../core/text/masks';
import { dayOfBirth, partnerLine, type PersonBlock } from '../../registration';
import type { Figure } from '../kit';
import type { Child, Registration } from './requests';

export const TITLE = 'Pending Beneficiary Registrations';

export const INFANT = 'children_0m_6m';

export const iconOf = ({ beneficiary_type }: Registration): string =>
  BENEFICIARY_TYPES.find(type => type === beneficiary_type) ?? 'adolescent_girl';

export const childrenOf = ({ children_details }: Registration): Child[] => (Array.isArray(children_details) ? children_details : []);

/** Everybody whom a registration is about, as its card in the lists shows them. */
export const personsOf = (row: Registration): PersonBlock[] => [
  { name: row.name ?? '', type: iconOf(row), lines: [partnerLine(row), ['Date of Birth', dayOfBirth(row.dob)]] },
  ...childrenOf(row).map((child): PersonBlock => ({
    name: child.name ?? '',
    type: INFANT,
    lines: [
      ['Mother Name', row.name ?? ''],
      ['Date of Birth', dayOfBirth(child.dob)],
    ],
  })),
];

export const namesIn = (row: Registration): string =>
  personsOf(row)
    .map(({ name }) => name)
    .join(', ');

/** A label with its value, or a text alone that heads the rows below it. */
export type DetailRow = [label: string, value: Figure] | string;

/** What wasn't answered stays blank. */
const yesOrNo = (flag: Figure) => ((flag ?? '') === '' ? '' : Number(flag) === 0 ? 'No' : 'Yes');

const DELIVERIES: Record<string, string> = { single_birth: 'Single Birth', twins: 'Twins' };

const ROWS_OF_TYPE: Record<string, ((row: Registration) => DetailRow[]) | undefined> = {
  lactating_mother: row => [
    ['Delivery Date', dayOfBirth(row.delivery_date)],
    ['Place of Delivery', row.place_of_delivery],
    ['Delivery Type', row.delivery_type ? (DELIVERIES[row.delivery_type] ?? 'Triplet') : ''],
  ],
  pregnant_woman: row => [
    ['Last Menstrual Period', dayOfBirth(row.lmp)],
    ['Is this First Pregnancy', yesOrNo(row.first_pregnancy)],
    'Details of First ANC as per MCP Card',
    ['Date of First ANC', dayOfBirth(row.first_anc_date)],
    ['Height (cm)', row.height],
    ['Weight (kg)', row.weight],
    ['Hemoglobin (g/dl)', row.hb],
  ],
};

export const detailsOf = (row: Registration): DetailRow[] => [
  ['Date of Birth', dayOfBirth(row.dob)],
  ['Name in Regional language', row.name_native],
  partnerLine(row),
  ['Category', row.category],
  ['Residence Type', row.resident_type],
  ...(ROWS_OF_TYPE[iconOf(row)]?.(row) ?? []),
];

export function detailsOfChild(child: Child, mother: Registration): DetailRow[] {
  const isDeclared = yesOrNo(child.udid_flag);
  const rows: DetailRow[] = [
    ['Date of Birth', dayOfBirth(child.dob)],
    ['Name in Regional language', child.name_native],
    ['Birth Weight', child.birth_weight],
    ['Birth Height', child.birth_height],
    ['Mother Name', mother.name],
    ['Category Type', child.category],
    ['Residence Type', child.resident_type],
    ['Child declared Divyangjan', isDeclared],
  ];
  return isDeclared === 'Yes' ? [...rows, ['UDID Number', child.udid_number]] : rows;
}

/** Her papers, each with no more than the end of its number. */
export const documentsOf = (row: Registration) =>
  [
    {
      title: row.aadhaar_enrollment_number ? 'Aadhaar Enrollment Number' : '',
      number: row.aadhaar_enrollment_number,
      path: row.enrollment_receipt_path,
    },
    { title: row.identity_proof_name, number: row.identity_proof_number, path: row.identity_proof_path },
  ].flatMap(({ title, number, path }) => (title ? { title, number: dynamicMask(`${number ?? ''}`), path } : []));

export const whoseProof = ({ beneficiary_type }: Registration) =>
  ['lactating_mother', 'pregnant_woman', 'adolescent_girl'].includes(`${beneficiary_type}`) ? 'Self' : 'Mother';

/** Empty without a date of birth that can be read. */
export const ageInYears = (dob: string | null | undefined, today: Dayjs): string => `${ageIn('year', { dob }, today) ?? ''}`;
