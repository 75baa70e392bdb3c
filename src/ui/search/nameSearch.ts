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

const without = (refused: RegExp | null, text: string) => (refused ? text.split(refused).join('') : text);

/**
 * What the field holds after a change. Of a pasted "Rani Devi, 98…" no blank stays behind her name, which would hide her. The
 * blank that she had typed before a slip stays.
 */
export function searchText<Row>(typed: string, { refused = ALL_BUT_LETTERS }: SearchRule<Row>, held = ''): string {
  const taken = without(refused, typed);
  return taken === typed || taken === held ? taken.trimStart() : taken.trim();
}

export function rowsMatching<Row>(rows: readonly Row[], typed: string, rule: SearchRule<Row> = {}): readonly Row[] {
  if (!typed) return rows;
  const text = typed.toLowerCase();
  const { fields = ['name' as keyof Row], refused = ALL_BUT_LETTERS, matches } = rule;
  // The field can't hold the apostrophe of "D'Souza".
  const holdsText = (row: Row) =>
    fields.some(field =>
      without(refused, textOf(row[field] as TextValue))
        .toLowerCase()
        .includes(text),
    );
  return rows.filter(row => (matches ? matches(row, text) : holdsText(row)));
}
