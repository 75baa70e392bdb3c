import { readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import type { Rule } from '../../backend/dev/protocol';
import { expect } from '.';
import type { Backend } from './backend';
import type { Phone } from './phone';
import type { Given, Save } from './roughRecords';
import { slowPhone } from './slowPhone';

/** A face's vector, and the supervisor's meeting of today. */
export const GIVEN = { face: readFileSync('backend/data/portraits/woman.json', 'utf8'), meeting: 3 };

/** The back end's word against a record itself. */
export const REFUSED = 422;

export const FAULTS: Omit<Rule, 'key'>[] = [
  { noAnswer: true },
  { loseAnswer: true },
  { httpStatus: 502 },
  { status_code: 500 },
  { delayMs: 800 },
];

/** Always the same numbers for the same seed, from 0 up to 1. */
export function chance(seed: number) {
  let state = seed * 7919;
  const next = () => (state = (state * 48271) % 2147483647) / 2147483647;
  const below = (end: number) => Math.floor(next() * end);
  return {
    next,
    below,
    pick: <T>(list: readonly T[]) => list[below(list.length)],
    shuffled: <T>(list: readonly T[]) =>
      list
        .map(one => ({ one, place: next() }))
        .sort((a, b) => a.place - b.place)
        .map(({ one }) => one),
  };
}

/** One request, as the phone saw it. */
export interface Trip {
  body: any;
  /** Set once the phone has had the time to note the outcome; 0 when no answer came, or a full phone couldn't note it. */
  status?: number;
}

/** Listens to the app's sealed posts over all its starts. What it gives tells those to an endpoint, in the order sent. */
export async function watchTrips(page: Page) {
  const trips = new Map<number, { url: string; sealed: string; status?: number }>();
  await page.exposeFunction('noteTrip', (id: number, news: any) => void trips.set(id, { ...trips.get(id), ...news }));
  await page.addInitScript(() => {
    const send = window.fetch;
    const inside = window as any;
    async function ended(id: number, status: number) {
      // By then the app has asked for its write, and a database works in the order asked for.
      await new Promise(later => setTimeout(later));
      const hasRoom = ({ all }: any) =>
        all('SELECT 1 FROM pragma_query_only, pragma_max_page_count WHERE query_only = 0 AND max_page_count >= 1000000');
      const databases = [inside.app('dbase'), inside.app('cache', 'replaceList')];
      const rooms = await Promise.all(databases.map(database => database.statement(hasRoom)));
      await inside.noteTrip(id, { status: rooms.every(room => room.length > 0) ? status : 0 });
    }
    window.fetch = async (url, request) => {
      const sealed = request?.body instanceof FormData && request.body.get('request_data');
      if (!sealed) return send(url, request);
      const id = Math.random();
      void inside.noteTrip(id, { url, sealed });
      let status = 0;
      try {
        const response = await send(url, request);
        const text = await response.text();
        status = response.status;
        return Object.assign(response, { text: async () => text });
      } finally {
        // An answer that nobody waits for any more isn't read.
        ended(id, request.signal?.aborted ? 0 : status).catch(() => undefined);
      }
    };
  });

  return async (key: string): Promise<Trip[]> => {
    const address = await page.evaluate(key => (window as any).app('Api')[key], key);
    return page.evaluate(
      trips => trips.map(({ sealed, status }) => ({ status, body: JSON.parse((window as any).app('decrypt', 'ssnewdecrypt')(sealed)) })),
      [...trips.values()].filter(({ url }) => url === address),
    );
  };
}

async function answerSignIn(signInPage: Page, mobileNumber: string) {
  await signInPage.getByLabel('Mobile number').fill(mobileNumber);
  await signInPage.getByLabel('MPIN').fill('1234');
  await signInPage.getByRole('button', { name: 'Sign in' }).click();
}

/** A phone on a rough day: what can go wrong with it, and a save in the middle of that. */
export function roughPhone({ next, below, pick }: ReturnType<typeof chance>, page: Page, backend: Backend, phone: Phone) {
  let writeMs = 0;
  const start = async () => {
    await page.goto('/');
    await page
      .getByTestId(/^route:/)
      .first()
      .waitFor({ state: 'attached', timeout: 60_000 });
  };
  const isSignedIn = () =>
    page.evaluate(async () => {
      const { app } = window as any;
      await app('signOutFinished')();
      return Boolean(await app('readSession')());
    });
  const wake = () => page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));

  /** Holds for the databases until the app is started anew. */
  const set = (...settings: string[]) =>
    page.evaluate(async settings => {
      const { app } = window as any;
      for (const database of [app('dbase'), app('cache', 'replaceList')]) {
        for (const setting of settings) await database.statement(({ all }: any) => all(`PRAGMA ${setting}`));
      }
    }, settings);
  /** Nothing more fits on the phone, or only what is small. */
  const fill = () => set(pick(['query_only = 1', 'max_page_count = 1']));
  const makeRoom = () => set('query_only = 0', 'max_page_count = 1000000');

  async function calmDown() {
    await backend.rules();
    await backend.state({ refresh: 'normal' });
    await phone.goOnline();
    await makeRoom();
  }

  const signIn = () => page.evaluate(() => (window as any).app('signIn', 'startWork')());

  async function staySignedIn() {
    if (await isSignedIn()) return;
    await calmDown();
    await signIn();
  }

  /** What met a sign-out is never answered, as its screen has gone: that gives undefined. */
  function unlessSignedOut<Answer>(work: Promise<Answer>): Promise<Answer | undefined> {
    let isWorking = true;
    async function endOfSession() {
      do await page.waitForTimeout(500);
      while (isWorking && (await isSignedIn().catch(() => true)));
      return undefined;
    }
    return Promise.race([work.finally(() => (isWorking = false)), endOfSession()]);
  }

  return {
    /** The screens run, since they start the uploads, but aren't drawn: nobody looks at them, and many days are played. */
    async begin(mobileNumber: string) {
      await page.addInitScript(() => {
        Object.assign(window, { isNotCompared: true });
        addEventListener('DOMContentLoaded', () => (document.getElementById('root')!.style.display = 'none'));
        // A phone has its fonts; here the line could drop in the middle of one.
        document.fonts.load = async () => [{} as FontFace];
      });
      await start();
      // A page that only ends the provider's session closes by itself.
      page.on('popup', opened => void answerSignIn(opened, mobileNumber).catch(() => undefined));
      await signIn();
    },
    /** From now on the app is also closed more often while it writes. */
    async slowDown(milliseconds: number) {
      writeMs = milliseconds;
      await slowPhone(page, milliseconds);
    },
    start,
    wake,
    calmDown,
    staySignedIn,
    unlessSignedOut,
    /** What may happen before a record goes to this endpoint. */
    troubles: (key: string): (() => Promise<unknown>)[] => [
      phone.goOffline,
      phone.goOnline,
      phone.goOnline,
      wake,
      wake,
      () => backend.state({ expireTokens: true }),
      () => backend.state({ expireTokens: true, refresh: 'refuse' }),
      () => backend.rules({ key, times: 2, status_code: REFUSED }),
      fill,
      ...FAULTS.map(fault => () => backend.rules({ key: pick([key, key, key, '*']), times: 2, ...fault })),
    ],
    /** Now and then the app is closed before the save, or the upload after it, has ended; or just after she was told. */
    async save(save: Save, given: Given) {
      await staySignedIn();
      const saving = page.evaluate(save, { ...GIVEN, ...given }).catch(error => {
        // That is no trouble of the day: this journey has lost touch with the app's functions.
        expect.soft(error.message).not.toContain('TypeError');
        return undefined;
      });
      if (next() < (writeMs ? 0.3 : 0.1)) {
        await page.waitForTimeout(below(200 + 5 * writeMs));
        await start();
      }
      const saved = await unlessSignedOut(saving);
      if (next() < 0.5) await makeRoom();
      return saved;
    },
  };
}
