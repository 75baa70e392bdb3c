import 'tsx/cjs'; // lets this file import the project's own TypeScript
import { readFileSync } from 'node:fs';
import { resolve } from 'node:path';
import type { ExpoConfig } from 'expo/config';
import { withFaces } from './scripts/withFaces';
import { checkSettings } from './src/core/settings';

const DEVELOPMENT = 'settings/development.json';
/** A deployment names its own settings file; without one the app talks to the local back end. */
const settingsFile = process.env.VELORA_SETTINGS || DEVELOPMENT;

/** Only a release has its program built into the native project: a development build gets it from the running tools. */
const isRelease = process.argv.some(text => /(^|[\\/])android[\\/]app[\\/]build[\\/]/.test(text));
if (isRelease && resolve(settingsFile) === resolve(DEVELOPMENT)) {
  throw new Error(
    `A release can't be built with ${DEVELOPMENT}, which leads to the local back end. ` +
      'Name the settings of the deployment in the file .env.local: VELORA_SETTINGS=/path/to/deployment.json',
  );
}
const settings = checkSettings(JSON.parse(readFileSync(settingsFile, 'utf8')));

const image = (name: string) => `./src/assets/app/${name}.png`;
const ROSE = '#D85C54';
/** The ground of the first screen, so that nothing flashes before it. */
const GROUND = '#FEF2F2';

const config: ExpoConfig = {
  name: 'Velora Zovorad',
  slug: 'veloratracker',
  version: '7.1.0',
  orientation: 'portrait',
  userInterfaceStyle: 'light',
  icon: image('logo'),
  primaryColor: ROSE,
  backgroundColor: GROUND,
  platforms: ['android', 'web'],
  scheme: 'com.veloratracker',
  android: {
    package: 'com.veloratracker',
    versionCode: 71000,
    adaptiveIcon: {
      foregroundImage: image('symbol'),
      monochromeImage: image('silhouette'),
      backgroundColor: ROSE,
    },
    permissions: ['CAMERA', 'RECORD_AUDIO', 'ACCESS_FINE_LOCATION'],
    blockedPermissions: ['android.permission.SYSTEM_ALERT_WINDOW', 'android.permission.READ_EXTERNAL_STORAGE'],
    // The key of the databases never leaves the phone, so a copy of them would be of no use to anyone.
    allowBackup: false,
    softwareKeyboardLayoutMode: 'pan',
    googleServicesFile: settings.googleServicesFile,
  },
  web: { bundler: 'metro', output: 'single', name: 'Velora Zovorad', favicon: image('logo') },
  plugins: [
    'expo-secure-store',
    ['expo-sqlite', { useSQLCipher: true }],
    'expo-asset',
    'expo-font',
    'expo-web-browser',
    'expo-system-ui',
    ['expo-splash-screen', { image: image('logo'), imageWidth: 160, backgroundColor: GROUND }],
    ['expo-notifications', { icon: image('notification'), color: ROSE, defaultChannel: 'messages' }],
  ],
  experiments: { reactCompiler: true },
  extra: { settings },
};

export default withFaces(config);
