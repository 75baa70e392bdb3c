import dayjs, { type Dayjs } from 'dayjs';
import { DATE_FORMATS, readDay } from '../../core/dates';

export interface AncVisit {
  /** 1 to 4 */
  anc_no?: number | string;
  /** "DD/MM/YYYY": the first visit is due till then, the others on that day. */
  anc_due_date?: string | null;
  /** Only a recorded visit has one. */
  anc_date?: string | null;
  /** With their units: "152 cm", "48.5 kg". */
  height?: string | null;
  weight?: string | null;
  hg?: string | number | null;
}

export interface AncList {
  lmp?: string | null;
  anc_details?: AncVisit[] | null;
}

export const numberOf = (visit: AncVisit): number => Number(visit.anc_no) || 0;

const readLmp = (lmp: string | null | undefined): Dayjs | undefined =>
  [DATE_FORMATS.YYYY_MM_DD, DATE_FORMATS.DD_MM_YYYY].map(format => dayjs(lmp ?? '', format, true)).find(day => day.isValid());

const LAST_DAY = 270;

/** What the card of the weight gain leads to. It stops offering the first visit one day before that visit's own card. */
export function headOffer({ lmp, anc_details }: AncList, today: Dayjs): 'chart' | 'firstVisit' | undefined {
  if (anc_details?.[0]?.anc_date) return 'chart';
  return today.diff(readLmp(lmp) ?? today, 'day') < LAST_DAY ? 'firstVisit' : undefined;
}

/** Visits are entered in their order, a later one from its due date on, and none once the pregnancy has run its time. */
export function mayBeEntered({ lmp, anc_details }: AncList, place: number, today: Dayjs): boolean {
  const visits = anc_details ?? [];
  const start = readLmp(lmp);
  if (visits[place].anc_date || !start || today.diff(start, 'day') > LAST_DAY) return false;
  const due = readDay(visits[place].anc_due_date ?? '');
  return place === 0 || (!!visits[place - 1].anc_date && !!due && !due.isAfter(today));
}

export type Measure = 'height' | 'weight' | 'hg';

interface Bounds {
  least: number;
  most: number;
  unit: string;
}

const visitNumbered = (list: AncList, number: number) => list.anc_details?.find(visit => numberOf(visit) === number);

/** A visit as it is sent. */
export interface SentVisit extends Record<Measure, number | null> {
  /** "YYYY-MM-DD" */
  anc_date: string;
  anc_no: number;
}

/** Whether the list shows the visit with these very values. */
export function holdsVisit(list: AncList, { anc_no, anc_date, height, weight, hg }: SentVisit): boolean {
  const held = visitNumbered(list, anc_no);
  const isSame = (text: AncVisit[Measure], sent: number | null) => (parseFloat(`${text}`) || null) === sent;
  return (
    !!readDay(held?.anc_date ?? '')?.isSame(anc_date, 'day') &&
    isSame(held?.height, height) &&
    isSame(held?.weight, weight) &&
    isSame(held?.hg, hg)
  );
}

/** Neither height nor weight may fall below that of the visit before. */
export function boundsOf(list: AncList, number: number): Record<Measure, Bounds> {
  const before = number > 1 ? visitNumbered(list, number - 1) : undefined;
  return {
    height: { least: parseFloat(`${before?.height}`) || 76.2, most: 304.8, unit: 'cm' },
    weight: { least: parseFloat(`${before?.weight}`) || 30, most: 150, unit: 'kg' },
    hg: { least: 5, most: 30, unit: 'g/dL' },
  };
}

/** The first and the last day that a visit may have taken place on. */
export function windowOf(list: AncList, number: number, dueDate: AncVisit['anc_due_date'], lmp: AncList['lmp'], today: Dayjs) {
  const due = readDay(dueDate ?? '') ?? today;
  const next = readDay(visitNumbered(list, number + 1)?.anc_due_date ?? '');
  const end = number === 1 ? due : number === 4 ? today : (next ?? due);
  return { first: number === 1 ? (readLmp(lmp) ?? readLmp(list.lmp) ?? today) : due, last: end.isAfter(today) ? today : end };
}

/** What a field holds after a keystroke. A second decimal point isn't taken. */
export function cleaned(typed: string, before: string): string {
  const text = typed.replace(/^0+|[^\d.]/g, '');
  return text.split('.').length > 2 ? before : text;
}

/** Nothing for an empty field, or a lone point. */
export const valueOf = (text: string): number | null => (/\d/.test(text) ? Number(text) : null);

export function faultOf(text: string, { least, most, unit }: Bounds): string {
  const value = valueOf(text);
  if (value === null) return '';
  return value < least ? `Cannot be less than ${least} ${unit}` : value > most ? `Cannot be more than ${most} ${unit}` : '';
}
