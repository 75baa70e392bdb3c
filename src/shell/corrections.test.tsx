import { act, render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { noteSave, postSealed } from '../core/request';
import { screenFor } from './screens';

jest.mock('../core/request/calls', () => {
  const ask = jest.fn();
  return { ...jest.requireActual('../core/request/calls'), postSealed: ask, getOpened: ask };
});
jest.mock('../ui/headers', () => ({ Header: () => null }));
jest.mock('./features', () => ({
  features: ['events', 'infrastructure', 'campaigns'].map(name => jest.requireActual(`../${name}/feature`).default),
}));
jest.mock('../core/sessionIds', () => ({ ...jest.requireActual('../core/sessionIds'), sessionIds: () => ({ awc_id: 1001 }) }));

const today = '2026-07-15';
beforeEach(() => jest.useFakeTimers({ now: new Date(`${today}T10:00:00`) }));

/** What rests is drawn once more when that has ended. */
async function aWhile() {
  for (let turn = 0; turn < 3; turn += 1) await act(() => jest.advanceTimersByTimeAsync(200));
}

const pencil = () => screen.queryByLabelText('Edit') !== null;
const isOpen = (value: string) => screen.queryByDisplayValue(value)?.props.editable === true;

test.each<[string, object, object, () => boolean]>([
  ['ViewCBE', {}, { first_theme: 'Annaprasan', first_theme_date: today, created_at: today }, pencil],
  ['ViewVHSND', {}, { vhsnd_event_date: today, number_of_participants: 20, created_at: today }, pencil],
  [
    'EventsDetails',
    { screenName: 'VHSND' },
    [{ vhsnd_event_date: today, number_of_participants: 20, created_at: today }],
    () => isOpen('20'),
  ],
  ['CheckListScreen', {}, [{ data_entered_date: today }], () => !screen.getByLabelText('Open').props.accessibilityState?.disabled],
  ['DailyParticipationDetails', {}, { adult_male: 7 }, () => isOpen('7')],
])('what %s shows can be corrected once the save before has arrived', async (name, params, stored, canCorrect) => {
  let endSave = () => {};
  noteSave(new Promise<void>(resolve => (endSave = resolve)));
  jest.mocked(postSealed).mockResolvedValue({ error: false, data: { status_code: 200, data: stored }, statusText: '', errors: null });
  const Screen = screenFor(name) as ComponentType<{ route: object }>;
  render(<Screen route={{ name, params }} />);
  await aWhile();
  expect(canCorrect()).toBe(false);
  endSave();
  await aWhile();
  expect(canCorrect()).toBe(true);
});
