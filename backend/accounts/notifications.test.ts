/*
 * Checks that the notice of a due date goes once the woman's delivery is recorded, while the one
 * about measurements stays.
 */
import { backendForTests } from '../testing';

const backend = backendForTests();

test('a worker is told of a due date only while a woman of her centre is close to it', async () => {
  const ask = await backend.as('9000000001');
  const told = async () => (await ask('GET_NOTIFICATION_LIST')).data[0].notifications.map(({ message }: { message: string }) => message);
  // The whole list is compared in order, so an extra notice would fail too.
  expect(await told()).toEqual([expect.stringContaining('due date'), expect.stringContaining('measurements')]);
  await ask('MIGRATE_BENEFICIARY', { id: 70036, delivery_date: '2026-07-14' });
  expect(await told()).toEqual([expect.stringContaining('measurements')]);
});
