// The Android project that the app configuration generates: what can be checked without an Android SDK.
import assert from 'node:assert/strict';
import { copyFileSync, mkdtempSync, readdirSync, readFileSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { after, before, test } from 'node:test';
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

test('it may ask for what the work in a centre needs', () => {
  const manifest = read('app/src/main/AndroidManifest.xml');
  for (const permission of ['INTERNET', 'ACCESS_FINE_LOCATION', 'RECORD_AUDIO']) {
    assert.ok(manifest.includes(`<uses-permission android:name="android.permission.${permission}"`), permission);
  }
});

test('the databases are encrypted', () => {
  assert.match(read('gradle.properties'), /^expo\.sqlite\.useSQLCipher=true$/m);
});
