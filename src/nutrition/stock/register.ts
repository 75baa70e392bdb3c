import type { Dayjs } from 'dayjs';
import { shownDay } from '../../core/dates';
import { Api, dataOf, postSealed } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { sharedValue } from '../../core/store/sharedValue';
import type { StockSettingRow } from '../../core/store/userSlice';
import { isNotApplicable, type Kind } from '../row';

export interface StockCategory {
  /** What the fields of the stock's requests and replies call it. */
  abbr: string;
  category: string;
  title: string;
  subtitle?: string;
}

export const BenificiaryMapper: StockCategory[] = [
  { abbr: 'pw', category: 'pregnant_woman', title: 'Pregnant Woman' },
  { abbr: 'lm', category: 'lactating_mother', title: 'Lactating Mother' },
  { abbr: 'ch_6m_3y', category: 'children_6m_3y', title: 'Children', subtitle: '(6 months - 3 years)' },
  { abbr: 'ch_3y_6y', category: 'children_3y_6y', title: 'Children', subtitle: '(3 years - 6 years)' },
  { abbr: 'ch_sam', category: 'sam_children', title: 'SAM Children' },
  { abbr: 'ch_uw', category: 'underweight_children', title: 'Underweight Children' },
  { abbr: 'ag', category: 'adolescent_girl', title: 'Adolescent Girls' },
];

export const categoriesServed = (servesGirls: boolean) => BenificiaryMapper.filter(({ abbr }) => abbr !== 'ag' || servesGirls);

export const NO_QUANTITIES = 'Information regarding "Stock required" has not been entered by the state official';

export const settingOf = (setting: StockSettingRow[], { category }: StockCategory) =>
  setting.findLast(({ beneficiary_category }) => beneficiary_category === category);

/** Who gets rations, or meals, in this state, by abbreviation. */
export type Eligibility = Partial<Record<string, boolean>>;

export const eligibilityOf = (setting: StockSettingRow[], kind: Kind): Eligibility =>
  Object.fromEntries(
    BenificiaryMapper.map(category => {
      const row = settingOf(setting, category);
      return [category.abbr, !!row && !isNotApplicable(row, kind)];
    }),
  );

type Figure = number | string | null | undefined;

/** The month's figures by abbreviation, and their "total". */
export type Register = Record<string, Record<string, Figure>>;

export interface ReceivedStock {
  received_date: string;
  total_count: number;
  /** "packets", or anything else for grams. */
  unit: string;
  [count: `${string}_rec_count`]: number;
}

export const receivedOn = ({ received_date }: ReceivedStock) => shownDay(received_date);

const COLUMNS = ['req', 'rec', 'dis'];

/** Required, received and distributed. A category shows a dash for nothing received or distributed, the total its 0. */
export function stockFigures(register: Register, key: string, kind: Kind): string[] {
  if (key === 'total') return COLUMNS.map(column => String(register.total[`${kind}_total_${column}`] ?? '-'));
  return COLUMNS.map(column => {
    const figure = register[key][`${kind}_${key}_${column}_count`];
    return String(column === 'req' || Number(figure) ? (figure ?? '-') : '-');
  });
}

const monthOf = (day: Dayjs) => ({ awc_id: sessionIds().awc_id, month: day.format('M'), year: day.format('YYYY') });

export const fetchRegister = async (day: Dayjs): Promise<Register> =>
  dataOf(await postSealed<{ array_list?: Register }>(Api.STOCK_REGISTER_DATA, monthOf(day)), {}).array_list ?? {};

export const fetchReceived = async (day: Dayjs, snp_type: Kind): Promise<ReceivedStock[]> =>
  dataOf(await postSealed<ReceivedStock[]>(Api.STOCK_RECEIVED_DATA, { ...monthOf(day), snp_type }), []);

/** Goes up with each receipt that is saved; the register then loads anew. */
export const receiptsSaved = sharedValue(0);
