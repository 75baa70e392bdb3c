import { area } from '../area';
import hi from './hi.json';
import ur from './ur.json';

/** The texts of every other language are the app's own. */
const texts: Partial<Record<string, Record<string, string>>> = { hi, ur };

export default area({ LANG_TRANSLATIONS: ({ lang }) => texts[lang] ?? {} });
