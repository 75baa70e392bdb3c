import dayjs from 'dayjs';
import { DATE_FORMATS } from '../core/dates';
import { Api, errorText, isOutage, postSealed } from '../core/request';
import { sessionIds } from '../core/sessionIds';
import { appStore } from '../core/store/appStore';
import type { Run, Watcher } from '../core/store/watchers';
import { latestReportDay, monthOf, type ReportMonth } from './month';
import { CALLS, SECTIONS, type ReportCall } from './sections';
import { setField, storedMonth, storeMonth } from './slice';

async function apiDataGet({ endpoint, field, kind }: ReportCall, ofMonth: ReportMonth, signal: AbortSignal): Promise<void> {
  const { month, year } = ofMonth;
  const { awc_id, district_id } = sessionIds();
  const api = Api[endpoint];
  const req = { awc_id, date: dayjs().format(DATE_FORMATS.YYYY_MM_DD), district_id, month, year };
  const reply = await postSealed(api, req, { lang: 'en', inBackground: true, signal });
  if (signal.aborted) return;

  const { error, data } = reply;
  const result = !error && data.data ? { isSuccess: true, ...data.data } : { isSuccess: false, error, data, apicall: kind, api, req };
  appStore.dispatch(setField(field, { ...result, ofMonth, ...(isOutage(reply) && { fault: errorText(reply) }) }));
}

let opened = new AbortController();

/** Breaks off what was asked for the month before: on a slow line the new one's figures would wait behind it. */
function openMonth(month: ReportMonth): ReportMonth {
  opened.abort();
  opened = new AbortController();
  return month;
}

/** No request waits for another's reply, and whoever leaves the report waits for none of them. */
async function ask(calls: ReportCall[], month: ReportMonth, waitMs: number, { delay }: Run): Promise<void> {
  const { signal } = opened;
  await delay(waitMs);
  if (signal.aborted) return;
  for (const call of calls) void apiDataGet(call, month, signal);
}

function storeLatestMonth(): ReportMonth {
  const month = monthOf(latestReportDay(dayjs()));
  appStore.dispatch(storeMonth(month));
  return month;
}

const chosenMonth = () => storedMonth(appStore.getState()) ?? storeLatestMonth();

const on = (action: string, run: Watcher['run']): Watcher => ({ type: `mpr/${action}`, mode: 'every', run });

export const reportWatchers: Watcher[] = [
  on('getData', (_, run) => ask(Object.values(CALLS), openMonth(storeLatestMonth()), 2, run)),
  on('getDataFromCalendar', ({ payload }, run) => ask(Object.values(CALLS), openMonth(payload), 800, run)),
  on('getDataFromScreen', (_, run) => ask(Object.values(CALLS), chosenMonth(), 0, run)),
  ...SECTIONS.map(({ refresh, count, details }) =>
    on(refresh, (_, run) => ask(details ? [count, details.call] : [count], chosenMonth(), 2, run)),
  ),
];
