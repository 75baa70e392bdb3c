import { useState } from 'react';
import { useScreenShown } from '../screenShown';
import { rowsMatching, searchText, type SearchRule } from './nameSearch';

/** Searches rows on the phone. What stands in the field always narrows them, also those that come later. */
export function useNameSearch<Row>(rows: readonly Row[] | null | undefined, rule: SearchRule<Row> = {}) {
  const [text, setText] = useState('');

  const isShown = useScreenShown();
  const [wasShown, setWasShown] = useState(isShown);
  if (isShown !== wasShown) {
    setWasShown(isShown);
    if (isShown && rule.clearsOnFocus) setText('');
  }

  return { text, onChange: (typed: string) => setText(held => searchText(typed, rule, held)), shown: rowsMatching(rows ?? [], text, rule) };
}
