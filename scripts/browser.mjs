import { execFileSync, spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { findOnPath, tools } from './tools.mjs';

/** Chromium without its own windows does a journey with half the work; to watch one, name a browser in CHROMIUM_PATH. */
const BROWSERS = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

const installed = () => process.env.CHROMIUM_PATH || BROWSERS.map(name => findOnPath(name)).find(Boolean);

/** Playwright's own browser, where one was fetched before. */
async function playwrightsOwn() {
  const { chromium } = await import('@playwright/test');
  return existsSync(chromium.executablePath()) ? chromium.executablePath() : undefined;
}

/** The browser for journeys: one that is there, else Debian's package, else the one that Playwright fetches. */
async function provideBrowser() {
  const present = installed() ?? (await playwrightsOwn());
  if (present) return present;

  console.log('Installing a browser ...');
  if (findOnPath('apt-get') && process.getuid?.() === 0) {
    const apt = (...args) => spawnSync('apt-get', ['-qq', ...args], { stdio: ['ignore', 'ignore', 'inherit'] });
    apt('update');
    for (const name of ['chromium-headless-shell', 'chromium']) {
      apt('install', '-y', '--no-install-recommends', name);
      if (installed()) return installed();
    }
  }
  execFileSync(process.execPath, [tools.playwright, 'install', 'chromium'], { stdio: 'inherit' });
  return playwrightsOwn();
}

let found;

/** Steps that run side by side share one installation. */
export const findBrowser = () => (found ??= provideBrowser());
