import { act, render, screen, userEvent } from '@testing-library/react-native';
import { checkbox, field } from '../../core/forms/build';
import { showError } from '../../core/toast';
import { leavesOf } from '../../ui/forms';
import { DEFINITIONS } from '../onePage/definitions';
import { completedOf, FIRST_MINIMUMS, minimumsAfter, sectionStartOf, withMinimums } from './dayRecord';
import { SectionForm } from './SectionForm';
import { withRationDays } from './takeHomeRation';

jest.mock('../../core/toast', () => ({ ...jest.requireActual('../../core/toast'), showError: jest.fn() }));

const day = { beneficiary_id: 1, beneficiary_type: 'lactating_mother', date: '2026-07-15' };

test.each([
  [{ hb_test_date: day.date, iron: 0 }, []],
  [{ exclusively_breast_fed: '0', health_service_ayush: 1 }, [0, 2]],
])('%j completes the sections %j', (record, places) => {
  expect(completedOf(DEFINITIONS.lactating_mother.steps, record)).toEqual(places);
});

test('a section starts from the record, each height by its own unit, and from the latest lasting answer', () => {
  const record = { height: 150, height_unit: 'cm', infant_birth_height: 21, infant_birth_height_unit: 'inch', weight: 55.678 };
  expect(sectionStartOf(DEFINITIONS.lactating_mother.steps[0].form_fields, record, day, {})).toMatchObject({
    ...{ height: '150', infant_birth_height: '53.34', weight: '55.67', hb: '', id: '' },
    ...{ date: day.date, hb_test_date: day.date, height_capture_date: day.date, weight_capture_date: day.date },
  });
  expect(
    sectionStartOf(DEFINITIONS.children_0m_6m.steps[1].form_fields, { child_on_solid_food: 0 }, day, { child_on_solid_food: 1 }),
  ).toMatchObject({ child_on_solid_food: 1, health_service_ayush: 0 });
});

test('a pregnant woman’s minimums follow her record, and leave the definition alone', () => {
  const { form_fields } = DEFINITIONS.pregnant_woman.steps[0];
  const bound = withMinimums(form_fields, minimumsAfter(FIRST_MINIMUMS, { height: 60, height_unit: 'inch' }));
  const messages = (fields: typeof form_fields) => JSON.stringify(leavesOf(fields)).match(/less than [\d.]+ (cm|kg)/g);
  expect(messages(bound)).toEqual(['less than 152.4 cm', 'less than 30 kg']);
  expect(messages(form_fields)).toEqual(['less than 76.2 cm', 'less than 30 kg']);
});

test.each([
  [{ provided_thr: '0', provided_thr_days: '5' }, ''],
  [{ provided_thr: '1', provided_thr_days: '' }, 12],
  [{ provided_thr: '1', provided_thr_days: '5' }, '5'],
  [{}, undefined],
])('with 12 days of ration stored, %j sends %j', (values, days) => {
  expect(withRationDays(values, { provided_thr_days: 12 }).provided_thr_days).toBe(days);
});

test.each([
  [1, true, []],
  [0, false, [['Not eligible for THR/HCM']]],
])('the ration’s box with accept_nutrition %s', async (accept_nutrition, isTicked, toasts) => {
  jest.mocked(showError).mockClear();
  const fields = [checkbox('given', null, { provided_thr: 'Take Home Ration (THR)' }), field('numeric', 'provided_thr_days', 'Days')];
  const beneficiary = { aadhar_verified: 'verified_success', accept_nutrition };
  render(<SectionForm {...{ fields, beneficiary }} start={{ provided_thr: 0 }} record={{}} onSubmit={async () => {}} />);
  await act(async () => {});
  await userEvent.press(screen.getByRole('checkbox'));

  expect(screen.queryByRole('checkbox', { checked: true }) !== null).toBe(isTicked);
  expect(screen.getByLabelText('Days').props.editable).toBe(isTicked);
  expect(jest.mocked(showError).mock.calls).toEqual(toasts);
});
