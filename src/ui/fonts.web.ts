import { NotoNaskhArabic_400Regular } from '@expo-google-fonts/noto-naskh-arabic/400Regular';
import { NotoNaskhArabic_700Bold } from '@expo-google-fonts/noto-naskh-arabic/700Bold';
import { Asset } from 'expo-asset';
import { FACES } from './fontFaces';

const rule = (name: string, file: number, more = '') =>
  `@font-face { font-family: "${name}"; src: url("${Asset.fromModule(file).uri}"); font-display: swap; ${more} }`;

/** Phones have a good face for Urdu and Kashmiri; browsers put one together, letter by letter, from whatever they find. */
const arabic = (name: string) =>
  rule(name, /Bold/.test(name) ? NotoNaskhArabic_700Bold : NotoNaskhArabic_400Regular, 'unicode-range: U+0600-06FF');

/** A browser fetches a face when a text first needs it, and shows the text in its own face until then. */
const rules = Object.entries(FACES).flatMap(([name, file]) => [rule(name, file), arabic(name)]);
document.head.append(Object.assign(document.createElement('style'), { textContent: rules.join('\n') }));
