/*
 * Checks that the system's name doesn't depend on what `osName` holds.
 */
import { phoneIdentity } from './phoneIdentity';

jest.mock('expo-application', () => ({ getAndroidId: () => 'a1' }));
// The real module stays underneath because `phoneIdentity` takes its `DeviceType` keys from it.
jest.mock('expo-device', () => ({
  ...jest.requireActual('expo-device'),
  osName: 'samsung/a10dd/a10:11/RP1A.200720.012:user/release-keys',
  deviceType: 1,
}));

test('a phone that gives a build fingerprint as its system is an Android handset all the same', async () => {
  expect(await phoneIdentity()).toMatchObject({ system: 'Android', deviceClass: 'Handset' });
});
