import type { CounsellingVideo } from './questionSet';

/** The videos exist in two languages. */
const SERVED_BY = {
  en: ['en', 'kn', 'ta', 'te', 'ml', 'as', 'ne', 'kok', 'gom', 'brx', 'mni', 'grt', 'kha'],
  hi: ['hi', 'gu', 'mr', 'bn', 'or', 'pa-in', 'sd', 'doi', 'mai', 'ks', 'ur', 'sat'],
};

export function counsellingVideoId({ links }: CounsellingVideo, lang: string): string | undefined {
  const spoken = (['en', 'hi'] as const).find(key => SERVED_BY[key].includes(lang));
  return (spoken && links?.[spoken]?.split('v=')[1]) || undefined;
}

export const CARD_WIDTH = 300;
export const CARD_GAP = 28;

/** The card nearest to the strip's start; the last one at its end, which a wide strip reaches before that card is first. */
export function cardInView({ scrolled, scrollable, count }: { scrolled: number; scrollable: number; count: number }): number {
  if (scrollable > 0 && scrolled >= scrollable - 1) return count - 1;
  return Math.max(0, Math.min(count - 1, Math.round(scrolled / (CARD_WIDTH + CARD_GAP))));
}
