import dayjs from 'dayjs';
import { keyValueStore } from '../platform/keyValueStore';
import { appConfig } from './config';
import { Api, postSealed } from './request';
import { http } from './request/http';
import { readSession } from './session';

const KEY = 'timeStampDate';
const FORMAT = 'YYYY-MM-DD HH:mm:ss';

/** The day of record, in the form of a back end's reply. */
export interface ServerDateRecord {
  message: string;
  code: number;
  status_code: number;
  /** "YYYY-MM-DD HH:mm:ss" */
  data: string;
}

const recordOf = (data: string): ServerDateRecord => ({ message: 'OK', code: 20001, status_code: 200, data });

/** The last answer of a server; kept so that one question a day is enough. */
interface StoredServerDate {
  tDate: string;
  data: ServerDateRecord;
  /** The day that the phone told at that moment. */
  phoneDay?: string;
}

export async function storedServerDate(): Promise<StoredServerDate | null> {
  const text = await keyValueStore.getItem(KEY);
  return text ? JSON.parse(text) : null;
}

const phoneDay = (): string => dayjs().format('YYYY-MM-DD');

/** Undefined before the first answer. */
const dayOf = (stored: StoredServerDate | null): string | undefined => stored?.tDate?.slice(0, 10);

/** The last answer, if it was of today as the phone counts it: then a server has confirmed the phone's clock. */
export async function serverDateOfToday(): Promise<ServerDateRecord | undefined> {
  const stored = await storedServerDate();
  return dayOf(stored) === phoneDay() ? stored!.data : undefined;
}

/** Whether a server has contradicted the day that the phone tells now. */
export async function isDayWrong(): Promise<boolean> {
  const stored = await storedServerDate();
  return stored?.phoneDay === phoneDay() && dayOf(stored) !== phoneDay();
}

async function keep(record: ServerDateRecord): Promise<ServerDateRecord> {
  const stored: StoredServerDate = { tDate: record.data, data: record, phoneDay: phoneDay() };
  await keyValueStore.setItem(KEY, JSON.stringify(stored)).catch(() => undefined);
  return record;
}

/** A public time service knows the hour best. Its text is the zone's own wall clock, whatever the phone's zone. */
async function fromTimeService(): Promise<string | undefined> {
  const { body } = await http({
    url: appConfig.TIME_SERVICE_URL,
    method: 'GET',
    headers: { Accept: 'application/json' },
    query: { timeZone: 'Asia/Kolkata' },
    timeoutMs: 30_000,
    inBackground: true,
  });
  const local = /^(\d{4}-\d{2}-\d{2})T(\d{2}:\d{2}:\d{2})/.exec(body?.dateTime ?? '');
  return local ? `${local[1]} ${local[2]}` : undefined;
}

async function fromMainApi(): Promise<string | undefined> {
  const session = await readSession().catch(() => null);
  const { error, data } = await postSealed<string>(
    Api.TIMESTAMP,
    { awc_id: session?.awc_id },
    { mode: 'openapi', lang: 'en', inBackground: true },
  );
  return error ? undefined : data.data;
}

/**
 * Always answers: with a server's date where one can be reached, else with the phone's own, which isn't kept. A phone that
 * has gone back behind the last answer is wrong even then, and gets that.
 */
export async function getCurrentServerDate(): Promise<ServerDateRecord> {
  const date = (await fromTimeService().catch(() => undefined)) ?? (await fromMainApi());
  if (date) return keep(recordOf(date));
  const last = await storedServerDate().catch(() => null);
  return phoneDay() < (dayOf(last) ?? '') ? last!.data : recordOf(dayjs().format(FORMAT));
}
