/* global jest */
/** A test has no built app around it: it runs under the development settings. */
jest.mock('expo-constants', () => ({
  ...jest.requireActual('expo-constants'),
  __esModule: true,
  default: { expoConfig: { version: '7.1.0', extra: { settings: require('../settings/development.json') } } },
}));
