import type { TranslationMap } from '../../core/i18n';
import { aWhile } from '../../platform/waitForTests';

jest.mock('../../platform/openSqlite', () => jest.requireActual('../../storage/sqliteForTests'));
jest.mock('../../platform/network', () => ({ isConnectedNow: async () => true }));

const KEY = 'LANG_DB@@lang';
const settled = () => aWhile(30);

/** The app started anew, on a phone that kept this language; `answer` is what the back end sends for a language. */
async function start(stored: string | null, answer: (lang: string) => Promise<TranslationMap> = async () => ({})) {
  jest.resetModules();
  jest.doMock('../../core/request', () => ({
    Api: {},
    getOpened: async (_: string, { lang }: { lang: string }) => ({ error: false, data: { data: await answer(lang) } }),
  }));
  const { keyValueStore } = jest.requireActual('../../platform/keyValueStore');
  const i18n = jest.requireActual<typeof import('../../core/i18n')>('../../core/i18n');
  await keyValueStore.clear();
  if (stored) await keyValueStore.setItem(KEY, stored);
  jest.requireActual('./language').startLanguage();
  await settled();
  return { ...i18n, kept: () => keyValueStore.getItem(KEY) };
}

test.each([
  [null, 'en'],
  ['kok', 'kok'],
  ['"hi"', 'en'],
])('a phone that kept %s starts in %s', async (stored, used) => {
  const { currentLanguage, kept } = await start(stored);
  expect([currentLanguage(), await kept()]).toEqual([used, used]);
});

test('texts that arrive for a language that is no longer chosen are dropped', async () => {
  let answerHindi = (_: TranslationMap) => {};
  const hindi = new Promise<TranslationMap>(resolve => (answerHindi = resolve));
  const { setLanguage, translate, kept } = await start('en', async lang => (lang === 'hi' ? hindi : { Home: lang, More: '' }));

  setLanguage('hi');
  setLanguage('ur');
  await settled();
  answerHindi({ Home: 'hi' });
  await settled();

  expect([translate('Home'), translate('More'), translate('Unknown'), await kept()]).toEqual(['ur', '', 'Unknown', 'ur']);
});
