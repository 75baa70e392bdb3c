import { fireEvent, render, screen } from '@testing-library/react-native';
import { VeloraItemBeneficiaryList } from './VeloraItemBeneficiaryList';
import { VeloraListItem } from './VeloraListItem';

const profileFirst = ['showProfile', 'setProfileDataInModal', 'getMoreInfo', 'onItemClick'];
const profileLast = ['onItemClick', 'showProfile', 'setProfileDataInModal', 'getMoreInfo'];

test.each([
  ['the card', VeloraItemBeneficiaryList, {}, profileLast],
  ['the flat row', VeloraListItem, {}, profileFirst],
  ['the card offline', VeloraItemBeneficiaryList, { isInternet: false }, ['onItemClick']],
  ['the flat row of a deleted record', VeloraListItem, { deletedIds: [4, 7] }, ['onItemClick']],
])('a press on %s reports in this order', async (_, Row, inputs, order) => {
  const calls: string[] = [];
  const callbacks = Object.fromEntries(profileFirst.map(name => [name, () => calls.push(name)]));
  await render(<Row item={{ id: 7 }} titleText="Sunita Devi" isInternet {...callbacks} {...inputs} />);
  await fireEvent.press(screen.getByText('Sunita Devi'));
  expect(calls).toEqual(order);
});
