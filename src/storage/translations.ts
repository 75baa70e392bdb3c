import { NetworkErrorCode } from '../core/envelope';
import type { TranslationMap } from '../core/i18n';
import { LANGUAGES } from '../core/languages';
import { Api, getOpened } from '../core/request';
import { limited } from '../core/timing';
import { dbase } from './mainDatabase';
import { seal, unseal } from './sealed';

/** The languages that are kept for use without network; the others come from the back end only. */
const KEPT = LANGUAGES.map(({ code }) => code).filter(code => !['grt', 'kha'].includes(code));

/** The stored texts of a language, or none. */
export async function storedTranslations(language: string): Promise<TranslationMap | undefined> {
  const [row] = await dbase.statement(statements =>
    statements.all<{ data: string }>('SELECT data FROM vl_translation WHERE language = ? ORDER BY id LIMIT 1', [language]),
  );
  return row && unseal(row.data);
}

let running: Promise<void> | undefined;

/**
 * Fetches the languages that aren't stored yet, one after another so that the app's own first requests aren't held up.
 * What fails is left for the next start or sign-in. A run under way is joined, also by whoever signs in meanwhile.
 */
export function storeTranslations(): Promise<void> {
  running ??= storeMissing().finally(() => {
    running = undefined;
  });
  return running;
}

async function storeMissing(): Promise<void> {
  const failed = new Set<string>();
  for (;;) {
    // Read anew each time, since a sign-out may empty the table meanwhile.
    const stored = await dbase.statement(statements =>
      statements.all<{ language: string }>('SELECT DISTINCT language FROM vl_translation'),
    );
    const language = KEPT.find(code => !failed.has(code) && !stored.some(row => row.language === code));
    if (!language) return;
    const reply = await limited(getOpened<TranslationMap>(Api.LANG_TRANSLATIONS, { mode: 'openapi', lang: language, inBackground: true }));
    if (!reply || Number(reply.data.status_code) === NetworkErrorCode) return;
    if (reply.error || !reply.data.data) {
      failed.add(language);
      continue;
    }
    const data = seal(reply.data.data);
    await dbase.transaction(statements => statements.run('INSERT INTO vl_translation (language, data) VALUES (?, ?)', [language, data]));
  }
}
