const { readdirSync } = require('node:fs');
const { defineConfig } = require('eslint/config');
const expo = require('eslint-config-expo/flat');

/** The house, from the ground up: a room may import from the rooms before it, never from those after it. */
const floors = ['platform', 'core', 'storage', 'ui'];
const rooms = readdirSync('src', { withFileTypes: true })
  .filter(entry => entry.isDirectory() && entry.name !== 'assets')
  .map(entry => entry.name);
const features = rooms.filter(room => !floors.includes(room) && room !== 'shell');

const allowed = {
  platform: [],
  core: ['platform'],
  storage: ['core', 'platform'],
  ui: ['core', 'platform'],
  shell: [...floors],
  ...Object.fromEntries(features.map(feature => [feature, floors])),
};

const zones = rooms.flatMap(room =>
  rooms
    .filter(other => other !== room && !allowed[room].includes(other))
    .map(other => ({
      target: `./src/${room}`,
      from: `./src/${other}`,
      // What a feature offers to others stands in its index.ts.
      except: features.includes(other) && features.concat('shell').includes(room) ? ['./index.ts'] : [],
      message: `${room} may not import from ${other} here.`,
    })),
);

module.exports = defineConfig([
  { ignores: ['dist/', 'android/', '.expo/', 'node_modules/'] },
  expo,
  {
    rules: {
      'import/no-restricted-paths': [
        'error',
        {
          zones: [
            ...zones,
            { target: './e2e', from: './src', message: 'A journey knows only what a person sees.' },
            {
              target: './e2e',
              from: './backend',
              except: ['./dev/protocol.ts'],
              message: 'A journey knows only the switches of the back end.',
            },
            {
              target: './backend',
              from: './src',
              except: [
                './core/settings.ts',
                './core/endpoints.ts',
                './core/endpoints.json',
                './core/envelope.ts',
                './core/constants/growthRange.json',
                './home_visits/builtInContent.json',
              ],
              message: 'The local back end shares only settings, endpoint table, envelope and built-in content with the app.',
            },
            { target: './src', from: './backend', message: 'The back end is never part of the app.' },
          ],
        },
      ],
      'no-restricted-imports': [
        'error',
        { name: '@react-navigation/native', importNames: ['useNavigation'], message: 'Take it from core/navigation.' },
      ],
      'react/display-name': 'off',
      // TypeScript knows this better, and in half the time.
      'import/namespace': 'off',
    },
  },
  {
    files: ['src/**'],
    plugins: {
      house: {
        rules: {
          'no-clock-while-drawing': require('./scripts/noClockWhileDrawing'),
          'no-move-after-wait': require('./scripts/noMoveAfterWait'),
          'no-lost-entry': require('./scripts/noLostEntry'),
        },
      },
    },
    rules: {
      'house/no-clock-while-drawing': 'error',
      'house/no-move-after-wait': 'error',
      'house/no-lost-entry': 'error',
      // What a browser forgives and a phone doesn't.
      'no-restricted-syntax': [
        'error',
        {
          selector: "Property[key.name='elevation']",
          message: 'A phone draws a raised view over all that comes after it. A boxShadow looks the same and stays in order.',
        },
        {
          selector: 'Property[key.name=/^font(Weight|Style)$/]',
          message: 'A phone would look for another file of the face and find none. Name the face that has this look.',
        },
        {
          selector: "TemplateLiteral > BinaryExpression[operator='/'][left.value=100]",
          message: 'On a phone the last column may fall into the next row. Use columnWidth.',
        },
        {
          selector: "JSXOpeningElement[name.name=/^Touchable/] > JSXAttribute[name.name='role']",
          message: 'On a phone a touchable drops its role. Use accessibilityRole.',
        },
        {
          selector:
            "JSXOpeningElement[name.name='Pressable'] > JSXAttribute[name.name='role'][value.value=/^(radio|checkbox|switch|combobox)$/]",
          message: 'What is chosen while the entries are sent would be lost. An EntryPress rests meanwhile.',
        },
        {
          selector: "CallExpression > ObjectExpression > Property[key.name='way'][value.type='ObjectExpression']",
          message: 'What a second save means is said by a word of core/request/ways.ts.',
        },
      ],
    },
  },
  // Configuration files, lazily loaded screens and doubles in tests use require.
  {
    files: ['**/*.js', '**/feature.ts', 'index.ts', '**/*.test.{ts,tsx}'],
    rules: { '@typescript-eslint/no-require-imports': 'off' },
  },
  // A fixture of a journey hands its value to a function called `use`, and names what it needs by destructuring.
  { files: ['e2e/**'], rules: { 'react-hooks/rules-of-hooks': 'off', 'no-empty-pattern': 'off' } },
]);
