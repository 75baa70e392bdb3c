/*
 * Checks the help desk through a test backend with workers of two centres: who may reach a ticket
 * or an issue, how written text is stored, and which feedback fields are required.
 */
import { backendForTests } from '../testing';

const backend = backendForTests();

test("a ticket is its owner's alone, and what she writes stays text", async () => {
  const [owner, other] = [await backend.as('9000000001'), await backend.as('9000000002')];
  const reply = { ticket_id: '100001', message: '<b>a</b>\nb', files: [] };
  // The refusal shows in the data's status, as the text 'false'.
  for (const key of ['SEARCH_OS_TICKET', 'OS_TICKET_REPLY'] as const) expect((await other(key, reply)).data.status).toBe('false');

  await owner('OS_TICKET_REPLY', reply);
  const { thread } = (await owner('SEARCH_OS_TICKET', reply)).data.data;
  // Skips the two posts that the sample ticket starts with.
  expect(thread.slice(2)).toMatchObject([{ body: '&#60;b&#62;a&#60;/b&#62;<br>b' }]);
});

test('an issue is resolved once, and only at its centre', async () => {
  const [worker, other] = [await backend.as('9000000001'), await backend.as('9000000002')];
  const outcomes = [];
  for (const ask of [other, worker, worker]) outcomes.push((await ask('UPDATEISSUE', { ticket_no: '300001' })).status_code);
  // The other centre finds nothing, the worker resolves the issue, and her second try finds it
  // gone.
  expect(outcomes).toEqual([404, 200, 404]);
  expect((await other('PENDINGISSUES', { issue_awc_id: 1001 })).status_code).toBe(403);
});

test('a feedback names whom it is about', async () => {
  const worker = await backend.as('9000000001');
  // A name of blanks counts as missing, just like the absent mobile.
  expect(Object.keys((await worker('CSC_FEEDBACK_FORM_SUBMIT', { name: ' ' })).errors)).toEqual(['name', 'mobile']);
});
