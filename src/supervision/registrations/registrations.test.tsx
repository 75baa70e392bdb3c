import { NavigationRouteContext } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { progressOn } from '../../core/navigation/openForms';
import { Api, postSealed } from '../../core/request';
import { DashBoard } from '../centres/DashBoard';
import { chosenCentre } from '../centres/entry';
import { NonAadharStatusList } from './NonAadharStatusList';
import { RejectSheet } from './questions';
import { centreCounts, reviewedCentre } from './underReview';

jest.mock('../../core/request', () => ({ ...jest.requireActual('../../core/request'), postSealed: jest.fn() }));

test('the reason that was chosen last is sent, though nothing was drawn between the touches', async () => {
  const onSubmit = jest.fn();
  render(<RejectSheet row={{}} isBusy={false} onSubmit={onSubmit} onClose={jest.fn()} />);
  fireEvent.press(screen.getByText('Invalid ID proof'));
  await act(async () => ['Document type mismatch', 'Submit'].forEach(text => void fireEvent.press(screen.getByText(text))));
  expect(onSubmit.mock.calls).toEqual([['Document type mismatch']]);
});

test('a reason counts as an entry, though its sheet lies above the screen', () => {
  render(
    <NavigationRouteContext value={{ key: 'review', name: 'Review' }}>
      <RejectSheet row={{}} isBusy={false} onSubmit={jest.fn()} onClose={jest.fn()} />
    </NavigationRouteContext>,
  );
  expect(progressOn('review')).toBeUndefined();
  fireEvent.press(screen.getByText('Invalid ID proof'));
  expect(progressOn('review')).toBe('filled');
});

test('what was decided is no longer counted as waiting, also when she leaves the list before it has come', async () => {
  let answer!: () => void;
  const answered = new Promise<void>(resolve => (answer = resolve));
  jest.mocked(postSealed).mockImplementation((async (url: string) => {
    if (url === Api.SS_NON_UID_PENDINGLIST) await answered;
    return { status: 200, data: { data: { list: [{ transaction_id: 'left' }] } } };
  }) as never);
  centreCounts.set([
    { awc_id: 1, pending_count: 2 },
    { awc_id: 2, pending_count: 5 },
  ]);
  reviewedCentre.set({ awc_id: '1' });
  const { unmount } = render(<NonAadharStatusList />);
  await act(async () => undefined);
  unmount();
  await act(async () => answer());
  expect(centreCounts.get()?.map(({ pending_count }) => pending_count)).toEqual([1, 5]);
});

test("a centre's list stays its own while another's dashboard is looked at above it", async () => {
  jest.mocked(postSealed).mockReset();
  reviewedCentre.set({ awc_id: 1 });
  chosenCentre.set({ zone_id: 2 });
  render(<DashBoard />);
  await act(async () => undefined);
  expect(reviewedCentre.get()).toEqual({ awc_id: 1 });
});
