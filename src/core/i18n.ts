import { useSyncExternalStore } from 'react';

export type TranslationMap = Record<string, string | null>;

interface Language {
  /** The chosen language's code; "" until it has been decided. */
  lang: string;
  translations: TranslationMap;
  /** A new function with every map, so that whatever was drawn with the old one is drawn again. */
  t: (key: string) => string;
}

const withMap = (lang: string, translations: TranslationMap): Language => ({
  lang,
  translations,
  t: key => translations[key] ?? key,
});

let current = withMap('', {});
const listeners = new Set<() => void>();

function change(language: Language): void {
  current = language;
  listeners.forEach(listener => listener());
}

export const currentLanguage = (): string => current.lang || 'en';

/** Changes the code at once; the texts follow when the language's map arrives. */
export function setLanguage(lang: string): void {
  if (lang !== current.lang) change(withMap(lang, current.translations));
}

/** A map that arrives for a language that is no longer chosen is dropped. */
export function setTranslations(lang: string, translations: TranslationMap): void {
  if (lang === currentLanguage()) change(withMap(current.lang, translations));
}

/** For code outside screens; a screen takes `t` from `useI18n`, so that it follows a change of language. */
export const translate = (key: string): string => current.t(key);

export function subscribeLanguage(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

export const useI18n = (): Language => useSyncExternalStore(subscribeLanguage, () => current);
