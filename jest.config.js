module.exports = {
  preset: 'jest-expo/android',
  roots: ['<rootDir>/src', '<rootDir>/backend'],
  moduleNameMapper: { '^base64-js$': '<rootDir>/node_modules/base64-js' },
};
