// npm run bench [-- NAME ...]: what the app's own code costs, beside a floor measured in the same run.
// A name is "start", "slowMorning", or that of a file in lines/.
import { spawn } from 'node:child_process';
import { createHash } from 'node:crypto';
import { once } from 'node:events';
import { cpSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { createServer } from 'node:net';
import { tmpdir } from 'node:os';
import { join, parse } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { findBrowser } from '../scripts/browser.mjs';
import { installPackages, main, run, tools } from '../scripts/tools.mjs';

// Unlike the export, the dev server uses the React Compiler only when it is asked to.
const PAGE = 'platform=web&dev=false&minify=true&lazy=true&transform.reactCompiler=true';
const LINES = readdirSync('bench/lines');
const NAMES = [...LINES.map(file => parse(file).name), 'start', 'slowMorning'];

async function freePort() {
  const probe = createServer().listen(0);
  await once(probe, 'listening');
  const { port } = probe.address();
  await once(probe.close(), 'close');
  return port;
}

/** The dev server bundles any file of the project, as for a release. */
async function startBundler(port) {
  const server = spawn(process.execPath, [tools.expo, 'start', '--port', String(port)], { stdio: 'ignore' });
  const origin = `http://localhost:${port}`;
  while (!(await fetch(origin).catch(() => undefined))) {
    if (server.exitCode !== null) throw new Error('The dev server did not start.');
    await wait(300);
  }
  return { origin, stop: () => server.kill() };
}

/** One file of lines, inside the app's own engine and on a phone that holds nothing yet. */
async function measureLines(browser, bundler, file) {
  const page = await browser.newPage({ viewport: { width: 360, height: 740 } });
  const chromium = await page.context().newCDPSession(page);
  await page.exposeFunction('slowProcessor', rate => chromium.send('Emulation.setCPUThrottlingRate', { rate }));
  const html = `<!doctype html><body style="margin: 0"><script src="/bench/page.bundle?${PAGE}"></script>`;
  await page.route(`${bundler.origin}/bench`, route => route.fulfill({ contentType: 'text/html', body: html }));
  // The first bundle is built while the page waits.
  await page.goto(`${bundler.origin}/bench`, { timeout: 300_000 });
  const figures = await page.evaluate(name => globalThis.measure(name), file);
  await page.close();
  return figures;
}

/** The exported app's frame around an app that only says "Ready". */
async function exportEmptyApp(app, empty, bundler) {
  const program = await fetch(`${bundler.origin}/bench/emptyApp.bundle?${PAGE}`);
  cpSync(join(app, 'index.html'), join(empty, 'index.html'), { recursive: true });
  // Named after its content, as the app's program is: the browser keeps both alike from one start to the next.
  const code = await program.text();
  const name = `empty-${createHash('md5').update(code).digest('hex')}.js`;
  writeFileSync(join(empty, name), code);
  const page = readFileSync(join(app, 'index.html'), 'utf8');
  writeFileSync(join(empty, 'index.html'), page.replace(/<script src="[^"]+"/, `<script src="/${name}"`));
}

/** From opening the app to the first home that can be used, for a worker who is signed in. */
async function measureStart(browser, app, empty, { signIn, workerTabs }, compare) {
  const [home, frame] = [await browser.newPage(), await browser.newPage()];
  await home.goto(app.origin);
  await signIn(home, '9000000001');
  await workerTabs(home).waitFor();
  await home.waitForTimeout(3000);
  await frame.goto(empty.origin);
  return compare(
    'start to the first usable home',
    () => Promise.all([home.reload({ waitUntil: 'commit' }), workerTabs(home).waitFor()]),
    'an empty app of the same frame',
    () => Promise.all([frame.reload({ waitUntil: 'commit' }), frame.getByText('Ready').waitFor()]),
    9,
    2000,
  );
}

const ANSWER_MS = 1000;

/** From the app's return in the morning to the tracker's offer to open the centre, when every answer takes its time. */
async function measureSlowMorning(browser, app, { signIn }, { backendAt, slowDown, alone }) {
  const context = await browser.newContext({
    timezoneId: 'Asia/Kolkata',
    permissions: ['geolocation'],
    geolocation: { latitude: 22.8352, longitude: 74.2551 },
  });
  const morning = day => `2026-07-${day}T10:00:00+05:30`;
  const backend = backendAt(app.origin);
  await backend.state({ now: morning(13) });
  await context.clock.install({ time: morning(13) });
  const page = await context.newPage();
  await page.goto(app.origin);
  await signIn(page, '9000000002');
  const open = page.getByRole('button', { name: 'Open', exact: true });
  await open.waitFor();
  await slowDown(page, ANSWER_MS);

  let day = 13;
  const nextMorning = {
    async prepare() {
      // The lists of the morning before have come.
      await page.waitForTimeout(8 * ANSWER_MS);
      await backend.state({ now: morning(++day) });
      await context.clock.setSystemTime(morning(day));
      return async () => {
        await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
        await open.waitFor({ state: 'hidden' });
        await open.waitFor();
      };
    },
  };
  const figure = await alone('slow line: a morning until "Open"', nextMorning);
  await context.close();
  return { ...figure, floor: ANSWER_MS, floorIs: 'one answer' };
}

function print(figures) {
  const cells = [
    ['', 'ms', 'floor', 'times', 'the floor is'],
    ...figures.map(({ what, milliseconds, floor, floorIs }) => [
      what,
      milliseconds.toFixed(1),
      floor.toFixed(1),
      (milliseconds / floor).toFixed(1),
      floorIs,
    ]),
  ];
  const width = column => Math.max(...cells.map(row => row[column].length));
  for (const [what, ...row] of cells) {
    const numbers = row.slice(0, 3).map((cell, index) => cell.padStart(width(index + 1) + 2));
    console.log(what.padEnd(width(0)) + numbers.join('') + `  ${row[3]}`);
  }
}

await main(async () => {
  const asked = process.argv.length > 2 ? process.argv.slice(2) : NAMES;
  if (!asked.every(name => NAMES.includes(name))) throw new Error(`The measurements are: ${NAMES.join(', ')}.`);
  installPackages();
  const executablePath = await findBrowser();
  const require = createRequire(import.meta.url);
  require('tsx/cjs');
  const { chromium } = require('@playwright/test');
  const { startServer } = require('../e2e/support/backend.ts');
  const people = require('../e2e/support/index.ts');
  const { backendAt } = require('../e2e/support/backend.ts');
  const { slowDown } = require('../e2e/support/slowLine.ts');
  const { alone, compare } = require('./compare.ts');

  const [app, empty] = ['app', 'empty'].map(name => mkdtempSync(join(tmpdir(), `velora-bench-${name}-`)));
  const running = [];
  const keep = started => (running.push(started), started);
  try {
    console.log('Building ...');
    const bundler = keep(await startBundler(await freePort()));
    const browser = await chromium.launch({ executablePath });
    keep({ stop: () => browser.close() });

    console.log('Measuring ...\n');
    const figures = [];
    for (const file of LINES) {
      if (asked.includes(parse(file).name)) figures.push(...(await measureLines(browser, bundler, file)));
    }
    if (asked.includes('start') || asked.includes('slowMorning')) {
      const { code, output } = await run([tools.expo, 'export', '-p', 'web', '--output-dir', app]);
      if (code !== 0) throw new Error(output);
    }
    if (asked.includes('start')) {
      await exportEmptyApp(app, empty, bundler);
      const servers = [keep(await startServer(app)), keep(await startServer(empty))];
      figures.push(await measureStart(browser, ...servers, people, compare));
    }
    if (asked.includes('slowMorning')) {
      figures.push(await measureSlowMorning(browser, keep(await startServer(app)), people, { backendAt, slowDown, alone }));
    }
    print(figures);
  } finally {
    for (const { stop } of running) await stop();
    for (const folder of [app, empty]) rmSync(folder, { recursive: true, force: true });
  }
});
