import { act, render, screen } from '@testing-library/react-native';
import { noteSave } from '../../../core/request';
import { MeetingPlanner } from './MeetingPlanner';

const visit = { meeting_id: 3, meeting_date: '2026-07-15', zone_name: 'Rampur Khas', first_name: 'Meena' };
jest.mock('./schedule', () => ({ ...jest.requireActual('./schedule'), loadScheduledVisits: async () => [visit] }));

test('a visit is moved only from a list that knows where the last save has put it', async () => {
  let end!: () => void;
  noteSave(new Promise<void>(resolve => (end = resolve)));
  render(<MeetingPlanner />);
  await act(async () => undefined);
  expect(screen.getByText('Meena')).toBeOnTheScreen();
  expect(screen.queryByText('Reschedule')).toBeNull();
  await act(async () => end());
  expect(screen.getByText('Reschedule')).toBeOnTheScreen();
});
