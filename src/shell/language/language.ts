import { appConfig } from '../../core/config';
import { currentLanguage, setLanguage, setTranslations, subscribeLanguage, type TranslationMap } from '../../core/i18n';
import { LANGUAGES } from '../../core/languages';
import { Api, getOpened } from '../../core/request';
import { keyValueStore } from '../../platform/keyValueStore';
import { isConnectedNow } from '../../platform/network';
import { storedTranslations } from '../../storage/translations';

const KEY = 'LANG_DB@@lang';

/** Takes up the language of the last run and from then on keeps the choice, and the texts, in step with the user. */
export function startLanguage(): void {
  let followed = '';
  subscribeLanguage(() => {
    const language = currentLanguage();
    if (language === followed) return;
    followed = language;
    keyValueStore.setItem(KEY, language).catch(() => undefined);
    void loadTexts(language);
  });
  void languageOfLastRun().then(setLanguage);
}

async function languageOfLastRun(): Promise<string> {
  const stored = await keyValueStore.getItem(KEY).catch(() => null);
  if (LANGUAGES.some(({ code }) => code === stored)) return stored!;
  await keyValueStore.removeItem(KEY).catch(() => undefined);
  return appConfig.DEFAULT_LANGUAGE;
}

/** The texts kept on this phone serve at once, those of the back end replace them. What fails leaves the texts as they are. */
async function loadTexts(language: string): Promise<void> {
  const stored = await storedTranslations(language).catch(() => undefined);
  if (stored) setTranslations(language, stored);
  if (!(await isConnectedNow())) return;
  const { error, data } = await getOpened<TranslationMap>(Api.LANG_TRANSLATIONS, {
    mode: 'openapi',
    lang: language,
    inBackground: Boolean(stored),
  });
  if (!error && data.data) setTranslations(language, data.data);
}
