/*
 * Builds the sample families of one centre from the sample people. People are grouped into
 * households by the names of the parents, `SURVEYED` picks households by their position, and each
 * one picked becomes a head with the children as members. The positions follow the order of
 * `samplePeople()`, so a change of that order changes who is surveyed.
 */
import { clock } from '../clock';
import { aadhaarNumber, samplePeople, type Beneficiary } from '../data/beneficiaries';
import { SAMPLE_CENTRE, samples } from '../samples';

export interface Person {
  id: number;
  name: string;
  awc_id: number;
  [field: string]: unknown;
}

export interface Family extends Person {
  family_id: string;
  family_number: number;
  created_at: string;
  members: Person[];
}

/** Of the village's households in their order: three of a beneficiary mother, and nine others. The rest are free. */
const SURVEYED = [1, 4, 9, 15, 16, 17, 18, 19, 20, 21, 22, 23];
/**
 * Keyed by the same household positions as `SURVEYED`. A household without an entry gets "Mother"
 * as the type of its head.
 */
const HEADS: Partial<Record<number, { member_type: string; name?: string }>> = {
  16: { member_type: 'Father' },
  20: { member_type: 'Guardian', name: "Dulari D'Souza" },
};

function households(): Beneficiary[][] {
  const byFather = new Map<string, Beneficiary[]>();
  for (const person of samplePeople().filter(({ awc_id }) => awc_id === SAMPLE_CENTRE)) {
    // A married woman gives her own name and her husband's, a child the mother's and the father's,
    // so both end up under the same key.
    const parents = person.husband_name ? `${person.name} ${person.husband_name}` : `${person.mother_name} ${person.father_name}`;
    byFather.set(parents, [...(byFather.get(parents) ?? []), person]);
  }
  return [...byFather.values()];
}

const fieldsOf = ({ id, name, gender, dob, beneficiary_type, aadhar_number }: Beneficiary) => ({
  beneficiary_id: id,
  beneficiary_type,
  name,
  gender,
  dob,
  aadhar_number,
});

function sampleFamily(household: Beneficiary[], house: number, place: number): Family {
  // Steps of ten leave room for the children: the family at place 1 has 510, its children 511, 512
  // and so on. More than nine children would run into the next family's ids.
  const id = 500 + place * 10;
  const ofFamily = { awc_id: SAMPLE_CENTRE, family_id: `${SAMPLE_CENTRE}${1_700_000_000 + id}`, category: 'Other' };
  const { member_type = 'Mother', name } = HEADS[house] ?? {};
  const mother = household.find(({ husband_name }) => husband_name);
  const children = household.filter(person => person !== mother);
  const isFather = member_type === 'Father';
  // Without a mother among the beneficiaries the head is made up: a name given in `HEADS`, or else
  // that of the first child's parent. The age grows with the place and the house, so that the
  // birth dates differ.
  const head = mother
    ? fieldsOf(mother)
    : {
        name: name ?? (isFather ? children[0].father_name : children[0].mother_name),
        gender: isFather ? 'M' : 'F',
        dob: clock
          .now()
          .subtract(name ? 58 : 28 + place, 'year')
          .subtract(house, 'month')
          .format('YYYY-MM-DD'),
        aadhar_number: aadhaarNumber(300_000 + id),
      };

  const members = children.map((child, index) => ({
    ...ofFamily,
    ...fieldsOf(child),
    id: id + index + 1,
    head_id: id,
    parent_id: '2',
    member_type: child.gender === 'M' ? 'Male Children' : 'Female Children',
  }));
  // Later places were registered later: place 0 was 60 days ago, place 11 was 27 days ago.
  const created_at = clock
    .now()
    .subtract(60 - place * 3, 'day')
    .format('YYYY-MM-DD HH:mm:ss');
  return { ...ofFamily, ...head, id, mmid: ofFamily.family_id, parent_id: '1', member_type, family_number: place + 1, created_at, members };
}

export function sampleFamilies(): Family[] {
  const all = households();
  // Missing households are dropped before the places are counted, so the family numbers have no
  // gaps.
  return SURVEYED.filter(house => all[house]).map((house, place) => sampleFamily(all[house], house, place));
}

export default samples({
  title: 'Family survey',
  notes: () => [
    `Centre ${SAMPLE_CENTRE} has a dozen families: one headed by a father, one by a guardian, one without members. Centre 1002 has none.`,
  ],
});
