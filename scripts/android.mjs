// npm run android: builds the app and starts it on the connected phone or emulator, with the local back end behind it.
import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { homedir } from 'node:os';
import { join } from 'node:path';
import { makeNativeProject } from './nativeProject.mjs';
import { installPackages, main, tools } from './tools.mjs';

const usualPlaces = [
  process.env.ANDROID_HOME,
  process.env.ANDROID_SDK_ROOT,
  join(homedir(), 'Android/Sdk'),
  join(homedir(), 'Library/Android/sdk'),
  join(process.env.LOCALAPPDATA ?? homedir(), 'Android/Sdk'),
];

await main(async () => {
  const sdk = usualPlaces.find(place => place && existsSync(join(place, 'platform-tools')));
  if (!sdk) {
    throw new Error(
      'No Android SDK was found. Install Android Studio, or set ANDROID_HOME to the SDK, and try again.\n' +
        'Without one, "npm start" runs the same app in the browser.',
    );
  }
  installPackages();
  process.env.ANDROID_HOME = sdk;
  await makeNativeProject('.');
  return spawnSync(process.execPath, [tools.expo, 'run:android', ...process.argv.slice(2)], { stdio: 'inherit' }).status;
});
