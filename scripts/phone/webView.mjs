// Chromium in the place of the phone's web view, for the components that run in one.
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { chromium } from '@playwright/test';

/** What Android's web view gives a page, and what it refuses one that comes from a file. */
function webView({ props, answers }) {
  globalThis.fetch = () => Promise.reject(new TypeError('Failed to fetch'));
  globalThis.calls = {};
  globalThis.ReactNativeWebView = {
    injectedObjectJson: () => JSON.stringify({ EXPO_DOM_HOST_OS: 'android', initialProps: { names: Object.keys(answers), props } }),
    postMessage(text) {
      const { uid, actionId, args } = JSON.parse(text).data ?? {};
      if (!actionId) return;
      globalThis.calls[actionId] = args;
      const detail = { type: '$$native_action_result', data: { uid, actionId, result: answers[actionId] } };
      setTimeout(() => globalThis.dispatchEvent(new CustomEvent('$$dom_event', { detail })));
    },
  };
}

/**
 * Opens, without a network, the page whose program holds a word: the pages have no names, only hashes. `answers` names
 * the functions that the component is given, with what each gives back; `calls` in the page has their latest arguments.
 */
export async function openPage(test, { holding, props, answers, script }) {
  const pages = join(process.env.ANDROID_ASSETS, 'www.bundle');
  const read = file => readFileSync(join(pages, file), 'utf8');
  const file = readdirSync(pages).find(name => name.endsWith('.html') && read(/<script src="(.*?)"/.exec(read(name))[1]).includes(holding));

  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH, args: ['--allow-file-access-from-files'] });
  test.after(() => browser.close());
  const page = await browser.newPage({ offline: true });
  await page.addInitScript(webView, { props, answers });
  if (script) await page.addInitScript(script);
  await page.goto(pathToFileURL(join(pages, file)).href);
  return page;
}
