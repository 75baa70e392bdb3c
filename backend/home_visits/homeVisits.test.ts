/*
 * Checks which home visits the register gives rise to, and the rules for completing one. The first
 * test works on the data directly with a fixed clock and reads the states of each person's visits;
 * the second goes through the backend as workers of two centres.
 */
import { clock } from '../clock';
import { addBeneficiary, findBeneficiary, samplePerson } from '../data/beneficiaries';
import { leave } from '../data/departures';
import { homeVisits, NEVER_VISITED, stateOf } from '../data/homeVisits';
import { backendForTests } from '../testing';

const backend = backendForTests();

test('the visits follow the register, and the past stays', () => {
  // The states depend on the day, so the clock is set before they are read.
  clock.set('2026-07-15T10:00:00+05:30');
  const statesOf = (id: number) => homeVisits().flatMap(visit => (visit.beneficiary_id === id ? [stateOf(visit)] : []));
  const mother = findBeneficiary(samplePerson(NEVER_VISITED).id)!;
  expect(statesOf(mother.id)).toEqual(['missed', 'missed', 'missed', 'due', 'upcoming', 'upcoming']);

  leave(mother, 'migrated_out');
  // Leaving takes away the due and upcoming visits but keeps the three missed ones.
  expect(statesOf(mother.id)).toEqual(['missed', 'missed', 'missed']);
  expect(statesOf(addBeneficiary(1001, 'pregnant_woman', { lmp: '2026-03-01' }).id)).toEqual(['due', 'upcoming']);
  // A date written with slashes must work as well as one with the year first.
  expect(statesOf(addBeneficiary(1001, 'pregnant_woman', { lmp: '01/12/2025' }).id)).toEqual(['due']);

  // With a parent from the register the newborn gets no visits under its own id; without one it
  // gets three.
  const newborn = (parent_id?: number) => addBeneficiary(1001, 'children_0m_6m', { dob: '2026-06-01', parent_id }).id;
  expect(statesOf(newborn(samplePerson('Rekha Devi').id))).toEqual([]);
  expect(statesOf(newborn())).toEqual(['due', 'upcoming', 'upcoming']);
});

test("a visit is completed once, by its own centre, while it is due and with the stage's answers", async () => {
  const [ask, neighbour] = [await backend.as('9000000001'), await backend.as('9000000002')];
  const list = async (type: string) => (await ask('HOMEVISIT_DUE_LIST', { type })).data;
  // Picks stage 6 because the answers below, to questions 10 and 17, belong to it.
  const visit = (await list('due')).find((one: any) => one.visit_number === 6);
  const [missed] = await list('missed');
  const answers = { 10: 'Y', 17: 'N' };
  // The body is spread last, so each case below changes one thing in a request that is otherwise
  // good.
  const save = (body: object, who = ask) => who('HOMEVISIT_SAVE_ANSWERS', { txn_id: visit.txn_id, answers, ...body });

  // The failing cases come before the good save, which completes the visit and would make the
  // later tries conflict.
  expect((await ask('GET_HV_QUESTIONS', { visit_number: 9 })).status_code).toBe(422);
  expect((await save({ txn_id: 'HV1' })).status_code).toBe(404);
  expect((await save({}, neighbour)).status_code).toBe(404);
  // A missed visit does exist, so the answer is 409 and not 404.
  expect((await save({ txn_id: missed.txn_id })).status_code).toBe(409);
  // Without an answer to 17, the fault is reported under that question's id.
  expect(Object.keys((await save({ answers: { 10: 'Y' } })).errors)).toEqual(['17']);

  expect((await save({})).status_code).toBe(200);
  expect(await list('completed')).toContainEqual(expect.objectContaining({ id: visit.id, actual_visit_date: '2026-07-15', answers }));
  // The other two ways of saving must refuse the completed visit as well.
  for (const key of ['HOMEVISIT_DUE_SAVE', 'GET_HOME_VISIT_BENEFICIARY_SAVE'] as const) {
    expect((await ask(key, { ...visit, date: '2026-07-15' })).status_code).toBe(409);
  }
});
