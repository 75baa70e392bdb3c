import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { network } from '../core/network';
import { allFamilies, deleteFromFamily, type Family } from '../storage/families/families';
import { FamilyDetails } from './details/FamilyDetails';
import { FamilyHeadMemberListing } from './details/FamilyHeadMemberListing';
import { FamilyView } from './details/FamilyView';

jest.mock('../storage/families/families', () => ({
  allFamilies: jest.fn(),
  deleteFromFamily: jest.fn(async () => {}),
  isRefused: () => false,
}));
jest.mock('../ui/screenShown', () => ({ useScreenShown: () => mockIsInFront, useIsInFront: () => () => mockIsInFront }));
let mockIsInFront = true;

const members = ['Pinki', 'Rinki'].map((name, place) => ({ id: 71 + place, name }));
const family = { id: 1, head: { id: 70, name: 'Gulabo', family_id: '12', members } } as Family;

const press = (target: Parameters<typeof fireEvent.press>[0]) => act(async () => void fireEvent.press(target));
async function remove(name: string) {
  await press(screen.getByLabelText(`Delete ${name}`));
  await press(screen.getByText('YES'));
}

test('a second deletion is asked about only once the family shows without the first', async () => {
  let show = () => {};
  const reload = () => new Promise<void>(resolve => (show = resolve));
  render(<FamilyView family={family} screen="FamilyDetails" mayDeleteHead onMemberDeleted={reload} onHeadDeleted={jest.fn()} />);
  await remove('Pinki');
  await press(screen.getByLabelText('Delete Rinki'));
  expect(screen.queryByText('YES')).toBeNull();
  await act(async () => show());
  await remove('Rinki');
  expect(jest.mocked(deleteFromFamily).mock.calls.map(([{ id }]) => id)).toEqual([71, 72]);
});

test.each([
  ['the list', FamilyHeadMemberListing],
  ['the survey', FamilyDetails],
])('who returns to a family of %s after adding somebody never sees it without that one', async (_, Page) => {
  jest.useFakeTimers();
  network.set(false);
  jest.mocked(allFamilies).mockResolvedValueOnce([family]);
  const page = () => <Page {...({ route: { params: { familyId: '12' } } } as any)} />;
  render(page());
  await act(() => jest.advanceTimersByTimeAsync(3000));
  screen.getByText('Pinki');

  let read = (_: Family[]) => {};
  jest.mocked(allFamilies).mockReturnValueOnce(new Promise(resolve => (read = resolve)));
  for (const isInFront of [false, true]) {
    mockIsInFront = isInFront;
    screen.rerender(page());
  }
  expect(screen.queryByText('Pinki')).toBeNull();
  await act(async () => read([{ ...family, head: { ...family.head, members: [...members, { id: 73, name: 'Tinki' }] } }]));
  screen.getByText('Tinki');
});
