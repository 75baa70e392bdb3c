import { act, fireEvent, render, screen } from '@testing-library/react-native';
import {
  FormCheckbox,
  sameOption,
  VeloraCheckBox,
  VeloraMultiSelectDropdown,
  VeloraRadio,
  VeloraSelect,
  VeloraSwitch,
  VeloraToggle,
} from '.';

const press = (role: 'radio' | 'button' | 'switch' | 'checkbox' | 'combobox', name: string) =>
  fireEvent.press(screen.getByRole(role, { name }));

test.each([
  [1, '1', true],
  ['0', 0, true],
  ['', 0, false],
  [null, 0, false],
  ['sam', 'sam', true],
])('the held value %j stands for the option %j: %s', (held, option, expected) => expect(sameOption(held, option)).toBe(expected));

describe('radio group', () => {
  const options = [
    { value: '1', option: 'Yes' },
    { value: '0', option: 'No' },
  ];

  test('a press reports the value as it stands in the option, also for the chosen one', () => {
    const setSelected = jest.fn();
    render(<VeloraRadio options={options} value={1} setSelected={setSelected} />);
    expect(screen.getByRole('radio', { name: 'Yes' })).toBeChecked();
    press('radio', 'Yes');
    press('radio', 'No');
    expect(setSelected.mock.calls).toEqual([['1'], ['0']]);
  });

  test.each([
    ['CONFIRM', 1],
    ['CANCEL', 0],
  ])('a "Yes" with lasting effect is reported at once, and %s reports %i', (answer, reported) => {
    const setSelected = jest.fn();
    render(<VeloraRadio toggle options={options} value="0" setSelected={setSelected} />);
    press('radio', 'No');
    expect(screen.queryByText('Confirmation')).toBeNull();
    press('radio', 'Yes');
    press('button', answer);
    expect(setSelected.mock.calls).toEqual([['0'], ['1'], [reported]]);
    expect(screen.queryByText('Confirmation')).toBeNull();
  });

  test('the first value is reported once where that is asked for', () => {
    const setSelected = jest.fn();
    render(<VeloraRadio awc_radio options={options} value="" setSelected={setSelected} />);
    screen.rerender(<VeloraRadio awc_radio options={options} value="1" setSelected={setSelected} />);
    expect(setSelected.mock.calls).toEqual([['']]);
  });
});

describe('dropdown', () => {
  const items = [{ option: 'Rented', value: '2' }];
  const field = { label: 'Residence', placeholder: 'Select', items };

  test('it shows the entry of a stored number; its placeholder reports nothing chosen', () => {
    const setSelectedValue = jest.fn();
    render(<VeloraSelect {...field} selectedValue={2} setSelectedValue={setSelectedValue} />);
    expect(screen.getByText('Rented')).toBeTruthy();
    press('combobox', 'Residence');
    fireEvent.press(screen.getByText('Select'));
    expect(setSelectedValue.mock.calls).toEqual([['']]);
    expect(screen.queryByText('Select')).toBeNull();
  });

  test('only a disabled field stays closed; a grey look alone does not lock it', () => {
    render(<VeloraSelect {...field} disabled />);
    press('combobox', 'Residence');
    expect(screen.queryByText('Rented')).toBeNull();
    screen.rerender(<VeloraSelect {...field} customStyle={{}} />);
    press('combobox', 'Residence');
    expect(screen.getByText('Rented')).toBeTruthy();
  });
});

test.each([
  [['b'], 'Select All', ['a', 'b', 'c']],
  [['c', 'a', 'b'], 'Select All', []],
  [['c'], 'a', ['c', 'a']],
  [['c', 'a'], 'c', ['a']],
])('with %j chosen, a press on "%s" leaves %j', (selectedItems, pressed, expected) => {
  const setSelectedItems = jest.fn();
  const onTouch = jest.fn();
  render(<VeloraMultiSelectDropdown data={['a', 'b', 'c']} {...{ selectedItems, setSelectedItems, onTouch }} />);
  fireEvent.press(screen.getByRole('combobox'));
  press('checkbox', pressed);
  expect(setSelectedItems.mock.calls).toEqual([[expected]]);
  expect(onTouch).toHaveBeenCalledTimes(1);
});

test('of two choices before the next drawing both count', () => {
  const setSelectedItems = jest.fn();
  render(<VeloraMultiSelectDropdown data={['a', 'b', 'c']} selectedItems={['c']} setSelectedItems={setSelectedItems} />);
  fireEvent.press(screen.getByRole('combobox'));
  act(() => ['a', 'b'].forEach(item => press('checkbox', item)));
  expect(setSelectedItems).toHaveBeenLastCalledWith(['c', 'a', 'b']);
  // The caller has kept things as they were.
  press('checkbox', 'b');
  expect(setSelectedItems).toHaveBeenLastCalledWith(['c', 'b']);
});

describe('switch', () => {
  test.each([
    ['accept_nutrition', 1, 'CONFIRM', 0],
    ['accept_nutrition', '1', 'CANCEL', 1],
    ['accept_nutrition', 0, null, 1],
    ['going_to_school', 0, 'CONFIRM', 1],
    ['going_to_school', 0, 'CANCEL', 0],
    ['going_to_school', 1, null, 0],
  ])('%s at %j, answered %s, reports %i', (name, value, answer, reported) => {
    const setSelected = jest.fn();
    render(<VeloraSwitch label="Field" options={[{}]} showConfirmation {...{ name, value, setSelected }} />);
    press('switch', 'Field');
    if (answer) {
      expect(setSelected).not.toHaveBeenCalled();
      expect(screen.getByRole('switch').props.accessibilityState.checked).toBe(String(value) === '1');
      press('button', answer);
    }
    expect(setSelected.mock.calls).toEqual([[reported]]);
    expect(screen.getByRole('switch').props.accessibilityState.checked).toBe(reported === 1);
  });

  test('it follows its value without reporting', () => {
    const setSelected = jest.fn();
    const field = { options: [{}], setSelected };
    render(<VeloraSwitch {...field} value={0} />);
    screen.rerender(<VeloraSwitch {...field} value="1" />);
    expect(screen.getByRole('switch')).toBeChecked();
    expect(setSelected).not.toHaveBeenCalled();
  });
});

test('a toggle asks before another option, not before the chosen one; only the first answer counts', () => {
  jest.useFakeTimers();
  const setSelected = jest.fn();
  const options = ['live', 'still'].map(name => ({ name, label: name }));
  render(<VeloraToggle isConfirmAlert alertTitle="Sure?" value="live" {...{ options, setSelected }} />);
  const answer = (...buttons: string[]) => {
    press('switch', 'still');
    buttons.forEach(button => press('button', button));
    act(() => jest.runAllTimers());
    expect(screen.queryByText('Sure?')).toBeNull();
  };

  press('switch', 'live');
  expect(setSelected.mock.calls).toEqual([['live']]);
  answer('CANCEL', 'OK');
  expect(setSelected).toHaveBeenCalledTimes(1);
  answer('OK', 'OK');
  expect(setSelected.mock.calls).toEqual([['live'], ['still']]);
});

test('a form option reports 1 or 0 and stays locked while disabled; a bare box leaves that to its screen', () => {
  const report = jest.fn();
  const option = { label: 'Option', field_name: 'field', setFieldValue: jest.fn(), onSelectCustomerHandler: report };
  render(<FormCheckbox {...option} value />);
  press('checkbox', 'Option');
  screen.rerender(<FormCheckbox {...option} />);
  press('checkbox', 'Option');
  screen.rerender(<FormCheckbox {...option} disabled />);
  press('checkbox', 'Option');
  expect(report.mock.calls.map(([field, value]) => [field, value])).toEqual([
    ['field', 0],
    ['field', 1],
  ]);

  const onPress = jest.fn();
  render(<VeloraCheckBox checked disabled onPress={onPress} accessibilityLabel="Attendance" />);
  press('checkbox', 'Attendance');
  expect(onPress).toHaveBeenCalledWith(false);
});
