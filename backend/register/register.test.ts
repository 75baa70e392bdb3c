/*
 * Tests how women leave the register or change their list, and how one who opted out of rations
 * gets them back. Both tests act as several users, since the answers depend on who asks: her own
 * worker, a worker elsewhere or the supervisor. Radha is declared dead in the first test and used
 * again in the second, which therefore needs a register that starts afresh.
 */
import { backendForTests } from '../testing';

const backend = backendForTests();
type Ask = Awaited<ReturnType<typeof backend.as>>;

const namesIn = async (ask: Ask, beneficiary_type: string): Promise<string[]> =>
  (await ask('GET_BENEFICIARY_LIST', { beneficiary_type })).data.map(({ name }: { name: string }) => name);

const [USHA, SARITA, RADHA] = [70033, 70026, 70027];

test('a delivery makes a lactating mother, an outcome or a death takes her off the list, and only her own worker says so', async () => {
  const [ask, stranger] = [await backend.as('9000000001'), await backend.as('9000000002')];
  expect((await stranger('BENEFICIARY_DECEASED', { beneficiary_id: RADHA })).status_code).toBe(404);
  // Neither refusal may leave a trace, because both women get a valid outcome just below. Usha's
  // date is one day after the backend's today.
  for (const refused of [
    { id: SARITA, delivery_date: '2026-07-14' },
    { id: USHA, delivery_date: '2026-07-16' },
  ]) {
    expect((await ask('MIGRATE_BENEFICIARY', refused)).status_code).toBe(422);
  }

  await ask('MIGRATE_BENEFICIARY', { id: USHA, delivery_date: '2026-07-15' });
  await ask('MIGRATE_BENEFICIARY', { id: SARITA, delivery_date: '', miscarriage: 1 });
  await ask('BENEFICIARY_DECEASED', { beneficiary_id: RADHA });

  const gone = ['Usha Devi', 'Sarita Devi', 'Radha Devi'];
  // All three are off the pregnant women's list, but only Usha, who delivered, turns up among the
  // lactating mothers.
  expect((await namesIn(ask, 'pregnant_woman')).filter(name => gone.includes(name))).toEqual([]);
  expect((await namesIn(ask, 'lactating_mother')).filter(name => gone.includes(name))).toEqual(['Usha Devi']);
  expect(await namesIn(ask, 'Orphan')).toHaveLength(2);
  expect(await namesIn(stranger, 'Orphan')).toEqual([]);
});

test('who opts out gets rations again only by a request in a later month, which her supervisor decides once', async () => {
  const her = { beneficiary_id: RADHA };
  const getsRations = async (ask: Ask) =>
    (await ask('GET_HCM_THR', { beneficiary_type: 'pregnant_woman' })).data.some(({ id }: { id: number }) => id === RADHA);

  let ask = await backend.as('9000000001');
  await ask('BENEFICIARY_SAVE_ACCEPT_NUTRITION_V1', { ...her, accept_nutrition: 0 });
  expect(await getsRations(ask)).toBe(false);
  expect((await ask('SNP_OPT_REQUEST_GET', her)).data).toMatchObject({ status: 'OPT OUT', can_update: false });
  expect((await ask('SNP_OPT_REQUEST_RAISE', her)).status_code).toBe(409);
  // Accepting nutrition again directly is refused too; the way back leads through a request.
  expect((await ask('BENEFICIARY_SAVE_ACCEPT_NUTRITION_V1', { ...her, accept_nutrition: 1 })).status_code).toBe(422);

  // She opted out in July. Moving the clock to the first of August is what makes the same request
  // possible that was refused with 409 above.
  await backend.dev('state', { now: '2026-08-01T10:00:00+05:30' });
  ask = await backend.as('9000000001');
  const supervisor = await backend.as('9000000004');
  await ask('SNP_OPT_REQUEST_RAISE', her);
  const request = (await supervisor('SS_SNP_OPT_REQUEST_LIST', { awc_id: 1001 })).data.REQUEST.at(-1);
  const approval = { ...her, awc_id: 1001, unique_id: request.unique_id, is_accepted: 1, is_rejected: 0 };
  expect((await ask('SS_SNP_OPT_REQUEST_UPDATE', approval)).status_code).toBe(403);
  expect((await supervisor('SS_SNP_OPT_REQUEST_UPDATE', approval)).data.ACCEPT.at(-1).beneficiary_name).toBe('Radha Devi');
  // Sending the same decision again succeeds and changes nothing that is checked here, while the
  // contrary decision below meets a 409.
  expect((await supervisor('SS_SNP_OPT_REQUEST_UPDATE', approval)).status_code).toBe(200);
  const contrary = { ...approval, is_accepted: 0, is_rejected: 1, rejection_reason: 'She has moved away' };
  expect((await supervisor('SS_SNP_OPT_REQUEST_UPDATE', contrary)).status_code).toBe(409);
  // After approval the status is 'ACCEPT', the refused rejection has not altered it, and her
  // rations are back.
  expect((await ask('SNP_OPT_REQUEST_GET', her)).data).toMatchObject({ status: 'ACCEPT', can_update: false });
  expect(await getsRations(ask)).toBe(true);
});
