import { useState } from 'react';
import { useScreenShown } from '../screenShown';
import { readSearch, rowsMatching, type SearchRule } from './nameSearch';

/** Searches rows on the phone. Another array counts as a new reply, so `rows` must stay the same one between replies. */
export function useNameSearch<Row>(rows: readonly Row[] | null | undefined, rule: SearchRule<Row> = {}) {
  const [search, setSearch] = useState({ text: '', filter: '', rows });
  const onChange = (typed: string) => setSearch({ ...readSearch(typed, rule), rows });

  const isShown = useScreenShown();
  const [wasShown, setWasShown] = useState(isShown);
  if (isShown !== wasShown) {
    setWasShown(isShown);
    if (isShown && rule.clearsOnFocus) onChange('');
    if (isShown && rule.liftsOnFocus) setSearch({ ...search, filter: '' });
  }

  const filter = rule.keepsFilter || search.rows === rows ? search.filter : '';
  return { text: search.text, onChange, shown: rowsMatching(rows ?? [], filter, rule) };
}
