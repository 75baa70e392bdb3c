/*
 * Brings a beneficiary from another centre to the worker's own. The worker must have verified the
 * person's mobile number; the request then just marks her in inProcess, and 20 seconds later
 * completeTransfer closes the old record as a departure and adds a copy at the new centre. The
 * status check and the list read the same mark, and the list finds finished transfers among the
 * departures.
 */
import { checkCentre, ownCentre } from '../access';
import { area, refuse, type Call } from '../area';
import { clock } from '../clock';
import { beneficiaries, findBeneficiary, type Beneficiary } from '../data/beneficiaries';
import { findCentre } from '../data/centres';
import { arrivalDayOf, departures, everybodyOnRecord, findOnRecord, leave } from '../data/departures';
import { hasProved } from '../data/otps';
import { users } from '../data/users';
import { afterSeconds } from '../later';
import { remembered } from '../memory';
import { objects } from '../storage/objects';

/** The centre that each is on her way to, by her id. */
const inProcess = remembered(() => new Map<number, number>());

/**
 * The recall of a migrated person asks this too, so nobody is called back while on the way to
 * another centre.
 */
export const isInTransfer = ({ id }: Beneficiary) => inProcess().has(id);

/**
 * The id must be that of an existing centre, or the destructuring throws. completeTransfer lays
 * these fields over the stored record, so a field added here is changed there as well.
 */
function placeOf(awcId: number) {
  const { awc_id, state_id, district_id, project_id, sector_id, awc_code, awc_name } = findCentre(awcId)!;
  return { awc_id, state_id, district_id, project_id, sector_id, awc_code, awc_name };
}

/** What a worker of another centre may know about her. */
function outlineOf({ id, beneficiary_type, name, name_native, gender, dob, husband_name, mother_name }: Beneficiary) {
  return { beneficiary_id: id, beneficiary_type, name, name_native, gender, dob, husband_name, mother_name };
}

function candidateOf(person: Beneficiary) {
  const { id, lmp, delivery_date, mobile, mobile_verified, aadhar_number, aadhar_verified, transaction_status } = person;
  return {
    ...{ id, ...outlineOf(person), lmp, delivery_date, mobile, mobile_verified, aadhar_number, aadhar_verified, transaction_status },
    ...placeOf(person.awc_id),
    aww_id: users().find(({ awcId }) => awcId === person.awc_id)?.id,
  };
}

function checkProof({ user }: Call, mobile: unknown): void {
  if (!hasProved(user, mobile)) throw refuse(403, 'The mobile number has not been verified.');
}

/** Somebody whose mobile number the worker has verified. */
function provedPerson(call: Call, id: unknown): Beneficiary {
  // The search covers those who have left a centre too, so that somebody migrated out can be taken
  // in elsewhere.
  const person = findOnRecord(id);
  if (!person) throw refuse(404, 'This beneficiary was not found.');
  checkProof(call, person.mobile);
  return person;
}

/**
 * Gives the reason why she can't be moved now, or undefined when nothing stands in the way.
 */
function obstacleOf(person: Beneficiary): string | undefined {
  if (isInTransfer(person)) return 'A migration of this beneficiary is already in process.';
  if (person.transaction_status !== 'completed') return 'A change of this beneficiary is still in process. Please try again later.';
}

/** A stored file is open only to the centre that its key names, so hers are copied to the new one. */
function filesAt(awcId: number, person: Beneficiary) {
  const moved: Record<string, string> = {};
  for (const [field, key] of Object.entries(person)) {
    // Any text field that is the key of a stored object counts as a file, so a new kind of photo
    // needs no change here.
    if (typeof key !== 'string' || !objects().has(key)) continue;
    // A key with '/1002/' in it gets '/1001/' on a move to centre 1001. The old file stays for the
    // record that remains with the departure.
    moved[field] = key.replace(`/${person.awc_id}/`, `/${awcId}/`);
    objects().set(moved[field], objects().get(key)!);
  }
  return moved;
}

function completeTransfer(id: number, to: number): void {
  // The mark goes first, so it is cleared even when the person is no longer on record.
  inProcess().delete(id);
  const person = findOnRecord(id);
  // Her death or her deletion may have come between.
  if (!person) return;
  // Somebody still at a centre leaves it now. Whoever had migrated out before has a departure
  // already, which gets the destination and the day of arrival instead of a second entry.
  if (findBeneficiary(id)) leave(person, 'transferred', clock.today(), { to });
  else Object.assign(departures().findLast(({ beneficiary }) => beneficiary === person)!.details, { to, arrivedOn: clock.today() });
  // The later spreads win, so the copy has the new centre and the new file keys. The departure
  // keeps the old object, with the same id. This must come after the departure, or she would be at
  // two centres when leave is called.
  beneficiaries().push({ ...person, ...placeOf(to), ...filesAt(to, person) });
}

function transfersTo(awcId: number) {
  const { awc_name: to_awc_name, awc_code: to_awc_code } = findCentre(awcId)!;
  const finished = departures()
    .filter(({ details }) => details.to === awcId)
    .map(departure => ({ person: departure.beneficiary, status: 'success', transfer_date: arrivalDayOf(departure) }));
  // Those who have left are looked through as well, since somebody migrated out may be on the way
  // here.
  const coming = everybodyOnRecord()
    .filter(({ id }) => inProcess().get(id) === awcId)
    .map(person => ({ person, status: 'pending', transfer_date: null }));
  // The numbers are given before the order is reversed: two finished transfers and one pending are
  // answered as 3, 2, 1, with the pending one on top.
  return [...finished, ...coming]
    .map(({ person, ...state }, place) => ({
      id: place + 1,
      ...outlineOf(person),
      b_name: person.name,
      to_awc_name,
      to_awc_code,
      ...state,
    }))
    .reverse();
}

const plain = (value: unknown) => `${value ?? ''}`.trim().toLowerCase();

export const transferRoutes = area({
  SEARCH_BENEFICIARY: call => {
    checkProof(call, call.body.mobile_number);
    // The stored number is text, so one sent as a number is turned into text before the strict
    // comparison.
    const found = everybodyOnRecord().filter(({ mobile }) => mobile === `${call.body.mobile_number}`);
    if (found.length === 0) throw refuse(404, 'No beneficiary has this mobile number.');
    return found.map(candidateOf);
  },

  MIGRATION_STATUS_CHECK: call => {
    const messages = obstacleOf(provedPerson(call, call.body.beneficiary_id));
    // No obstacle means status true and messages undefined.
    return { status: !messages, messages };
  },

  AWC_API: call => {
    checkCentre(call);
    return [placeOf(call.user.awcId)];
  },

  TRANSFER_BENEFICIARY: call => {
    const to = ownCentre(call.user);
    if (Number(call.body.tawc_id) !== to) throw refuse(403, 'This is not your centre.');
    const person = provedPerson(call, call.body.b_id);
    if (person.aadhar_verified !== 'verified_success') throw refuse(422, 'The Aadhaar number has not been verified.');
    if (person.awc_id === to) throw refuse(422, 'Source and destination AWC must be different to migrate beneficiary.');
    const obstacle = obstacleOf(person);
    if (obstacle) throw refuse(409, obstacle);

    // The mark is set at once and not with the delayed work, so a second request in between is
    // refused with 409.
    inProcess().set(person.id, to);
    afterSeconds(20, () => completeTransfer(person.id, to));
  },

  LIST_BENEFICIARY: call => {
    // This call may name the centre as to_awc_id, while checkCentre is given it as awc_id.
    checkCentre({ ...call, body: { awc_id: call.body.awc_id ?? call.body.to_awc_id } });
    return transfersTo(call.user.awcId);
  },

  AADHAR_VALIDATE: ({ body }) => {
    const person = findOnRecord(body.b_id);
    const entered = { aadhar_number: body.aadhar_number, name: body.name, dob: body.dob, gender: body.gender, mobile: body.mobile_number };
    // An empty value fails even where the record is empty too, so two missing dates don't count as
    // equal. For an unknown id nothing matches. Case and outer spaces are ignored.
    const isSame = Object.entries(entered).every(([field, value]) => plain(value) && plain(value) === plain(person?.[field]));
    if (!isSame) throw refuse(422, 'The details do not match.');
  },
});
