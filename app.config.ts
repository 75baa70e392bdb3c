import 'tsx/cjs'; // lets this file import the project's own TypeScript
import { readFileSync } from 'node:fs';
import type { ExpoConfig } from 'expo/config';
import { checkSettings } from './src/core/settings';

/** A deployment names its own settings file; without one the app talks to the local back end. */
const settingsFile = process.env.VELORA_SETTINGS ?? './settings/development.json';
const settings = checkSettings(JSON.parse(readFileSync(settingsFile, 'utf8')));

const config: ExpoConfig = {
  name: 'Velora Zovorad',
  slug: 'veloratracker',
  version: '7.1.0',
  orientation: 'portrait',
  userInterfaceStyle: 'light',
  platforms: ['android', 'web'],
  scheme: 'com.veloratracker',
  android: {
    package: 'com.veloratracker',
    versionCode: 71000,
    permissions: ['CAMERA', 'RECORD_AUDIO', 'ACCESS_FINE_LOCATION'],
    softwareKeyboardLayoutMode: 'pan',
    googleServicesFile: settings.googleServicesFile,
  },
  web: { bundler: 'metro', output: 'single', name: 'Velora Zovorad' },
  plugins: [
    'expo-secure-store',
    ['expo-sqlite', { useSQLCipher: true }],
    'expo-asset',
    'expo-font',
    'expo-web-browser',
    ['expo-notifications', { color: '#D85C54', defaultChannel: 'messages' }],
  ],
  experiments: { reactCompiler: true },
  extra: { settings },
};

export default config;
