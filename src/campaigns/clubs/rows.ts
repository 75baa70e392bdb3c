import { shownDay } from '../../core/dates';
import { countOf } from '../../core/text/numbers';

/** One line of a club or of a meeting, in its form and in its detail. */
export interface Row<Field extends string = string, Kind extends string = string> {
  field: Field;
  label: string;
  kind: Kind;
}

export interface Section<Line> {
  title?: string;
  rows: readonly Line[];
}

/** What the detail shows of a row. */
export interface Detail {
  label: string;
  value: string;
  /** Behind an info button. */
  info?: string;
  /** The value is a link to the group photo. */
  opensPhoto?: true;
}

/** A number shows whenever the record has its field; a text or a day only when there is one. */
export function plainDetail({ label, kind }: Row, value: unknown): Detail[] {
  if (kind === 'count' || kind === 'age') return value === undefined ? [] : [{ label, value: String(countOf(value)) }];
  if (!value) return [];
  return [{ label, value: kind === 'date' ? shownDay(String(value)) : String(value) }];
}
