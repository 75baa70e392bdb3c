import { textOf, type TextValue } from '../../core/text/filters';

export interface SearchRule<Row> {
  /** Where the text is looked for, in any mix of capitals. `name` unless told. */
  fields?: readonly (keyof Row)[];
  /** In place of `fields`. It is given the text in small letters. */
  matches?: (row: Row, text: string) => boolean;
  /** What a search can't hold: all but letters and blanks unless told, nothing with null. */
  refused?: RegExp | null;
  /** Refused characters stay in the field. */
  keepsRefused?: boolean;
  /** The text also filters the rows of a later reply, which otherwise all show until the next change. */
  keepsFilter?: boolean;
  /** The field is emptied whenever its screen or tab comes to the front. */
  clearsOnFocus?: boolean;
  /** At those times all rows show again, and the text stays in the field. */
  liftsOnFocus?: boolean;
}

const ALL_BUT_LETTERS = /[^A-Za-z ]/;
export const ALL_BUT_LETTERS_AND_DIGITS = /[^A-Za-z0-9 ]/;

/** What the field shows after a change, and what the rows are filtered by. A refused character lifts the filter. */
export function readSearch<Row>(typed: string, { refused = ALL_BUT_LETTERS, keepsRefused }: SearchRule<Row>) {
  const text = typed.trimStart();
  const cleaned = refused ? text.split(refused).join('') : text;
  if (cleaned === text) return { text, filter: text.toLowerCase() };
  return { text: keepsRefused ? text : cleaned, filter: '' };
}

export function rowsMatching<Row>(rows: readonly Row[], filter: string, rule: SearchRule<Row>): readonly Row[] {
  if (!filter) return rows;
  const { fields = ['name' as keyof Row], matches } = rule;
  const holdsText = (row: Row) =>
    fields.some(field =>
      textOf(row[field] as TextValue)
        .toLowerCase()
        .includes(filter),
    );
  return rows.filter(row => (matches ? matches(row, filter) : holdsText(row)));
}
