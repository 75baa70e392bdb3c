import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { useSelector } from 'react-redux';
import { DATE_FORMATS } from '../core/dates';
import type { RootState } from '../core/store/appStore';
import { today } from '../storage/day/days';
import { UNKNOWN } from '../ui/LoadFailed';
import { useToday } from '../ui/useToday';
import { latestReportDay, monthOf, type ReportMonth } from './month';

/** After a success it has the reply's members beside the flag: the rows "0", "1" … of a count, the groups of details. */
export interface MprResult {
  /** Which month it tells of. */
  ofMonth?: ReportMonth;
  isSuccess?: boolean;
  /** Why the back end couldn't be asked. A refusal has none: it says that the month has no figures. */
  fault?: string;
  [member: string]: unknown;
}

const RESULT_FIELDS = [
  'beneficiaries',
  'growthMonitoring',
  'homeVisit',
  'supplementryNutrition',
  'nutritionalSupplementry',
  'preSchooledu',
  'beneficiaryViewDetails',
  'homeVisitViewDetails',
  'growthMonitoringViewDetails',
  'supplementryNutritionViewDetails',
  'nutritionalSupplementryViewDetails',
] as const;
export type ResultField = (typeof RESULT_FIELDS)[number];

type MprState = { monthOfReport: Partial<ReportMonth & { storedOn: string }> } & Record<ResultField, MprResult>;

declare module '../core/store/appStore' {
  interface RootState {
    mpr: MprState;
  }
}

const FIELDS = ['monthOfReport', ...RESULT_FIELDS] as const;

/** Each field is replaced by the action of its own name. */
export const setField = <Field extends keyof MprState>(field: Field, payload: MprState[Field]) => ({ type: `mpr/${field}`, payload });

export const mprSlice = createSlice({
  name: 'mpr',
  initialState: Object.fromEntries(FIELDS.map(field => [field, {}])) as MprState,
  reducers: Object.fromEntries(
    FIELDS.map(field => [field, (state: MprState, { payload }: PayloadAction<object>) => ({ ...state, [field]: payload })]),
  ),
});

export const storeMonth = (month: ReportMonth) => setField('monthOfReport', { ...month, storedOn: today() });

/** The month that the report was opened on, or turned to. It holds for the day: the next one begins with the newest report. */
export function storedMonth({ mpr: { monthOfReport } }: RootState, day = today()): ReportMonth | undefined {
  return monthOfReport.storedOn === day ? (monthOfReport as ReportMonth) : undefined;
}

/** A message may open any screen of the report before a month is stored. */
export function useReportMonth(): ReportMonth {
  const day = useToday();
  const stored = useSelector((state: RootState) => storedMonth(state, day.format(DATE_FORMATS.YYYY_MM_DD)));
  return stored ?? monthOf(latestReportDay(day));
}

const NOT_ANSWERED: MprResult = {};

/** Another month's figures never stand under this one's name. */
export function useResult(field: ResultField): MprResult {
  const { month, year } = useReportMonth();
  const result = useSelector((state: RootState) => state.mpr[field]);
  return result.ofMonth?.month === month && result.ofMonth.year === year ? result : NOT_ANSWERED;
}

/** A dash without an answer, 0 after a refusal; nothing where a successful reply lacks it. */
export function countIn(result: MprResult, group: string, field: string): number | string {
  if (result.isSuccess === undefined || result.fault) return UNKNOWN;
  if (!result.isSuccess) return 0;
  return (result[group] as Partial<Record<string, number | string | null>> | undefined)?.[field] ?? '';
}
