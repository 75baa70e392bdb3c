/*
 * Takes requests for monthly registers, keeps their state and renders a finished one as a PDF. A
 * request adds a pending entry that a timer turns complete, and registerPdf refuses until then.
 * The entry holds no content: the rows are worked out from the current data at each download.
 */
import type { Dayjs } from 'dayjs';
import { refuse, refuseFields } from '../area';
import { clock } from '../clock';
import { findCentre } from '../data/centres';
import { afterSeconds } from '../later';
import { remembered } from '../memory';
import { pdfOf } from '../pdf';
import { SAMPLE_CENTRE } from '../samples';
import { namesOf, pregnancies, referralsMade, stockReceived, vaccinesGiven, type Rows } from './registerRows';
import { BENEFICIARIES, GROWTH, NUTRITION, PRESCHOOL, VISITS } from './sections';

/** Each register's name, and what it lists. */
const REGISTERS: Partial<Record<string, [name: string, rowsOf: Rows]>> = {
  'register-1': ['Family Details', namesOf(BENEFICIARIES)],
  'register-2': ['Supplementary Food Stock', stockReceived],
  'register-3': ['Supplementary Feeding Records Stock', namesOf(NUTRITION)],
  'register-4': ['Pre-School Education', namesOf(PRESCHOOL)],
  'register-5': ['Pregnancy and Delivery', pregnancies],
  'register-7': ['Immunization', vaccinesGiven],
  'register-8': ['Home Visits', namesOf(VISITS)],
  'register-9': ['Referral Register', referralsMade],
  'register-10': ['Growth Record of Children', namesOf(GROWTH)],
};

/**
 * Until this time has passed, a download is refused with 404.
 */
const PREPARING_SECONDS = 5;

interface Register {
  awcId: number;
  /** "YYYY-MM" */
  month: string;
  /**
   * A key of REGISTERS. requestRegister checks this before it stores an entry, and registerPdf
   * relies on it.
   */
  report_type: string;
  status: 'pending' | 'complete';
}

/**
 * The sample centre starts with last month's growth register already complete, so there is one to
 * download without a request.
 */
const registers = remembered((): Register[] => [
  { awcId: SAMPLE_CENTRE, month: clock.now().subtract(1, 'month').format('YYYY-MM'), report_type: 'register-10', status: 'complete' },
]);

/**
 * Holds pending and complete entries alike, so callers must look at the status themselves.
 */
export const registersOf = (awcId: number, month: Dayjs) =>
  registers().filter(one => one.awcId === awcId && one.month === month.format('YYYY-MM'));

export function requestRegister(awcId: number, month: Dayjs, report_type: string): void {
  // Looks at own keys only, so inherited names such as toString are not taken for a register.
  if (!Object.hasOwn(REGISTERS, report_type)) throw refuseFields({ report_type: 'There is no such register.' });
  // A second request for the same centre, month and register changes nothing, whether the first is
  // pending or complete.
  if (registersOf(awcId, month).some(one => one.report_type === report_type)) return;
  const register: Register = { awcId, month: month.format('YYYY-MM'), report_type, status: 'pending' };
  registers().push(register);
  // Changes the very object that was pushed, so the list shows the new status without another
  // lookup.
  afterSeconds(PREPARING_SECONDS, () => (register.status = 'complete'));
}

/** As Base64. */
export function registerPdf(awcId: number, month: Dayjs, report_type: string): string {
  const isReady = registersOf(awcId, month).some(one => one.report_type === report_type && one.status === 'complete');
  if (!isReady) throw refuse(404, 'This register has not been prepared.');
  // Cannot be undefined here, since a complete entry exists only for a known register.
  const [name, rowsOf] = REGISTERS[report_type]!;
  const rows = rowsOf(awcId, month);
  const lines = rows.map(row => Object.values(row).join(', ').replaceAll('_', ' '));
  // The heads come from the first row alone, so all rows of a register need the same fields in the
  // same order. A month without rows gets an empty heading line. For example, last_period is
  // printed as "last period".
  const heads = Object.keys(rows[0] ?? {})
    .join(', ')
    .replaceAll('_', ' ');
  return Buffer.from(pdfOf(name, [`${findCentre(awcId)!.awc_name}, ${month.format('MMMM YYYY')}`, '', heads, ...lines]).bytes).toString(
    'base64',
  );
}
