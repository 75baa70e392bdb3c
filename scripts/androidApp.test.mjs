// The Android program as it ships, on a phone of Node.js (see phone/).
import assert from 'node:assert/strict';
import { spawnSync } from 'node:child_process';
import { readdirSync, readFileSync } from 'node:fs';
import { createServer } from 'node:http';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import { after, before, test } from 'node:test';
import { tsImport } from 'tsx/esm/api';
import { newStorage, startApp } from './phone/phone.mjs';

const folder = process.env.ANDROID_ASSETS;
const file = join(folder, 'index.android.bundle');
const program = readFileSync(file, 'utf8');
const server = createServer();
let config;

before(async () => {
  await new Promise(resolve => server.listen(0, resolve));
  const origin = `http://localhost:${server.address().port}`;
  const { createBackend } = await tsImport('../backend/index.ts', import.meta.url);
  const backend = await createBackend({ origin });
  server.on('request', (request, response) => backend.handle(request, response, () => response.writeHead(404).end()));

  const { exp } = createRequire(import.meta.url)('expo/config').getConfig(process.cwd());
  config = JSON.parse(JSON.stringify(exp).replaceAll(exp.extra.settings.hosts.mainApi, origin));
});
after(() => {
  server.close();
  server.closeAllConnections();
});

/** The sign-in page in the phone's browser, filled in by a worker. */
async function signInPage(address) {
  const cookies = {};
  let form;
  for (let next = address; ; ) {
    if (next.startsWith(config.scheme)) return next;
    const cookie = Object.entries(cookies).map(pair => pair.join('=')).join('; ');
    const reply = await fetch(next, { redirect: 'manual', method: form ? 'POST' : 'GET', body: form, headers: { cookie } });
    for (const line of reply.headers.getSetCookie()) Object.assign(cookies, { [line.split('=')[0]]: /=([^;]*)/.exec(line)[1] });
    const location = reply.headers.get('location');
    form = location ? undefined : new URLSearchParams({ username: '9000000001', password: '1234' });
    if (location) next = URL.canParse(location) ? location : new URL(location, next).href;
  }
}

test("the phone's engine takes the program, which asks for nothing that only a browser has", () => {
  const compilers = { linux: 'linux64-bin/hermesc', darwin: 'osx-bin/hermesc', win32: 'win64-bin/hermesc.exe' };
  const compiler = `node_modules/hermes-compiler/hermesc/${compilers[process.platform]}`;
  const { status, stderr } = spawnSync(compiler, ['-emit-binary', '-out', join(folder, 'program.hbc'), file], {
    encoding: 'utf8',
    maxBuffer: 1e8,
  });
  assert.equal(status, 0, stderr.slice(-2000));
  const unknown = [...stderr.matchAll(/the variable "(\w+)" was not declared/g)].map(([, name]) => name);
  const ofBrowsers = ['window', 'document', 'navigator', 'location', 'history', 'localStorage', 'indexedDB'];
  assert.deepEqual(unknown.filter(name => ofBrowsers.includes(name)), []);
});

test('the PDF reader and the face reader are no part of the program: each is loaded with its own page', () => {
  const pages = join(folder, 'www.bundle');
  const ofPages = readdirSync(pages, { recursive: true }).filter(name => name.endsWith('.js'));
  for (const word of ['PDFDocumentLoadingTask', 'tfjsflags']) {
    assert.ok(ofPages.some(name => readFileSync(join(pages, name)).includes(word)), `${word} tells a reader`);
    assert.ok(!program.includes(word), word);
  }
});

test('a worker signs in on a phone, is still signed in after a restart, and goes back home; a phone that lost its key starts afresh', async () => {
  const storage = newStorage();
  const start = () => startApp({ program, config, storage, browse: signInPage });
  const signIn = async phone => {
    await phone.shows('Anganwadi Worker');
    phone.press('Anganwadi Worker');
    await phone.shows('LOGIN');
    phone.press('LOGIN');
    await phone.shows('Sunita Devi');
  };

  const first = await start();
  await signIn(first);
  first.end();

  const second = await start();
  await second.shows('Sunita Devi');
  assert.equal(second.splashIsShown, false);
  second.press('MORE');
  await second.shows('View Profile');
  second.press('View Profile');
  await second.shows('My Profile');
  second.pressBack();
  await second.shows('Namaskar');
  second.end();

  storage.secrets = {};
  const third = await start();
  await signIn(third);
  third.end();

  for (const phone of [first, second, third]) assert.deepEqual(phone.errors, []);
});
