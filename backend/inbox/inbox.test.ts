/*
 * Follows one pending request through the inbox, from refused and accepted decisions to the new
 * entry in the beneficiary list.
 */
import { backendForTests } from '../testing';

const backend = backendForTests();

test('a request is decided once, and an accepted one becomes a beneficiary a little later', async () => {
  const ask = await backend.as('9000000001');
  const { list } = (await ask('GET_PENDING_BENEFICIARY_REQUEST', { limit: 10, last_evaluated_key: '' })).data;
  const [{ id, name, beneficiary_type }] = list;
  const names = async () => (await ask('GET_BENEFICIARY_LIST', { beneficiary_type })).data.map((one: any) => one.name);
  const decide = async (status: string) => (await ask('BENEFICIARY_REQUEST_STATUS', { id, status })).status_code;

  // The calls run one after another. A rejection without a reason gives 422 and leaves the request
  // pending, so the approval succeeds; the second approval finds it decided.
  expect([await decide('REJECTED'), await decide('APPROVED'), await decide('APPROVED')]).toEqual([422, 200, 409]);
  expect(await names()).not.toContain(name);
  // The record is made by delayed work, so the clock is set forward after the approval.
  await backend.dev('state', { now: '2026-07-15T10:01:00+05:30' });
  expect(await names()).toContain(name);
});
