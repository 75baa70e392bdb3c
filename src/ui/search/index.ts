export { ALL_BUT_LETTERS_AND_DIGITS, type SearchRule } from './nameSearch';
export { SearchField } from './SearchField';
export { SearchList } from './SearchList';
export { useNameSearch } from './useNameSearch';
