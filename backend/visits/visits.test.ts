/*
 * Calls the visit handlers through a test backend as different signed-in users. A table covers the
 * refusals, one message each. One long test then takes meeting 3 from its end through the debrief
 * to the performance figures, and checks that a repeat succeeds where a change is refused. Its
 * steps must stay in order, since the debrief needs an ended meeting and the figures need the
 * debrief.
 */
import { backendForTests } from '../testing';

const backend = backendForTests();

const SUPERVISOR = '9000000004';
const RAMPUR = { zone_id: 1002, zone_code: 5002, meeting_date: '2026-07-20' };
/**
 * A correction must be dated today, so this date has to be the backend's current day.
 */
const CORRECTION = { beneficiary_id: 70028, date: '2026-07-15', weight: '10.4', height: '84' };

/**
 * One visit with one answered question. The long test needs one of 'No' and 'Yes' to be a good
 * answer and the other not, to get one point of each kind.
 */
const visit = (type: string, name = 'No') => ({
  type,
  data: { checklist_data: [{ label: 'Infra', checklistQuestiondata: [{ question_id: 'water', answer: [{ name }] }] }] },
});
const INFRA = visit('Infra Visit');

/**
 * Adds the supervisor's user_id to each request; a body with its own user_id would override it.
 */
async function asSupervisor() {
  const ask = await backend.as(SUPERVISOR);
  return (key: Parameters<typeof ask>[0], body: object) => ask(key, { user_id: 5004, ...body });
}

// Each row gives a name, a key, a body and the expected message. Number('1e1') is 10, so that row
// tests how the weight is written and not only its size.
test.each([
  ['a past day', 'SS_CREATE_SECHEDULE_VISIT', { ...RAMPUR, meeting_date: '2026-07-14' }, /has passed/],
  ['a day that there is not', 'SS_CREATE_SECHEDULE_VISIT', { ...RAMPUR, meeting_date: '2026-09-31' }, /not valid/],
  ['a vacant centre', 'SS_CREATE_SECHEDULE_VISIT', { ...RAMPUR, zone_id: 1003 }, /vacant/],
  ['a foreign centre', 'SS_CREATE_SECHEDULE_VISIT', { ...RAMPUR, zone_id: 9 }, /not in your charge/],
  ['a second visit in a month', 'SS_CREATE_SECHEDULE_VISIT', { ...RAMPUR, zone_id: 1001, zone_code: 5001 }, /already scheduled/],
  ['moving a held meeting', 'SS_RE_SCHEDULE_VISIT', { meeting_id: 2, new_meeting_date: '2026-07-20' }, /held already/],
  ['an end without the infrastructure', 'save_visit_data', { visit_id: 3, visit_data: [visit('Home Visit')] }, /without the Infra/],
  ['six home visits', 'save_visit_data', { visit_id: 3, visit_data: [INFRA, ...Array(6).fill(visit('Home Visit'))] }, /upto 5/],
  ['a debrief before the end', 'GET_DATA_FOR_DEBRIEF', { visit_id: 3 }, /not ended/],
  ['a debrief with an open point', 'SAVE_DEBRIEF_DATA', { visit_id: 2, debriefed_data: [{ roomForImprovement: [] }] }, /Identify an issue/],
  ['a weight that is no number', 'SAVE_GROUTH_DATA', { ...CORRECTION, weight: '1e1' }, /The weight/],
  ['a height beyond the age', 'SAVE_GROUTH_DATA', { ...CORRECTION, height: '150' }, /The height/],
] as const)('%s is refused', async (_, key, body, reason) => {
  const ask = await asSupervisor();
  // The message is matched as well as the null data, because a body could also be refused for
  // another reason than the one its row is about.
  expect(await ask(key, body)).toMatchObject({ data: null, message: expect.stringMatching(reason) });
});

test('the same end, debrief or decision succeeds again, and another one is refused', async () => {
  const ask = await asSupervisor();
  async function statuses(key: Parameters<typeof ask>[0], first: object, other: object) {
    const found = [];
    // The calls run one after another, since the second and third must meet the state that the
    // first one left.
    for (const body of [first, first, other]) found.push((await ask(key, body)).status_code);
    return found;
  }

  const end = (...visit_data: object[]) => ({ visit_id: 3, visit_data });
  // The third request leaves out the home visit. It would be enough to end an open meeting, so the
  // 403 comes from the meeting having ended.
  expect(await statuses('save_visit_data', end(INFRA, visit('Home Visit', 'Yes')), end(INFRA))).toEqual([200, 200, 403]);

  const { positiveResponseData, roomForImprovement } = (
    await ask('GET_DATA_FOR_DEBRIEF', { visit_id: 3, role: ['AWW', 'SECTOR_LEVEL_USER'] })
  ).data;
  expect([positiveResponseData.length, roomForImprovement.length]).toEqual([1, 1]);
  const [point] = roomForImprovement;
  // Sends the point back as it came, with its first problem ticked and the given action as the
  // answer.
  const paired = (answer: object) => ({
    visit_id: 3,
    debriefed_data: [{ roomForImprovement: [{ ...point, problem: [{ ...point.problem[0], answer, value: true }] }] }],
  });
  // The actions come in the order of ACTIONS, so this is 'Escalated' twice and then 'Resolved'.
  expect(await statuses('SAVE_DEBRIEF_DATA', paired(point.action[2]), paired(point.action[0]))).toEqual([200, 200, 409]);
  expect((await ask('My_PERFORMANCE', { start_date: '2026-07-01', end_date: '2026-07-31' })).data).toMatchObject({
    totalIdentifiedIssueCount: 1,
    escalatedIssueCount: 1,
  });

  const photo = (status: number) => ({ worker_id: 1001, status });
  expect(await statuses('SS_LAT_LONG_STATUS_UPDATE', photo(2), photo(1))).toEqual([200, 200, 409]);
  // The weight of 11 has to lie within the child's range, for the range is checked before the
  // earlier correction and would refuse it with another status.
  expect(await statuses('SAVE_GROUTH_DATA', CORRECTION, { ...CORRECTION, weight: '11' })).toEqual([200, 200, 409]);
});

test("a centre's photo waits for its supervisor", async () => {
  await (
    await backend.as('9000000002')
  )('SAVE_AWC_PHOTO', { base64_image: '/9j/', mime_type: 'image/jpeg' });
  const ask = await asSupervisor();
  const { data } = await ask('MY_ASSIGNED_WORKER', {});
  // The second entry is expected to be centre 1002, so this depends on the order of the list.
  expect(data[1]).toMatchObject({ zone_id: 1002, image_path: expect.stringContaining('/1002/'), verified_status: 0 });
});

test("another officer's meeting is not hers to end", async () => {
  const ask = await backend.as('9000000042');
  // The visit data alone would do to end a meeting; only the caller is wrong.
  expect((await ask('save_visit_data', { user_id: 5042, visit_id: 3, visit_data: [INFRA] })).message).toBe('This meeting is not yours.');
});
