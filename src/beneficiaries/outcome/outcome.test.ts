import dayjs from 'dayjs';
import { earliestDay } from '../../core/forms/dateBounds';
import type { UserSession } from '../../core/session';
import type { SessionIds } from '../../core/sessionIds';
import { NUMBER_IS_FULL, type Checked } from '../../registration';
import { stateOf } from '../../ui/forms/fieldState';
import { mayHaveDelivered } from '../pregnancy';
import { allowanceOf, deliveryBound, moveBody } from './move';
import { outcomeBody, outcomeRules, pregnancyOutcomeForm } from './pregnancyOutcome';

const today = dayjs('2026-07-15');
beforeEach(() => jest.useFakeTimers({ now: today.add(10, 'hour').toDate() }));
afterEach(() => jest.useRealTimers());

test.each([
  [undefined, 3, false, '2026-01-16'],
  ['2026-02-16', 3, false, '2026-02-17'],
  ['2026-02-15', 4, false, '2026-02-16'],
  ['2025-12-16', 4, false, '2025-12-17'],
  ['2025-12-15', 4, true, '2025-12-16'],
])('last period %s: %i outcomes, link to the delivery %s, first day %s', (lmp, count, hasLink, firstDay) => {
  const setup = { fields: pregnancyOutcomeForm, rules: outcomeRules({ lmp }, today), onSubmit: jest.fn(), about: 'Rani' };
  const [choice, date] = pregnancyOutcomeForm.map(field => stateOf(field, setup, {}));
  expect([choice.options.length, mayHaveDelivered({ lmp }, today)]).toEqual([count, hasLink]);
  expect(earliestDay(date.earliest!).format('YYYY-MM-DD')).toBe(firstDay);
});

test.each([
  ['2025-12-15', '2026-07-14'],
  [undefined, '2026-01-16'],
])('after a last period on %s the earliest delivery is on %s', (lmp, day) =>
  expect(earliestDay(deliveryBound({ lmp }, today)).format('YYYY-MM-DD')).toBe(day),
);

test('no field of her record replaces the outcome or its day', () => {
  const mother = { id: 7, name: 'Rani', miscarriage: 1, still_birth: null, pw_inactive_date: null };
  const entered = { migrate_profile_block: 'still_birth', pw_inactive_date: '2026-07-08' };
  expect(outcomeBody(mother, entered, { awc_id: 12, aww_id: 3 } as SessionIds)).toEqual({
    ...{ awc_id: 12, aww_id: 3, form: 1, beneficiary_type: 'pregnant_woman', id: 7, beneficiary_id: 7, name: 'Rani', delivery_date: '' },
    ...{ ...entered, miscarriage: '0', abortion_within_20_weeks: '0', abortion_after_20_weeks: '0', still_birth: '1' },
  });
});

const counted = (count?: number, dependent?: number): Checked => ({
  type: 'answered',
  results: { mobile_check: { count }, aadhaar_check: dependent === undefined ? undefined : { data: { count: { dependent } } } },
});

test.each<[Checked, number, object]>([
  [counted(2, 0), 3, { places: 2 }],
  [counted(0, 2), 2, { places: 1 }],
  [counted(0, 0), 1, { places: 1 }],
  [counted(1), 3, { places: 3 }],
  [counted(4), 1, { refusal: { reasons: [NUMBER_IS_FULL.mobile] } }],
  [counted(undefined, 0), 1, { refusal: { reasons: [NUMBER_IS_FULL.mobile] } }],
  [counted(4, 3), 1, { refusal: { reasons: [NUMBER_IS_FULL.aadhaar, NUMBER_IS_FULL.mobile] } }],
  [{ type: 'fault', fault: 'duplicate409' }, 1, { refusal: { title: 'Duplicate Registration Attempt' } }],
])('%j with %i chosen gives %j', (checked, chosen, page) => expect(allowanceOf(checked, chosen)).toMatchObject(page));

test.each([
  [{ aadhar_number: 123456789012, mobile: 9876500001 }, '123456789012', '9876500001'],
  [{ aadhar_number: null, dl_id: null }, '', ''],
])('the move of %j carries the new transaction, and texts for what she has or lacks', (numbers, aadhaar, mobile_number) => {
  const mother = { id: 7, name: 'Rani', husband_name: 'Mohan', transaction_id: 'old', ...numbers };
  const delivery = { formDate: '09/07/2026', place_of_delivery: 'Home', transaction_id: 'new' } as const;
  expect(moveBody(mother, delivery, [], { id: 3, awc_id: 12 } as UserSession)).toMatchObject({
    ...{ aww_id: 3, awc_id: 12, beneficiary_id: '7', transaction_id: 'new', delivery_date: '2026-07-09', father_name: 'Mohan' },
    ...{ aadhar: aadhaar, aadhaar_number: aadhaar, mother_aadhaar_number: aadhaar, mobile_number, dl_id: '', frs_match: '' },
  });
});
