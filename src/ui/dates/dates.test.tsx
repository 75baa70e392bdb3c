import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { DatePicker, VeloraDatePicker, VeloraEditDatePicker, VeloraEditDatePickerNew, VHSNDDatePicker } from '.';
import { boundsBack, exactBounds, type Bound } from './bounds';

beforeEach(() => {
  jest.useFakeTimers({ now: new Date(2024, 2, 15, 10, 30) });
});

const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));

test.each<[Bound, string | undefined, Bound, string | undefined]>([
  [{ limit: 6, type: 'years' }, '2018-03-16', { limit: 16, type: 'years' }, '2008-03-15'],
  [{ limit: 15, type: 'days' }, '2024-03-01', { limit: 0, type: 'days' }, '2024-03-15'],
  [new Date(2020, 0, 1), '2024-03-16', '01/01/2020', '2024-03-15'],
  [undefined, undefined, null, undefined],
])('back from %j the first day is %s, and back from %j the last is %s', (minDate, first, maxDate, last) => {
  const bounds = boundsBack(minDate, maxDate);
  expect([bounds.first?.format('YYYY-MM-DD'), bounds.last?.format('YYYY-MM-DD')]).toEqual([first, last]);
});

test('months back from a long month end at the last day of a short one', () => {
  jest.setSystemTime(new Date(2024, 4, 31));
  expect(boundsBack(null, { limit: 3, type: 'months' }).last?.format('YYYY-MM-DD')).toBe('2024-02-29');
});

test('bounds given as days are the first and the last day themselves', () => {
  const { first, last } = exactBounds('01/02/2024', '25/04/2024');
  expect([first?.format('YYYY-MM-DD'), last?.format('YYYY-MM-DD')]).toEqual(['2024-02-01', '2024-04-25']);
});

describe('form date', () => {
  test('an empty field opens on the last day offered, and a date of birth is a few presses away', () => {
    const changeDate = jest.fn();
    const maxDate = { limit: 16, type: 'years' } as const;
    render(<VeloraEditDatePicker label="Born" editable format="DD-MM-YYYY" {...{ maxDate, changeDate }} />);
    press(/Born/);
    expect(screen.getByRole('button', { name: '16 March 2008' })).toBeDisabled();
    press('Year 2008');
    press('1998');
    press('Feb');
    press('9 February 1998');
    press('OK');
    expect(changeDate.mock.calls).toEqual([['09/02/1998']]);
    expect(screen.queryByText('OK')).toBeNull();
  });

  test.each([
    [['Year 2024', '1995', 'Mar'], '10/03/1995'],
    [['Year 2024', '1994'], '16/03/1994'],
    [['Previous month'], '10/12/2023'],
  ])('OK after %j reports a day of the month on show, within the bounds: %s', (presses, day) => {
    const changeDate = jest.fn();
    const minDate = { limit: 30, type: 'years' } as const;
    render(<VeloraEditDatePicker label="Born" editable date="10/01/2024" {...{ minDate, changeDate }} />);
    [/Born/, ...presses, 'OK'].forEach(press);
    expect(changeDate.mock.calls).toEqual([[day]]);
  });

  test('cancelling reports nothing', () => {
    const changeDate = jest.fn();
    render(<VeloraEditDatePickerNew label="Visit" editable date="05/03/2024" changeDate={changeDate} />);
    press(/Visit/);
    press('7 March 2024');
    press('CANCEL');
    expect(changeDate).not.toHaveBeenCalled();
  });

  test('a locked field stays closed, except on the village health days', () => {
    render(<VeloraEditDatePicker label="Born" date="05/03/2024" />);
    press(/Born/);
    expect(screen.queryByText('OK')).toBeNull();
    render(<VHSNDDatePicker label="Born" date="05/03/2024" vhsnd />);
    press(/Born/);
    expect(screen.getByText('OK')).toBeTruthy();
  });
});

test('a date with its time is reported to the minute, and nothing after now is offered', () => {
  const changeDate = jest.fn();
  render(<VeloraDatePicker M3Abha label="At" date="15-03-2024 08:07:00" changeDate={changeDate} />);
  press(/At/);
  press('Hour 08');
  expect(screen.getByRole('button', { name: '11' })).toBeDisabled();
  press('09');
  press('05');
  press('OK');
  expect(changeDate.mock.calls).toEqual([['15-03-2024 09:05:00']]);
});

test('another day keeps the chosen time', () => {
  const changeDate = jest.fn();
  render(<VeloraDatePicker M3Abha label="At" date="15-03-2024 08:07:00" changeDate={changeDate} />);
  [/At/, 'Hour 08', '09', '05', '12 March 2024', 'OK'].forEach(press);
  expect(changeDate.mock.calls).toEqual([['12-03-2024 09:05:00']]);
});

describe('day above a daily screen', () => {
  const wakePhone = () => {
    // Timers have stood still.
    jest.setSystemTime(new Date(2024, 2, 16, 0, 30));
    jest.mocked(AppState.addEventListener).mock.calls.forEach(([, listener]) => listener('active'));
  };
  test.each([
    ['', () => jest.advanceTimersByTime(14 * 3_600_000)],
    [' on a phone that slept', wakePhone],
  ])('left open overnight%s, it reaches the new day', (_, passNight) => {
    const chnagedDate = jest.fn();
    render(<DatePicker chnagedDate={chnagedDate} dateInterval={7} />);
    act(passNight);
    press('Next day');
    expect(chnagedDate.mock.calls).toEqual([['2024-03-16']]);
  });

  test('its arrows stop at today and at the first day of the window', () => {
    const chnagedDate = jest.fn();
    render(<DatePicker chnagedDate={chnagedDate} dateInterval="1" />);
    ['Next day', 'Previous day', 'Previous day', 'Next day'].forEach(press);
    expect(chnagedDate.mock.calls).toEqual([['2024-03-14'], ['2024-03-15']]);
  });

  test('with a day from its screen only the calendar changes it', () => {
    const chnagedDate = jest.fn();
    render(<DatePicker chnagedDate={chnagedDate} dateInterval={7} selectedDate="2024-03-13" />);
    press('Previous day');
    press('WEDNESDAY, 13 MARCH 2024');
    press('12 March 2024');
    press('OK');
    expect(chnagedDate.mock.calls).toEqual([['2024-03-12']]);
  });
});
