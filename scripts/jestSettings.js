/* global jest */
/** A test has no built app around it: it runs under the development settings. */
jest.mock('expo-constants', () => ({
  ...jest.requireActual('expo-constants'),
  __esModule: true,
  default: { expoConfig: { version: '7.1.0', extra: { settings: require('../settings/development.json') } } },
}));
/** Nor is there a phone with bars to keep clear of. */
jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);
/** Nor has it players or other apps; a test that listens or watches puts its own in place of `src/platform/audio` or `video`. */
jest.mock('expo-audio', () => ({}));
jest.mock('expo-video', () => ({}));
jest.mock('expo-intent-launcher', () => ({}));
/** A web view is a plain view that holds what it was given. */
jest.mock('react-native-webview', () => ({ WebView: require('react-native').View }));
