/*
 * Walks one referral through its whole life, from a centre over admission and treatment to the
 * child's death. A table of steps runs in order against the same referral, so each expected status
 * depends on the steps before it. The end checks who may still see the child.
 */
import { backendForTests } from '../testing';

const backend = backendForTests();

test('a referral takes its steps in order, and a child who has died leaves the register', async () => {
  const ask = await backend.as('9000000001');
  const [{ beneficiary_id }] = (await ask('REFERRAL_LISTING', {})).data.filter((row: any) => row.health_status === 'Referred');
  const centre = (center_id: number, refer_date = '2026-07-15') => ({ center_id, refer_date });
  const admitted = (admission_date: string) => ({ admission_status: 'Admitted', admission_date });
  // The 409s are steps out of order. The 422s are an admission before the referral day, one after
  // today, and a second referral to centre 2.
  const steps: [object, number][] = [
    [{ refer_id: '', ...centre(1) }, 409],
    [centre(1), 409],
    [{ treatment_status: 'Fully Cured' }, 409],
    [{ admission_status: 'Not Admitted', admission_date: '' }, 200],
    [admitted('2026-07-12'), 422],
    [admitted('2026-07-16'), 422],
    [admitted('2026-07-14'), 200],
    [{ treatment_status: 'Partially Recovered', ...centre(2) }, 422],
    [{ treatment_status: 'Partially Recovered', ...centre(3) }, 200],
    [admitted('2026-07-15'), 200],
  ];
  for (const [place, [fields, status]] of steps.entries()) {
    // The place is compared along with the status, so that a failure tells which step it was.
    expect([place, (await ask('SUBMIT_REFERRAL_LIST', { beneficiary_id, refer_id: 2, ...fields })).status_code]).toEqual([place, status]);
  }

  const history = await ask('CHILD_HEALTH_HISTORY', { beneficiary_id, refer_id: 2 });
  expect(history.data).toMatchObject([{ center_id: '' }, { center_id: 2, no_status: 'Yes' }, { center_id: 3, treatment_date: '' }]);
  expect((await (await backend.as('9000000002'))('CHILD_HEALTH_HISTORY', { beneficiary_id, refer_id: 2 })).status_code).toBe(404);

  await ask('SUBMIT_REFERRAL_LIST', { beneficiary_id, refer_id: 2, treatment_status: 'Child Died' });
  expect((await ask('REFERRAL_LISTING', {})).data).toHaveLength(1);
  // The listing and the register have lost the child, but the profile still shows how the referral
  // ended.
  expect((await ask('REFERRAL_STATUS', { beneficiary_id })).data).toMatchObject([{ health_status: 'Child Died' }]);
  expect((await ask('BENEFICIARY_REFERRAL_DATA', { beneficiary_id })).status_code).toBe(404);
});
