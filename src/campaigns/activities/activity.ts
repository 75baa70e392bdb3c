import type { Dayjs } from 'dayjs';
import type { ComponentType } from 'react';
import { findAspirationalDistrict } from '../../core/aspirationalDistricts';
import { DATE_FORMATS } from '../../core/dates';
import type { UserSession } from '../../core/session';
import { centreFields, createdBy } from '../shared/centre';

/** A centre's record of one activity on one day. Most updates send back whatever else the server put in. */
export interface DayRecord {
  photo_path?: string | null;
  updated_by_type?: string;
  updated_at?: string;
  [field: string]: unknown;
}

/** The form as it stands. */
interface Draft<Values> {
  values: Values;
  record?: DayRecord;
  /** Something was changed, even if it was changed back. */
  touched: boolean;
  hasPhoto: boolean;
}

/** What a body is made of. */
export interface Sending<Values> {
  values: Values;
  record?: DayRecord;
  session: UserSession;
  now: Dayjs;
  photo_path?: string;
}

export interface FieldsProps<Values> {
  values: Values;
  isUpdate: boolean;
  change: (values: Partial<Values>, touched?: boolean) => void;
}

/** What sets one of the day's five activities apart from the others. */
export interface DayActivity<Values> {
  title: string;
  api: { list: string; save: string; update: string };
  /** Under which the list is asked for today. */
  dateKeys: string[];
  /** Of the requests; the app's language when not given. */
  lang?: 'en';
  /** While it isn't known whether the day has a record: no button, or SUBMIT. */
  beforeLoad: 'no button' | 'submit';
  silentLoad?: true;
  /** Shows a spinner during the load, and the time of the last change after it. */
  showsProgress?: true;
  /** Names the place where the photo is stored; none for an activity without a photo. */
  photoName?: string;
  Fields: ComponentType<FieldsProps<Values>>;
  valuesOf: (record: DayRecord | undefined, today: string) => Values;
  canSend: (draft: Draft<Values>) => boolean;
  /** Stops a save after its upload, with this text. */
  objection?: (values: Values) => string | undefined;
  saveBody: (sending: Sending<Values>) => DayRecord;
  updateBody: (sending: Sending<Values>) => DayRecord;
}

export const dayOf = (now: Dayjs): string => now.format(DATE_FORMATS.YYYY_MM_DD);

/** Some lists answer with the record itself, others with a list of records. */
export const recordIn = (data: unknown): DayRecord | undefined => (Array.isArray(data) ? data[0] : data) ?? undefined;

/** Option texts with the flag that each stands for, in the order in which a loaded record chooses them. */
type OptionFlags = Record<string, string>;

export const chosenIn = (options: OptionFlags, record?: DayRecord): string[] =>
  Object.keys(options).filter(option => record?.[options[option]] === 1);

export const flagsOf = (options: OptionFlags, chosen: string[]): Record<string, number> =>
  Object.fromEntries(Object.entries(options).map(([option, flag]) => [flag, chosen.includes(option) ? 1 : 0]));

/** The yoga and water records name their centre, its district and its worker in full, at every save. */
export function reportFields({ session, now, photo_path }: Sending<unknown>) {
  const district = findAspirationalDistrict(session.district_id);
  return {
    awc_id: session.awc_id,
    data_entered_date: dayOf(now),
    ...centreFields(session),
    photo_path,
    aww_id: session.id,
    state_name: district?.state_name ?? '',
    district_name: district?.district_name ?? '',
    project_name: 'project_name',
    sector_name: 'sector_name',
    aww_name: session.name ?? '',
    cdpo_name: '',
    ...createdBy(session.id),
  };
}
