import { speakInAlerts } from '../platform/alertRules';
import { appConfig } from './config';
import { sharedValue } from './store/sharedValue';

export type TranslationMap = Record<string, string | null>;

interface Language {
  /** The chosen language's code; "" until it has been decided. */
  lang: string;
  translations: TranslationMap;
  /** A new function with every map, so that whatever was drawn with the old one is drawn again. */
  t: (key: string) => string;
}

const NUMBER = /\d+(\.\d+)?/g;

/** What is said of any number, such as "{0} days", is translated once for all of them. */
function withNumbers(translations: TranslationMap, key: string): string | undefined {
  const numbers = key.match(NUMBER);
  if (!numbers) return undefined;
  let place = 0;
  return translations[key.replace(NUMBER, () => `{${place++}}`)]?.replace(/\{(\d)\}/g, (_, index) => numbers[index]);
}

const withMap = (lang: string, translations: TranslationMap): Language => ({
  lang,
  translations,
  t: key => translations[key] ?? withNumbers(translations, key) ?? key,
});

const language = sharedValue(withMap('', {}));

export const currentLanguage = (): string => language.get().lang || appConfig.DEFAULT_LANGUAGE;

/** Changes the code at once; the texts follow when the language's map arrives. */
export function setLanguage(lang: string): void {
  const current = language.get();
  if (lang !== current.lang) language.set(withMap(lang, current.translations));
}

/** A map that arrives for a language that is no longer chosen is dropped. */
export function setTranslations(lang: string, translations: TranslationMap): void {
  if (lang === currentLanguage()) language.set(withMap(language.get().lang, translations));
}

/** For code outside screens; a screen takes `t` from `useI18n`, so that it follows a change of language. */
export const translate = (key: string): string => language.get().t(key);

speakInAlerts(translate);

export const subscribeLanguage = language.subscribe;

export const useI18n = language.useValue;
