const preset = require('jest-expo/android/jest-preset');

/** Packages that come as ES modules only and so need the same translation as the app's own code. */
const [translated, ...others] = preset.transformIgnorePatterns;

const app = {
  preset: 'jest-expo/android',
  roots: ['<rootDir>/src'],
  setupFiles: ['<rootDir>/scripts/jestSettings.js'],
  setupFilesAfterEnv: ['<rootDir>/scripts/jestPatience.js'],
  moduleNameMapper: { '^base64-js$': '<rootDir>/node_modules/base64-js' },
  transformIgnorePatterns: [translated.replace('(?!(', '(?!(@noble|immer|react-redux|'), ...others],
};

/** Plain Node.js, without a phone's stand-ins. */
const backend = {
  displayName: 'Back end',
  testEnvironment: 'node',
  roots: ['<rootDir>/backend'],
  transformIgnorePatterns: ['/node_modules/(?!@noble)'],
};

module.exports = {
  projects: [app, backend],
  // On a busy machine the first drawing of a screen takes its time.
  testTimeout: 60_000,
};
