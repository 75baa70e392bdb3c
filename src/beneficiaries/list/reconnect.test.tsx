/*
 * Checks that a list which is open while the phone is offline sends its request once the network
 * is back.
 */
import { act, render } from '@testing-library/react-native';
import { network } from '../../core/network';
import { askForList } from '../../storage/cache/lists';
import { BeneficiaryList } from './BeneficiaryList';

// With this stub the focus effect never runs, so it can't be what sends the request.
jest.mock('@react-navigation/native', () => ({ ...jest.requireActual('@react-navigation/native'), useFocusEffect: jest.fn() }));
jest.mock('../../storage/cache/lists', () => ({ askForList: jest.fn(async () => undefined), useList: () => ({ list: [] }) }));
jest.mock('../../ui/headers', () => ({ Header: () => null }));
jest.mock('../unverifiedAadhaar', () => ({ useUnverifiedAadhaar: () => undefined }));

test('an open list asks for what has changed as soon as the network returns', async () => {
  network.set(false);
  const params = { screenName: 'PregnantWomen' };
  render(<BeneficiaryList navigation={{} as any} route={{ name: 'BeneficiaryList', params }} />);
  await act(async () => undefined);
  // Forgets the calls made while opening, so the check below sees only what the reconnection
  // caused.
  jest.mocked(askForList).mockClear();
  await act(async () => network.set(true));
  expect(jest.mocked(askForList).mock.calls).toEqual([['pregnant_woman', {}]]);
});
