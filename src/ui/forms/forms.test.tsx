import { act, render, screen, userEvent } from '@testing-library/react-native';
import { checkbox, dayBetween, exactLength, field, radio, REQUIRED, YES_NO } from '../../core/forms/build';
import { nameFilter } from '../../core/forms/inputFilters';
import { setLanguage, setTranslations } from '../../core/i18n';
import { showError } from '../../core/toast';
import { FormFields, isYes, SubmitButton, useForm, type FormSetup } from '.';

jest.mock('../../core/toast', () => ({ ...jest.requireActual('../../core/toast'), showError: jest.fn() }));

const fields = [
  field('text', 'name', 'Name', { validations: [REQUIRED] }),
  radio('has_card', 'Has a card', YES_NO),
  field('numeric', 'card', 'Card', { validations: [exactLength(4, 'digits')] }),
  field('text', 'reason', 'Reason', { validations: [{ type: 'when', params: ['name', 'required', 'Name or reason'] }] }),
  field('date', 'born', 'Born', { validations: dayBetween([100, 'years'], [0, 'days']) }),
  radio('height_unit', 'Unit', YES_NO),
  checkbox('given', 'Given', { iron: 'Iron' }),
];
const rules: FormSetup['rules'] = {
  name: { filter: nameFilter },
  has_card: { alsoSets: () => ({ card: '' }) },
  card: { shown: values => isYes(values.has_card) },
};

function Sample(setup: Partial<FormSetup>) {
  const form = useForm({ fields, rules, onSubmit: () => {}, ...setup });
  return (
    <>
      <FormFields form={form} />
      <SubmitButton form={form} />
    </>
  );
}

const user = userEvent.setup();
const submit = () => user.press(screen.getByText('SUBMIT'));
const errors = () => screen.queryAllByRole('alert').map(alert => alert.props.children);
const show = async (setup: Partial<FormSetup>) => {
  render(<Sample {...setup} />);
  await act(async () => {});
};

test('only what is drawn is checked, only date fields are rewritten, and other values travel along', async () => {
  const onSubmit = jest.fn();
  await show({ start: { has_card: 0, card: '12', born: '5/3/2020', reason: '1/2/2024', form: 1 }, onSubmit });
  expect(screen.getByText('SUBMIT')).toBeDisabled();

  await user.type(screen.getByLabelText('Name'), 'Ra7ni');
  await user.press(screen.getByRole('radio', { name: 'No' }));
  await user.press(screen.getByRole('checkbox', { name: 'Iron' }));
  await submit();

  expect(onSubmit.mock.calls.map(([values]) => values)).toEqual([
    { name: 'Rani', has_card: '0', card: '12', born: '2020-03-05', reason: '1/2/2024', height_unit: 'cm', iron: 1, form: 1 },
  ]);
});

test('an error waits for the touch, and follows the field that its rule looks at and the language', async () => {
  await show({ start: { born: '01/01/1800' } });
  expect(errors()).toEqual([]);
  await user.type(screen.getByLabelText('Reason'), '');
  expect(errors()).toEqual(['Name or reason']);
  await user.type(screen.getByLabelText('Name'), 'Rani');
  expect(errors()).toEqual([]);

  await submit();
  await act(async () => {
    setLanguage('hi');
    setTranslations('hi', { 'The date must be greater than from {0}': '{0} के बाद' });
  });
  expect(errors()).toEqual([expect.stringMatching(/^\d\d\/\d\d\/\d{4} के बाद$/)]);
});

test('the first check that holds refuses; a double press submits once, and again only after a failure', async () => {
  let answer = (_: boolean) => {};
  const onSubmit = jest.fn(() => new Promise<boolean>(resolve => (answer = resolve)));
  const checks = ['First', 'Second'].map(text => ({ text, when: ({ name }: { name?: unknown }) => name === 'R' }));
  await show({ checks, onSubmit });

  await user.type(screen.getByLabelText('Name'), 'R');
  await submit();
  expect(jest.mocked(showError).mock.calls).toEqual([['First']]);

  await user.type(screen.getByLabelText('Name'), 'ani');
  for (const [isSaved, calls] of [
    [false, 1],
    [true, 2],
    [true, 2],
  ] as const) {
    await submit();
    await submit();
    await act(async () => answer(isSaved));
    expect(onSubmit).toHaveBeenCalledTimes(calls);
  }
});

test('late start values leave the entries alone, and a keystroke draws no other field', async () => {
  await show({});
  await user.type(screen.getByLabelText('Name'), 'Rani');
  screen.rerender(<Sample start={{ name: 'Late', reason: 'Late' }} />);
  await act(async () => {});
  expect(screen.getByLabelText('Name')).toHaveDisplayValue('Rani');
  expect(screen.getByLabelText('Reason')).toHaveDisplayValue('Late');

  const drawnWith = screen.getByLabelText('Reason').props;
  await user.type(screen.getByLabelText('Name'), ' Devi');
  expect(screen.getByLabelText('Reason').props).toBe(drawnWith);
});
