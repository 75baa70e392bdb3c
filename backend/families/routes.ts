/*
 * Keeps the family survey in memory: families with their members, lists of people to choose from,
 * and the counts for a chart. A family is the record of its head, with the other members in a list
 * inside it. Saving takes a list of people in order and adds or changes each one. The lists of
 * candidates are built from the beneficiaries and marked by who is already in a family.
 */
import { area, refuse } from '../area';
import { beneficiariesOf, type Beneficiary, type BeneficiaryType } from '../data/beneficiaries';
import { remembered } from '../memory';

interface Person {
  id: number;
  name: string;
  awc_id: number;
  [field: string]: unknown;
}
interface Family extends Person {
  family_id: string;
  family_number: number;
  created_at: string;
  members: Person[];
}

const families = remembered((): Family[] => []);
/**
 * Heads and members draw from the same numbers. The first head gets id 601 and family_number 1;
 * after two members with 602 and 603 the next head gets 604 and family_number 4. Family numbers
 * are thus unique but may have gaps.
 */
const lastId = remembered(() => ({ value: 600 }));
const newId = () => (lastId().value += 1);

/** A phone that never got the answer sends somebody again, without an id but with the same number of its own. */
const isSame = (person: Partial<Person>) => (known: Person) =>
  known.id === person.id || Boolean(person.mmid && known.mmid === person.mmid);

/**
 * The head isn't in the list of members, hence the one more: three members give a count of 4.
 */
const withCount = (family: Family) => ({ ...family, member_count: family.members.length + 1 });

const KINDS = ['Mother', 'Father', 'Male Children', 'Female Children', 'Guardian'];

/** Beneficiaries as the survey offers them for a family; `added` says that they have one already. */
function candidates(awcId: number, ...types: BeneficiaryType[]) {
  // Heads and members both count as taken. Ids are compared as text, so 70001 and "70001" are the
  // same person.
  const taken = new Set(families().flatMap(family => [family, ...family.members]).map(one => `${one.beneficiary_id}`));
  return beneficiariesOf(awcId, ...types).map(one => ({ ...one, added: taken.has(`${one.id}`) }));
}

/** Men aren't beneficiaries themselves: the survey knows them from their wives' records. */
const fathers = (awcId: number) =>
  candidates(awcId, 'pregnant_woman', 'lactating_mother').map(({ id, husband_name, dob }: Beneficiary) => ({
    id: id + 100_000,
    name: husband_name,
    gender: 'M',
    yob: `${Number(dob.slice(0, 4)) - 3}`,
  }));

export default area({
  FAMILY_LIST: ({ user }) => families().filter(({ awc_id }) => awc_id === user.awcId).map(withCount),
  FAMILY_MEMBER_LIST: ({ body }) => {
    const family = families().find(({ family_id }) => family_id === body.family_id);
    if (!family) throw refuse(404, 'Family not found.');
    return withCount(family);
  },

  /** Heads carry `parent_id` "1", members "2" and the id of their head. Someone with an id is known and changed. */
  FAMILY_SAVE: ({ user, body, now }) =>
    (body as any[]).map(person => {
      if (person.parent_id === '1') {
        const known = families().find(isSame(person));
        // What was sent overwrites the known fields, but the id and the members are put back last,
        // so that a sent head can't renumber or empty the family.
        if (known) return Object.assign(known, person, { id: known.id, members: known.members });
        const id = newId();
        const created_at = now.format('YYYY-MM-DD HH:mm:ss');
        // The fields after the spread win over sent ones of the same name, so the id, the centre
        // and the member list are set here.
        const family = { ...person, id, awc_id: user.awcId, family_number: id - 600, created_at, members: [] };
        families().push(family);
        return family;
      }
      // The head must be stored before its members, and head_id must be the id given here, as a
      // number.
      const head = families().find(({ id }) => id === person.head_id);
      if (!head) throw refuse(422, `${person.name} has no family head.`);
      const known = head.members.find(isSame(person));
      if (known) return Object.assign(known, person, { id: known.id });
      const member = { ...person, id: newId() };
      head.members.push(member);
      return member;
    }),

  FAMILY_MEMBER_DELETE_V1: ({ body }) => {
    const index = families().findIndex(({ id }) => id === body.head_id);
    if (index < 0) throw refuse(404, 'Family not found.');
    const family = families()[index];
    // Removing the head removes the whole family. Otherwise one member goes, and an id that isn't
    // in the family changes nothing.
    if (body.parent_id === '1') families().splice(index, 1);
    else family.members = family.members.filter(({ id }) => id !== body.id);
  },

  FAMILY_SURVEY_GRAPH_DATA: ({ user }) => {
    const own = families().filter(({ awc_id }) => awc_id === user.awcId);
    const people = own.flatMap(family => [family, ...family.members]);
    // The values keep the order of the kinds, and there are as many colours below as kinds.
    // Somebody with another member_type counts in the total but in none of the values.
    const values = KINDS.map(label => ({ label, value: people.filter(({ member_type }) => member_type === label).length }));
    return {
      families: { label: 'Families', value: own.length },
      total_count: people.length,
      dataSets: [{ values, label: '', config: { colors: ['#42B280', '#FD6767', '#FFB829', '#5CA9E0', '#EF5DA8'] } }],
    };
  },

  FAMILY_SURVEY_MOTHER_LIST: ({ user }) => candidates(user.awcId, 'pregnant_woman', 'lactating_mother'),
  // A wife with id 70001 born in 1998 gives a man with id 170001 and the year of birth 1995. The
  // shift keeps his id apart from hers.
  FAMILY_SURVEY_FATHER_LIST: ({ user }) => fathers(user.awcId),
  FAMILY_SURVEY_GUARDIAN_LIST: () => [],
  FAMILY_SURVEY_CHILDREN_LISTING: ({ user }) =>
    candidates(user.awcId, 'children_0m_6m', 'children_6m_3y', 'children_3y_6y'),
  FAMILY_SURVEY_ADOLESCENT_GIRLS_LISTING: ({ user }) => candidates(user.awcId, 'adolescent_girl'),
  /** Whose records carry the number of the family's head: the children registered with it. */
  FAMILY_SURVEY_MATCHING_AADHAAR_LISTING: ({ user, body }) =>
    candidates(user.awcId).filter(({ aadhar_number }) => aadhar_number === body.aadhar_number),
});
