import { textOf, type TextValue } from '../../core/text/filters';

export interface SearchRule<Row> {
  /** Where the text is looked for, in any mix of capitals. `name` unless told. */
  fields?: readonly (keyof Row)[];
  /** In place of `fields`. It is given the text in small letters. */
  matches?: (row: Row, text: string) => boolean;
  /** What the field doesn't take: all but letters and blanks unless told, nothing with null. */
  refused?: RegExp | null;
  /** The field is emptied whenever its screen or tab comes to the front. */
  clearsOnFocus?: boolean;
}

const ALL_BUT_LETTERS = /[^A-Za-z ]/;
export const ALL_BUT_LETTERS_AND_DIGITS = /[^A-Za-z0-9 ]/;

/** What the field holds after a change. */
export function searchText<Row>(typed: string, { refused = ALL_BUT_LETTERS }: SearchRule<Row>): string {
  return (refused ? typed.split(refused).join('') : typed).trimStart();
}

export function rowsMatching<Row>(rows: readonly Row[], typed: string, rule: SearchRule<Row> = {}): readonly Row[] {
  if (!typed) return rows;
  const text = typed.toLowerCase();
  const { fields = ['name' as keyof Row], matches } = rule;
  const holdsText = (row: Row) =>
    fields.some(field =>
      textOf(row[field] as TextValue)
        .toLowerCase()
        .includes(text),
    );
  return rows.filter(row => (matches ? matches(row, text) : holdsText(row)));
}
