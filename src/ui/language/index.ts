export { LangSelect, showLangSelect } from './LangSelect';
