import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { MEETING_SECTIONS, meetingValues, type MeetingValues } from './meeting';
import { MeetingField } from './MeetingField';

test.each([
  ['women', ['Women +', 'Women +'], 2],
  ['convergence_meetings', ['SHGs', 'ASHA/ANM', 'PRIs', 'SHGs'], ['ASHA/ANM', 'PRIs']],
] as const)('%s: each of several touches counts, though nothing was drawn between them', async (field, touches, expected) => {
  const row = MEETING_SECTIONS.flatMap(({ rows }) => rows).find(one => one.field === field)!;
  let held!: MeetingValues;
  function Form() {
    const [values, setValues] = useState(() => meetingValues());
    held = values;
    const change = (edit: Partial<MeetingValues>) => setValues(before => ({ ...before, ...edit }));
    const photo = { uri: undefined, loading: false, onBrowse: jest.fn() };
    return <MeetingField row={row} values={values} change={change} photo={photo} unfolded={field} unfold={jest.fn()} />;
  }
  render(<Form />);
  // As they were drawn before the first touch.
  const targets = touches.map(name => screen.queryByLabelText(name) ?? screen.getByText(name));
  await act(async () => targets.forEach(target => void fireEvent.press(target)));
  expect(held[field]).toEqual(expected);
});
