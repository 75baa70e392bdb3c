import { DATE_FORMATS, shownDay } from '../../../core/dates';
import type { FilteredResponse } from '../../../core/envelope';
import { Api } from '../../../core/request';
import { sessionIds } from '../../../core/sessionIds';
import { savePerson } from '../../../storage/cache/savePerson';
import type { CheckedRecord } from '../record';

export const LONGEST_NUMBER = 19;
const SHORTEST_NUMBER = 13;

export function faultOfNumber(number: string): string {
  if (number === '') return 'Birth registration number is required';
  if (number.length < SHORTEST_NUMBER) return 'Birth registration number must have atleast 13 characters';
  return /[^A-Za-z0-9/]/.test(number) ? 'Only alphanumeric characters and slash (/) are allowed' : '';
}

export interface Failure {
  title: string;
  text: string;
}

const NO_ANSWER = { title: 'Something went wrong', text: 'Please try again' };
const NOT_FOUND = { title: 'Birth Registration Number not found', text: 'Check and enter correct birth registration number' };

/** By the words in the service's message; the first that is found counts. */
const FAILURES: [words: string, failure: Failure][] = [
  [
    'mismatched',
    {
      title: 'Data mismatch',
      text: 'Beneficiary details and birth registration number does not match. Check and enter correct birth registration number',
    },
  ],
  ['try again', NO_ANSWER],
  [
    'duplicate',
    {
      title: 'Birth Registration Number already used',
      text: 'The BRN provided is already used for other beneficiary. It cannot be used again.',
    },
  ],
];

function failureOf({ data }: FilteredResponse): Failure {
  const named = FAILURES.find(([words]) => data.message?.includes(words))?.[1];
  // A lost network and an unreadable reply have a status above 500, too: the registry has not looked for the number.
  return named ?? (Number(data.status_code) >= 500 ? NO_ANSWER : NOT_FOUND);
}

/** Has the registry check the number, which it then keeps in her record. Gives nothing when all went well. */
export async function addBirthNumber(item: CheckedRecord, reg_no: string): Promise<Failure | undefined> {
  const { awc_id, aww_id, state_id } = sessionIds();
  const { id, beneficiary_type, gender, mother_name, name } = item;
  const dob = shownDay(item.dob, DATE_FORMATS.YYYY_MM_DD);
  const body = { awc_id, aww_id, beneficiary_id: id, beneficiary_type, dob, gender, reg_no, mother_name, state_id, name };
  // In English, since the message's words are read.
  const reply = await savePerson(item, Api.BIRTH_REGISTRATION_VERIFY, body, { birth_registration_number: reg_no }, { lang: 'en' });
  if (reply.error) return failureOf(reply);
}
