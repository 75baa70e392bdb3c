// The Android program as it ships, on a phone of Node.js (see phone/).
import assert from 'node:assert/strict';
import { spawnSync } from 'node:child_process';
import { readdirSync, readFileSync } from 'node:fs';
import { createServer } from 'node:http';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import { after, afterEach, before, test } from 'node:test';
import { tsImport } from 'tsx/esm/api';
import { SECOND } from './phone/line.mjs';
import { newStorage, startApp } from './phone/phone.mjs';

// The app rests at night. Whenever this runs, phone and servers stand where it is ten in the morning.
const hoursAhead = ((((34 - new Date().getUTCHours()) % 24) + 12) % 24) - 12;
process.env.TZ = `Etc/GMT${hoursAhead > 0 ? '-' : '+'}${Math.abs(hoursAhead)}`;

const folder = process.env.ANDROID_ASSETS;
const file = join(folder, 'index.android.bundle');
const program = readFileSync(file, 'utf8');
const server = createServer();
/** What the server says in place of the back end: each once, to the next request for its path. */
const answers = [];
let config;

before(async () => {
  await new Promise(resolve => server.listen(0, resolve));
  const origin = `http://localhost:${server.address().port}`;
  const { createBackend } = await tsImport('../backend/index.ts', import.meta.url);
  const backend = await createBackend({ origin });
  server.on('request', (request, response) => {
    const answer = answers.find(({ path }) => request.url.includes(path));
    if (answer) answers.splice(answers.indexOf(answer), 1);
    const serve = () => backend.handle(request, response, () => response.writeHead(404).end());
    if (answer) answer.give(response, serve);
    else serve();
  });

  const { exp } = createRequire(import.meta.url)('expo/config').getConfig(process.cwd());
  config = JSON.parse(JSON.stringify(exp).replaceAll(exp.extra.settings.hosts.mainApi, origin));
});
after(() => {
  server.close();
  server.closeAllConnections();
});

/** The sign-in page in the phone's browser, which keeps its cookies, filled in by a worker or an officer. */
const signInPage = (username, cookies) => async address => {
  let form;
  for (let next = address; ;) {
    if (next.startsWith(config.scheme)) return next;
    const cookie = Object.entries(cookies)
      .map(pair => pair.join('='))
      .join('; ');
    const reply = await fetch(next, { redirect: 'manual', method: form ? 'POST' : 'GET', body: form, headers: { cookie } });
    for (const line of reply.headers.getSetCookie()) Object.assign(cookies, { [line.split('=')[0]]: /=([^;]*)/.exec(line)[1] });
    const location = reply.headers.get('location');
    form = location ? undefined : new URLSearchParams({ username, password: '1234' });
    if (location) next = URL.canParse(location) ? location : new URL(location, next).href;
  }
};

const WORKER = { number: '9000000001', tile: 'Anganwadi Worker', name: 'Sunita Devi' };
const SUPERVISOR = { number: '9000000004', tile: 'Supervisor • CDPO • DPO', name: 'Anita Sharma' };

/** The back end's own answer, which begins later than some of the phone's clients wait. */
const late = (_, serve) => setTimeout(serve, 12 * SECOND);

const message = (identifier, screen) => ({
  actionIdentifier: 'default',
  notification: { date: 1, request: { identifier, trigger: { type: 'push' }, content: { data: { screen } } } },
});

const phones = [];
afterEach(() => phones.splice(0).forEach(phone => phone.end()));

async function start(storage, { number } = WORKER) {
  const phone = await startApp({ program, config, storage, browse: signInPage(number, storage.cookies) });
  phones.push(phone);
  return phone;
}

async function signIn(phone, { tile, name } = WORKER) {
  await phone.shows(tile);
  phone.press(tile);
  await phone.shows('LOGIN');
  phone.press('LOGIN');
  await phone.shows(name);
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
  assert.deepEqual(
    unknown.filter(name => ofBrowsers.includes(name)),
    [],
  );
});

test('the PDF reader and the face reader are no part of the program: each is loaded with its own page', () => {
  const pages = join(folder, 'www.bundle');
  const ofPages = readdirSync(pages, { recursive: true }).filter(name => name.endsWith('.js'));
  for (const word of ['PDFDocumentLoadingTask', 'tfjsflags']) {
    assert.ok(
      ofPages.some(name => readFileSync(join(pages, name)).includes(word)),
      `${word} tells a reader`,
    );
    assert.ok(!program.includes(word), word);
  }
});

test('a worker signs in on a phone, is still signed in after a restart, and goes back home; a phone that lost its key starts afresh', async () => {
  const storage = newStorage();
  const first = await start(storage);
  await signIn(first);
  first.end();

  const second = await start(storage);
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
  const third = await start(storage);
  await signIn(third);
  third.end();

  for (const phone of [first, second, third]) assert.deepEqual(phone.errors, []);
});

test('a supervisor logs out without a network, and the next who presses LOGIN is not taken for her', async () => {
  const storage = newStorage();
  const hers = await start(storage, SUPERVISOR);
  await signIn(hers, SUPERVISOR);
  hers.press('Menu');
  await hers.shows('Logout');
  hers.isOnline = false;
  hers.press('Logout');
  await hers.shows('Are you sure you want to logout');
  hers.press('Yes');
  await hers.shows(WORKER.tile);
  hers.end();

  const next = await start(storage);
  await signIn(next);
  assert.deepEqual([...hers.errors, ...next.errors], []);
});

test('a guide is kept only when all of it has come, and is waited for', async () => {
  const phone = await start(newStorage(), SUPERVISOR);
  await signIn(phone, SUPERVISOR);
  phone.press('ECCE Learning Activities');
  await phone.shows('Detailed Activity Guide');

  const path = '.pdf';
  answers.push(
    { path, give: response => response.writeHead(200, { 'Content-Type': 'text/html' }).end('<h1>Sign in to this network</h1>') },
    { path, give: response => response.writeHead(200, { 'Content-Length': 1000 }).write('%PDF-1.4', () => response.destroy()) },
    { path, give: late },
  );
  for (const outcome of ['Failed to download file', 'Something went wrong', 'Download Completed', 'Opening PDF...']) {
    phone.press('View');
    await phone.shows(outcome);
  }
  phone.end();
  assert.deepEqual(phone.errors, []);
});

test("the day's voice-over is waited for, and lies on the phone at a second opening", async () => {
  const phone = await start(newStorage());
  await signIn(phone);
  const path = 'voiceover';
  answers.push({ path, give: late }, { path, give: response => response.writeHead(500).end() });
  for (const opening of ['first', 'second']) {
    phone.pressMessage(message(opening, 'EccsLearningVoiceOver'));
    await phone.shows('0:00/ 0:07');
    phone.pressBack();
    await phone.shows('Namaskar');
  }
  answers.length = 0;
  phone.end();
  assert.deepEqual(phone.errors, []);
});

test('a message that started the app opens once, though Android tells it at every start; a crash while drawing is noted', async () => {
  const storage = newStorage();
  const before = await start(storage);
  await signIn(before);
  before.end();

  storage.startedBy = message('first', 'KnowMore');
  const first = await start(storage);
  await first.shows('Adolescent girls');
  first.end();

  const second = await start(storage);
  await second.shows('Namaskar');
  second.pressMessage(message('second', 'AWHProfileScreen'));
  await second.shows('AWH Profile');
  assert.deepEqual([...before.errors, ...first.errors, ...second.errors], []);

  // Nothing else has been opened: back leads to the tabs.
  second.pressBack();
  second.breakAt('View Profile');
  second.press('MORE');
  await second.crashes();
  const { database } = storage.files['/data/app/files/SQLite/keyValueStore.db'];
  const [{ values }] = database.exec("SELECT value FROM entries WHERE key = 'lastCrashReport'");
  assert.match(JSON.parse(values[0][0]).error, /"View Profile" can't be drawn/);
  second.end();
});
