import { Asset } from 'expo-asset';
import { FACES } from './fontFaces';

/** A browser fetches a face when a text first needs it, and shows the text in its own face until then. */
const rules = Object.entries(FACES).map(
  ([name, file]) => `@font-face { font-family: "${name}"; src: url("${Asset.fromModule(file).uri}"); font-display: swap }`,
);
document.head.append(Object.assign(document.createElement('style'), { textContent: rules.join('\n') }));
