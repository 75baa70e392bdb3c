import type { BrowserContext, Page } from '@playwright/test';
import type { Backend } from './backend';
import { openInsides } from './insides';

const SECRETS = {
  'an Aadhaar number': /(?<![\w.-])\d{4} ?\d{4} ?\d{4}(?![\w-])/,
  'a token': /\beyJ[\w-]+\.[\w-]+\./,
  'a face vector': /(-?\d+(\.\d+)?, ?){30}/,
};

/** The samples' beneficiaries, by their ids and family names. */
const BENEFICIARY = /(?<![\w.-])[789]00\d\d(?!\w)|Yadav|Maurya|Verma|Nishad|Prajapati|Kushwaha|Pasi\b/;

function matchesIn(texts: Record<string, string>, patterns: Record<string, RegExp>): string[] {
  return Object.entries(texts).flatMap(([place, text]) =>
    Object.entries(patterns).flatMap(([what, pattern]) => {
      const at = text.search(pattern);
      return at < 0 ? [] : [`${what} in ${place}: ${text.slice(Math.max(0, at - 60), at + 60)}`];
    }),
  );
}

/** The events of this run of the app, its last crash report, and the steps that a crash at this moment would report. */
const reportsOf = (page: Page) =>
  page.evaluate(async () => {
    const { app } = window as any;
    if (!app?.('loggedEvents')) return [];
    const last = await app('lastCrashReport')();
    await app('reportCrash')('');
    const { breadcrumbs } = await app('lastCrashReport')();
    return [app('loggedEvents')().map(({ name, params }: any) => [name, params]), last?.error, breadcrumbs];
  });

/** The app keeps only its latest events and steps, and none over a restart: each is passed on as it is made. */
function passOnReports() {
  const inside = window as any;
  inside.onModule = (module: any) => {
    const { exports } = module;
    if (Object.hasOwn(exports ?? {}, 'loggedEvents')) {
      const { logEvent, loggedEvents } = exports;
      const passOn = (...given: unknown[]) => {
        logEvent(...given);
        const { name, params } = loggedEvents().at(-1);
        void inside.noteReport(JSON.stringify([name, params]));
      };
      module.exports = { ...exports, logEvent: passOn };
    }
    // What it lets through is what a crash report says of a step or an error.
    if (Object.hasOwn(exports ?? {}, 'recordWithoutSecrets')) {
      const { withoutSecrets } = exports;
      const passOn = (text: string) => {
        void inside.noteReport(withoutSecrets(text));
        return withoutSecrets(text);
      };
      module.exports = { ...exports, withoutSecrets: passOn };
    }
  };
}

/** Listens from now on. What it gives names each secret that stands in the console, an event or a crash report. */
export async function watchForSecrets(context: BrowserContext, backend: Backend) {
  const printed: string[] = [];
  context.on('console', message => printed.push(message.text()));
  const reported: string[] = [];
  await context.exposeFunction('noteReport', (text: string) => void reported.push(text));
  await context.addInitScript(passOnReports);
  await openInsides(context);

  return async (): Promise<string[]> => {
    const otps = (await backend.log('sms')).flatMap(({ body }) => /\d{4,}/.exec(body.text) ?? []);
    // A page that is just being left has nothing to tell.
    const reports = await Promise.all(context.pages().map(page => reportsOf(page).catch(() => [])));
    return matchesIn(
      { 'the console': printed.join('\n'), 'an event or crash report': [...reported, JSON.stringify(reports)].join('\n') },
      { ...SECRETS, ...(otps.length > 0 && { 'an OTP': new RegExp(`(?<![\\w:.-])(${otps.join('|')})(?![\\w:-])`) }) },
    );
  };
}

/** What a phone without a user may hold: the languages, and the centre that it was last used for. */
const KEPT_TABLES = ['vl_translation', 'vl_awc_awc_user', 'sqlite_sequence'];

/**
 * What is left of beneficiaries or the session in the two stores, the key-value store, the worker's databases and the
 * files. Rows may be sealed, so every row counts. A supervisor's stored visits are kept on purpose.
 */
export async function leftOnPhone(page: Page): Promise<string[]> {
  const { texts, rows, files } = await page.evaluate(async kept => {
    const { app } = window as any;
    // The sign-in page is there before all is gone.
    await app('signOutFinished')();
    const rows: string[] = [];
    for (const database of [app('dbase'), app('cache', 'replaceList')]) {
      await database.transaction(async ({ all }: any) => {
        for (const { name } of await all("SELECT name FROM sqlite_master WHERE type = 'table'")) {
          const [first] = kept.includes(name) ? [] : await all(`SELECT * FROM "${name}" LIMIT 1`);
          if (first) rows.push(`a row in ${name}: ${JSON.stringify(first).slice(0, 120)}`);
        }
      });
    }
    const opened = (text: string) => {
      try {
        return `${text} ${app('decrypt', 'ssnewdecrypt')(text)}`;
      } catch {
        return text;
      }
    };
    const entries: [string, string][] = await app('keyValueStore').entriesOf('');
    const texts: Record<string, string> = {
      'the central state': JSON.stringify(app('appStore').getState()),
      'the context store': JSON.stringify(app('contextState')()),
      "the features' own values": JSON.stringify(app('sessionValues')()),
      "the browser's storage": JSON.stringify([{ ...localStorage }, { ...sessionStorage }]),
      ...Object.fromEntries(entries.map(([key, value]) => [`the entry ${key}`, opened(value)])),
    };
    // Asking for a file makes the browser's store of files, if there is none yet.
    await app('fileExists')('');
    const files = await new Promise<IDBValidKey[]>(resolve => {
      const opening = indexedDB.open('files');
      opening.onsuccess = () => {
        const asking = opening.result.transaction('files').objectStore('files').getAllKeys();
        asking.onsuccess = () => resolve(asking.result);
      };
    });
    return { texts, rows, files };
  }, KEPT_TABLES);
  return [...matchesIn(texts, { ...SECRETS, 'a beneficiary': BENEFICIARY }), ...rows, ...files.map(path => `the file ${path}`)];
}
