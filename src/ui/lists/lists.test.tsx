import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { RowList } from './RowList';
import { VeloraItemBeneficiaryList } from './VeloraItemBeneficiaryList';
import { VeloraListItem } from './VeloraListItem';

const person = { id: 7 };

test.each([
  ['the card', VeloraItemBeneficiaryList, {}, [[person]]],
  ['the flat row', VeloraListItem, {}, [[person]]],
  ['the card offline', VeloraItemBeneficiaryList, { isInternet: false }, []],
  ['the flat row of a deleted record', VeloraListItem, { deletedIds: [4, 7] }, []],
])('a press on %s opens it, and asks for more only about a person who can have it', async (_, Row, inputs, asked) => {
  const [onItemClick, getMoreInfo, setProfileDataInModal] = [jest.fn(), jest.fn(), jest.fn()];
  await render(
    <Row item={person} titleText="Sunita Devi" isInternet {...{ onItemClick, getMoreInfo, setProfileDataInModal }} {...inputs} />,
  );
  await fireEvent.press(screen.getByText('Sunita Devi'));
  expect(onItemClick).toHaveBeenCalledTimes(1);
  expect([getMoreInfo.mock.calls, setProfileDataInModal.mock.calls]).toEqual([asked, asked]);
});

test('rows that share an id are all drawn', async () => {
  const measurements = ['7.1 Kg', '7.4 Kg', '7.8 Kg'].map(weight => ({ id: 7, weight }));
  await render(<RowList rows={measurements} row={({ weight }) => <Text>{weight}</Text>} />);
  expect(screen.getAllByText(/Kg/)).toHaveLength(3);
});
