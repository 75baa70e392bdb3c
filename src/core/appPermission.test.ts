import { systemAlert } from '../platform/alert';
import { askPermission, openAppSettings } from '../platform/permissions';
import { requestAppPermission } from './appPermission';

jest.mock('../platform/alert', () => ({ systemAlert: jest.fn() }));
jest.mock('../platform/permissions', () => ({ askPermission: jest.fn(), openAppSettings: jest.fn() }));

test.each<[string, () => unknown, boolean]>([
  ['granted', () => jest.mocked(askPermission).mockResolvedValue('granted'), true],
  ['refused this time', () => jest.mocked(askPermission).mockResolvedValue('denied'), false],
  ['failing', () => jest.mocked(askPermission).mockRejectedValue(new Error()), false],
])('a question that ends %s shows nothing further', async (_, answer, expected) => {
  answer();
  expect(await requestAppPermission('camera')).toBe(expected);
  expect(systemAlert).not.toHaveBeenCalled();
});

test('whoever refused for good is shown the way to the settings', async () => {
  jest.mocked(askPermission).mockResolvedValue('never');
  expect(await requestAppPermission('camera')).toBe(false);

  const [title, text, buttons] = jest.mocked(systemAlert).mock.calls[0];
  expect([title, text]).toEqual(['Permission Required', 'Camera permission permanently denied. Please enable from settings.']);
  buttons!.find(button => button.text === 'Open Settings')!.onPress!();
  expect(openAppSettings).toHaveBeenCalled();
});
