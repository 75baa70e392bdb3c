// The Android project that the app configuration generates: what can be checked without an Android SDK.
import assert from 'node:assert/strict';
import { copyFileSync, existsSync, mkdtempSync, readdirSync, readFileSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { after, before, test } from 'node:test';
import { tsImport } from 'tsx/esm/api';
import { run, tools } from './tools.mjs';

const project = mkdtempSync(join(tmpdir(), 'velora-native-'));
const read = file => readFileSync(join(project, 'android', file), 'utf8');

before(async () => {
  // The generator writes beside the configuration, so it works in a folder of its own that looks like this one.
  const left = ['.git', '.expo', 'android', 'dist', 'package.json'];
  for (const name of readdirSync('.').filter(name => !left.includes(name))) symlinkSync(resolve(name), join(project, name));
  copyFileSync('package.json', join(project, 'package.json'));
  const { code, output } = await run([resolve(tools.expo), 'prebuild', '-p', 'android', '--no-install', project]);
  assert.equal(code, 0, output);
});
after(() => rmSync(project, { recursive: true, force: true }));

test('it is an update of the app that workers have', () => {
  assert.match(read('app/build.gradle'), /applicationId 'com\.veloratracker'/);
});

test('the sign-in page finds its way back to the app', () => {
  const filters = read('app/src/main/AndroidManifest.xml').match(/<intent-filter[\s\S]*?<\/intent-filter>/g);
  assert.ok(filters.some(one => one.includes('category.BROWSABLE') && one.includes('android:scheme="com.veloratracker"')));
});

test('it may ask for what the work in a centre needs, and for no more', () => {
  const asked = read('app/src/main/AndroidManifest.xml')
    .match(/<uses-permission [^>]*>/g)
    .filter(line => !line.includes('tools:node="remove"'))
    .map(line => /android\.permission\.(\w+)/.exec(line)[1]);
  assert.deepEqual(asked.sort(), [
    'ACCESS_COARSE_LOCATION',
    'ACCESS_FINE_LOCATION',
    'CAMERA',
    'INTERNET',
    'RECORD_AUDIO',
    'VIBRATE',
    'WRITE_EXTERNAL_STORAGE', // the camera of phones before Android 10
  ]);
});

test('plain HTTP, for the local back end, is for development builds alone', () => {
  assert.match(read('app/src/debug/AndroidManifest.xml'), /usesCleartextTraffic="true"/);
  assert.doesNotMatch(read('app/src/main/AndroidManifest.xml'), /usesCleartextTraffic|networkSecurityConfig/);
});

test('the databases are encrypted', () => {
  assert.match(read('gradle.properties'), /^expo\.sqlite\.useSQLCipher=true$/m);
});

test('every face that a text may have, and that of the icons, lies where the phone looks for it', async () => {
  const { FONT_FAMILY } = await tsImport('../src/ui/tokens.ts', import.meta.url);
  const faces = readdirSync(join(project, 'android/app/src/main/assets/fonts'));
  for (const face of [...Object.values(FONT_FAMILY), 'material-community']) assert.ok(faces.includes(`${face}.ttf`), face);
});

test("the app's own modules come with their sources", () => {
  for (const folder of readdirSync('modules')) {
    const { modules } = JSON.parse(readFileSync(`modules/${folder}/expo-module.config.json`, 'utf8')).android;
    for (const name of modules) {
      assert.ok(existsSync(`modules/${folder}/android/src/main/java/${name.replaceAll('.', '/')}.kt`), name);
    }
  }
});
