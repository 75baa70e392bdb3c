import { isMotherType } from '../../../core/constants/beneficiaryLists';
import { shownDay } from '../../../core/dates';
import { dynamicMask } from '../../../core/text/masks';
import type { SearchRule } from '../../../ui/search';

type Text = string | null;

interface Person {
  name?: Text;
  beneficiary_type?: Text;
  gender?: Text;
  /** "YYYY-MM-DD" */
  dob?: Text;
}

/** A registration without Aadhaar, as the lists of worker and supervisor carry it. */
export interface RequestRow extends Person {
  id?: number | string;
  husband_name?: Text;
  mother_name?: Text;
  children_details?: Person[] | null;
  aadhaar_enrollment_number?: Text | number;
  identity_proof_name?: Text;
  identity_proof_number?: Text;
  status?: Text;
  created_at?: Text;
  status_updated_at?: Text;
  reason_of_rejection?: Text;
}

type InfoLine = [label: string, value: string];

export interface PersonBlock {
  name: string;
  /** Chooses the icon. */
  type: string;
  lines: InfoLine[];
}

/** Only the order of the three parts changes, so no time zone can move the day. */
export function dayOfBirth(dob: Text | undefined): string {
  const parts = (dob ?? '').split('-');
  return parts.length === 3 ? parts.reverse().join('/') : (dob ?? '');
}

const trimmed = (text: Text | undefined) => text?.trim() ?? '';

/** A woman is known by her husband, anybody else by her mother. */
export const partnerLine = ({ beneficiary_type: type, husband_name, mother_name }: RequestRow): InfoLine =>
  isMotherType(type) ? ['Husband Name', trimmed(husband_name)] : ['Mother Name', trimmed(mother_name)];

const WITH_ICON = ['pregnant_woman', 'lactating_mother', 'children_0m_6m', 'adolescent_girl'];

function blockOf({ name, dob }: Person, type: string, first: InfoLine): PersonBlock {
  const lines: InfoLine[] = [first, ['Date of Birth', dayOfBirth(dob)]];
  return { name: trimmed(name) || '-', type: WITH_ICON.includes(type) ? type : '', lines: lines.filter(([, value]) => value) };
}

const genderOf = ({ gender }: Person) => (gender ? (gender === 'M' ? 'Male' : 'Female') : '');

function documentsOf(row: RequestRow): InfoLine[] {
  const [name, number] = [trimmed(row.identity_proof_name), trimmed(row.identity_proof_number)];
  const documents: InfoLine[] = [];
  if (row.aadhaar_enrollment_number) documents.push(['Aadhaar Enrolment No', dynamicMask(`${row.aadhaar_enrollment_number}`)]);
  if (name || number) documents.push([name || 'Proof of Identity', dynamicMask(number) || '-']);
  return documents;
}

/** What the worker's card says of a request. */
export function cardOf(row: RequestRow) {
  const status = row.status || 'PENDING';
  const children = Array.isArray(row.children_details) ? row.children_details : [];
  return {
    documents: documentsOf(row),
    persons: [
      blockOf(row, row.beneficiary_type ?? '', partnerLine(row)),
      ...children.map(child => blockOf(child, child.beneficiary_type || 'children_0m_6m', ['Gender', genderOf(child)])),
    ],
    status,
    date: shownDay(status === 'PENDING' ? row.created_at : row.status_updated_at),
    message: trimmed(row.reason_of_rejection),
  };
}

export const BY_NAME: SearchRule<RequestRow> = { refused: /[^A-Za-z'.\s]/ };
