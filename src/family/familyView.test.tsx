import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { deleteFromFamily, type Family } from '../storage/families/families';
import { FamilyView } from './details/FamilyView';

jest.mock('../storage/families/families', () => ({ deleteFromFamily: jest.fn(async () => {}), isRefused: () => false }));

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
