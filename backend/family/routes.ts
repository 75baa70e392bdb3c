/*
 * Answers the calls of the family survey from a list held in memory: it lists, saves and deletes
 * families, counts people by kind and offers candidates for the roles. The routes narrow the list
 * to the user's centre, while the Aadhaar check and the `added` marks look across all centres.
 * Saving takes two passes: the first checks each person and yields a closure, the second runs the
 * closures in the order of the request, so a refusal in the first pass leaves the list untouched.
 */
import { area, refuse, type Call } from '../area';
import { aadhaarNumber, beneficiariesOf, type BeneficiaryType } from '../data/beneficiaries';
import { counter, remembered } from '../memory';
import { sampleFamilies, type Family, type Person } from './samples';

/**
 * The array that `families()` gives is changed in place by `push` and `splice` below, so the
 * routes depend on getting the same one at each call.
 */
const families = remembered(sampleFamilies);
const newId = counter(701);

const familiesOf = (awcId: number) => families().filter(({ awc_id }) => awc_id === awcId);

/**
 * A family of another centre gets the same 404 as one that doesn't exist, because the search runs
 * over the user's own centre only.
 */
function ownFamily({ user }: Call, isIt: (family: Family) => boolean): Family {
  const family = familiesOf(user.awcId).find(isIt);
  if (!family) throw refuse(404, 'Family not found.');
  return family;
}

/** A phone that never got the answer sends somebody again, without an id but with the same number of its own. */
const isSame = (person: Partial<Person>) => (known: Person) => known.id === person.id || Boolean(person.mmid && known.mmid === person.mmid);

/**
 * The head counts too, so a family without members has a count of 1.
 */
const withCount = (family: Family) => ({ ...family, member_count: family.members.length + 1 });

/** Checks a head and gives what stores her. */
function headSaver(person: any, { user, now }: Call): () => Person {
  const known = familiesOf(user.awcId).find(isSame(person));
  // The known head is left out of the comparison, so that she can be saved again with her own
  // number. Only heads are compared, since members may carry the number of their head.
  if (person.aadhar_number && families().some(other => other !== known && other.aadhar_number === person.aadhar_number)) {
    throw refuse(422, 'Another family has a head with this Aadhaar number.');
  }
  return () => {
    // `id`, `awc_id` and `members` are put back after the fields of the request, so a repeated
    // save can't move the family to another centre or drop its members.
    if (known) return Object.assign(known, person, { id: known.id, awc_id: known.awc_id, members: known.members });
    // One above the centre's highest number, with the 0 making the first family number 1. It is
    // worked out when the closure runs, so two new heads in one list after number 12 get 13 and
    // 14.
    const family_number = Math.max(0, ...familiesOf(user.awcId).map(other => other.family_number)) + 1;
    const family = {
      ...person,
      id: newId(),
      awc_id: user.awcId,
      family_number,
      created_at: now.format('YYYY-MM-DD HH:mm:ss'),
      members: [],
    };
    families().push(family);
    return family;
  };
}

/** Members may share a number: small children carry their mother's. */
function memberSaver(person: any, { user }: Call): () => Person {
  // This lookup runs before anything of the request is stored, so the head must have been saved by
  // an earlier call.
  const head = familiesOf(user.awcId).find(({ id }) => id === person.head_id);
  if (!head) throw refuse(422, `${person.name} has no family head.`);
  return () => {
    const known = head.members.find(isSame(person));
    if (known) return Object.assign(known, person, { id: known.id });
    const member = { ...person, id: newId() };
    head.members.push(member);
    return member;
  };
}

const KINDS = ['Mother', 'Father', 'Male Children', 'Female Children', 'Guardian'];

/** `added` says that somebody has a family already. */
function offered<Candidate extends { id: number }>(people: Candidate[]) {
  // Ids are compared as text, so a `beneficiary_id` saved as "70028" still matches the number
  // 70028. Somebody without one adds "undefined", which matches no numeric id.
  const taken = new Set(
    families()
      .flatMap(family => [family, ...family.members])
      .map(one => `${one.beneficiary_id}`),
  );
  return people.map(one => ({ ...one, added: taken.has(`${one.id}`) }));
}

const candidates = (awcId: number, ...types: BeneficiaryType[]) => offered(beneficiariesOf(awcId, ...types));

/** Men aren't beneficiaries themselves: the survey knows them from their wives' records, and of most only the year. */
const fathers = (awcId: number) =>
  beneficiariesOf(awcId, 'pregnant_woman', 'lactating_mother')
    .filter(({ husband_name }) => husband_name)
    .map(({ id, husband_name, dob }, place) => {
      // A wife born in 1998 gives 1995. Only the first man in the list gets a full date of birth
      // and an Aadhaar number.
      const yob = `${Number(dob.slice(0, 4)) - 3}`;
      const known = place === 0 ? { dob: `${yob}-03-14`, aadhar_number: aadhaarNumber(id + 100_000) } : { yob };
      return { id: id + 100_000, name: husband_name, gender: 'M', ...known };
    });

const guardians = (awcId: number) =>
  [
    { name: 'Phoolmati Devi', gender: 'F', dob: '1966-08-02' },
    { name: 'Ram Khelawan', gender: 'M', dob: '1970-01-21' },
    { name: 'Shanti Bai', gender: 'F', yob: '1974' },
  ].map((guardian, place) => {
    // Built from the centre and the place, so the ids are the same at each call and `added` can
    // find them again. Centre 1002 gets 210020 to 210022.
    const id = 200_000 + awcId * 10 + place;
    return { ...guardian, id, aadhar_number: aadhaarNumber(id) };
  });

export default area({
  FAMILY_LIST: ({ user }) => familiesOf(user.awcId).map(withCount),
  FAMILY_MEMBER_LIST: call => withCount(ownFamily(call, ({ family_id }) => family_id === call.body.family_id)),

  /** Heads carry `parent_id` "1", members "2" and the id of their head. A refused list stores nobody. */
  FAMILY_SAVE: call =>
    (call.body as any[]).map(person => (person.parent_id === '1' ? headSaver : memberSaver)(person, call)).map(save => save()),

  FAMILY_MEMBER_DELETE_V1: call => {
    const { head_id, id, parent_id } = call.body;
    const family = ownFamily(call, head => head.id === head_id);
    // An `id` that isn't among the members changes nothing and is not refused. For a head,
    // `head_id` alone picks the family.
    if (parent_id !== '1') family.members = family.members.filter(member => member.id !== id);
    else if (family.members.length > 0) throw refuse(422, 'A head who has members cannot be deleted.');
    else families().splice(families().indexOf(family), 1);
  },

  FAMILY_SURVEY_GRAPH_DATA: ({ user }) => {
    const own = familiesOf(user.awcId);
    const people = own.flatMap(family => [family, ...family.members]);
    // Somebody whose `member_type` is not in `KINDS` still counts in `total_count`, so the values
    // can add up to less than the total.
    const values = KINDS.map(label => ({ label, value: people.filter(({ member_type }) => member_type === label).length }));
    return {
      families: { label: 'Families', value: own.length },
      total_count: people.length,
      dataSets: [{ values, label: '', config: { colors: ['#42B280', '#FD6767', '#FFB829', '#5CA9E0', '#EF5DA8'] } }],
    };
  },

  FAMILY_SURVEY_MOTHER_LIST: ({ user }) => candidates(user.awcId, 'pregnant_woman', 'lactating_mother'),
  FAMILY_SURVEY_FATHER_LIST: ({ user }) => offered(fathers(user.awcId)),
  FAMILY_SURVEY_GUARDIAN_LIST: ({ user }) => offered(guardians(user.awcId)),
  FAMILY_SURVEY_CHILDREN_LISTING: ({ user }) => candidates(user.awcId, 'children_0m_6m', 'children_6m_3y', 'children_3y_6y'),
  FAMILY_SURVEY_ADOLESCENT_GIRLS_LISTING: ({ user }) => candidates(user.awcId, 'adolescent_girl'),
  /** Whose records carry the number of the family's head: the children registered with it. */
  FAMILY_SURVEY_MATCHING_AADHAAR_LISTING: ({ user, body }) =>
    candidates(user.awcId).filter(({ aadhar_number }) => aadhar_number === body.aadhar_number),
});
