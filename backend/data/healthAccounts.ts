import { counter, remembered } from '../memory';
import { beneficiaries, beneficiariesOf, samplePerson, type Beneficiary } from './beneficiaries';

export interface Person {
  name: string;
  /** "YYYY-MM-DD" */
  dob: string;
  gender: string;
  mobile: string;
}

/** A national health account. Whether a record here knows of it is another matter. */
export interface HealthAccount extends Person {
  /** The 14 bare digits. */
  number: string;
  address: string;
  aadhaar: string;
  /** For a child's account, which stands on a parent's Aadhaar. */
  childId?: number;
  hasCareContext?: boolean;
}

export const isOnParentsAadhaar = (record: Beneficiary) => record.beneficiary_type.startsWith('children') && record.aadhar_flag !== 'S';

export const personOf = ({ name, dob, gender, mobile, beneficiary_type }: Beneficiary): Person => ({
  name,
  dob,
  gender: beneficiary_type === 'lactating_mother' ? 'F' : gender,
  mobile,
});

const addressOf = (name: string, number: string) =>
  `${
    name
      .toLowerCase()
      .match(/[a-z]+/g)
      ?.join('.') ?? 'abha'
  }${number.slice(-4)}@health`;

const accountFor = (record: Beneficiary, number: string): HealthAccount => ({
  ...personOf(record),
  number,
  address: `${record.abha_address || addressOf(record.name, number)}`,
  aadhaar: record.aadhar_number,
  childId: isOnParentsAadhaar(record) ? record.id : undefined,
  hasCareContext: record.phr_status === 1,
});

/** They got their accounts elsewhere, so their records know nothing of them. */
export const UNLINKED_SAMPLES = { 'Radha Devi': '91111122223333', 'Geeta Devi': '91444455556666' };

const accounts = remembered(() => Object.entries(UNLINKED_SAMPLES).map(([name, number]) => accountFor(samplePerson(name), number)));

/** Every number that stands on a record has its account, however it came there. */
export function healthAccounts(): HealthAccount[] {
  for (const record of beneficiaries()) {
    const isKnown = !record.health_id || accounts().some(({ number }) => number === record.health_id);
    if (!isKnown) accounts().push(accountFor(record, `${record.health_id}`));
  }
  return accounts();
}

/** The accounts of a centre's beneficiaries, and of the parents on whose Aadhaar its children stand. */
export function accountsAt(awcId: number): HealthAccount[] {
  const people = beneficiariesOf(awcId);
  const isOf = ({ number, aadhaar, childId }: HealthAccount, record: Beneficiary) =>
    record.health_id === number || (childId ? record.id === childId : !!aadhaar && record.aadhar_number === aadhaar);
  return healthAccounts().filter(account => people.some(record => isOf(account, record)));
}

const nextNumber = counter(91_5200_4100_1001);

/** One account for each Aadhaar number, and one for each child on it: asked again, it gives the same. */
export function openAccount(person: Person, aadhaar: string, childId?: number): HealthAccount {
  const known = healthAccounts().find(one => (childId ? one.childId === childId : !one.childId && one.aadhaar === aadhaar));
  if (known) return known;
  const number = `${nextNumber()}`;
  const account = { ...person, number, address: addressOf(person.name, number), aadhaar, childId };
  accounts().push(account);
  return account;
}

export const withHyphens = (number: string) => number.replace(/^(..)(....)(....)(....)$/, '$1-$2-$3-$4');
