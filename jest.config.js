const preset = require('jest-expo/android/jest-preset');

/** Packages that come as ES modules only and so need the same translation as the app's own code. */
const [translated, ...others] = preset.transformIgnorePatterns;

module.exports = {
  preset: 'jest-expo/android',
  roots: ['<rootDir>/src', '<rootDir>/backend'],
  setupFiles: ['<rootDir>/scripts/jestSettings.js'],
  moduleNameMapper: { '^base64-js$': '<rootDir>/node_modules/base64-js' },
  transformIgnorePatterns: [translated.replace('(?!(', '(?!(@noble|immer|'), ...others],
};
