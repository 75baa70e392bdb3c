// The Android project that the app configuration generates: what can be checked without an Android SDK.
import assert from 'node:assert/strict';
import { copyFileSync, existsSync, mkdtempSync, readdirSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { after, before, test } from 'node:test';
import { tsImport } from 'tsx/esm/api';
import { buildConfig, makeNativeProject } from './nativeProject.mjs';
import { run, tools } from './tools.mjs';

const project = mkdtempSync(join(tmpdir(), 'velora-native-'));
const inProject = file => join(project, file);
const read = file => readFileSync(join(project, 'android', file), 'utf8');

before(async () => {
  // The generator writes beside the configuration, so it works in a folder of its own that looks like this one.
  const left = ['.git', '.expo', '.env.local', 'android', 'dist', 'package.json'];
  for (const name of readdirSync('.').filter(name => !left.includes(name))) symlinkSync(resolve(name), join(project, name));
  copyFileSync('package.json', inProject('package.json'));
  // From here on `.env.local` has the word, as in a build that Android Studio starts.
  delete process.env.VELORA_SETTINGS;
  await makeNativeProject(project);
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

/** What Gradle has done for the program of a release, up to where the settings are read. */
const buildRelease = () => {
  const output = inProject('android/app/build/generated/assets/react/release/index.android.bundle');
  const form = ['--platform', 'android', '--dev', 'false', '--entry-file', 'missing.ts', '--bundle-output', output];
  return run([resolve(tools.expo), 'export:embed', ...form], { cwd: project });
};

test("a release refuses the development settings; with a deployment's the project is made anew and carries them", async () => {
  assert.match((await buildRelease()).output, /can't be built with settings\/development\.json.*\.env\.local: VELORA_SETTINGS=/);

  const settings = JSON.parse(readFileSync('settings/development.json', 'utf8'));
  settings.hosts.mainApi = 'https://programme.example';
  settings.googleServicesFile = inProject('push.json');
  writeFileSync(settings.googleServicesFile, '{"project_info":{}}');
  writeFileSync(inProject('deployment.json'), JSON.stringify(settings));
  writeFileSync(inProject('.env.local'), `VELORA_SETTINGS=${inProject('deployment.json')}\n`);
  assert.doesNotMatch((await buildRelease()).output, /development\.json/);
  assert.equal((await buildConfig(project)).extra.settings.hosts.mainApi, 'https://programme.example');

  await makeNativeProject(project);
  assert.equal(read('app/google-services.json'), '{"project_info":{}}');
  // What a build has left there is of use to the next.
  writeFileSync(inProject('android/built'), '');
  await makeNativeProject(project);
  assert.ok(existsSync(inProject('android/built')));
});
