// The page that the phone's web view loads for a face capture, opened as the phone does: from the app's own files.
import assert from 'node:assert/strict';
import { readdirSync, readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import { test } from 'node:test';
import { pathToFileURL } from 'node:url';
import { chromium } from '@playwright/test';
import 'tsx/cjs';

const require = createRequire(import.meta.url);
const { cameraScript } = require('../e2e/support/camera.ts');
const { portrait } = require('../backend/data/faces.ts');
const { isSameFace } = require('../src/identity/capture/vectors.ts');

const pages = join(process.env.ANDROID_ASSETS, 'www.bundle');
const read = file => readFileSync(join(pages, file), 'utf8');

/** The pages have no names, only hashes. */
const cameraPage = () =>
  readdirSync(pages).find(name => name.endsWith('.html') && read(/<script src="(.*?)"/.exec(read(name))[1]).includes('getUserMedia'));

/** What Android's web view gives a page, and what it refuses one that comes from a file. */
function webView(initialProps) {
  globalThis.fetch = () => Promise.reject(new TypeError('Failed to fetch'));
  globalThis.ReactNativeWebView = {
    injectedObjectJson: () => JSON.stringify({ EXPO_DOM_HOST_OS: 'android', initialProps }),
    postMessage(text) {
      const { data } = JSON.parse(text);
      if (data.actionId === 'onEnd') globalThis.result = data.args[0];
    },
  };
}

test("without a network the phone's camera page reads a face, and the sample people's face is that one", async t => {
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH, args: ['--allow-file-access-from-files'] });
  t.after(() => browser.close());
  const page = await browser.newPage({ offline: true });
  await page.addInitScript(webView, { names: ['onPrompt', 'onEnd'], props: { job: { type: 'photo' } } });
  await page.addInitScript(cameraScript('first'));
  await page.goto(pathToFileURL(join(pages, cameraPage())).href);

  const { type, photo, vector } = await (await page.waitForFunction('globalThis.result', null, { timeout: 180_000 })).jsonValue();
  assert.equal(type, 'photo');
  assert.match(photo, /^\/9j\//, 'a JPEG');
  assert.equal(vector.length, 1024);
  assert.deepEqual(['first', 'second'].map(name => isSameFace(vector, portrait(name).vector)), [true, false]);
});
