import dayjs from 'dayjs';
import { DATE_FORMATS } from '../core/dates';
import { Api, errorText, isOutage, postSealed } from '../core/request';
import { sessionIds } from '../core/sessionIds';
import { appStore } from '../core/store/appStore';
import type { Run, Watcher } from '../core/store/watchers';
import { latestReportDay, monthOf, type ReportMonth } from './month';
import { CALLS, SECTIONS, type ReportCall } from './sections';
import { setField, storedMonth } from './slice';

async function apiDataGet({ endpoint, field, kind }: ReportCall, ofMonth: ReportMonth): Promise<void> {
  const { month, year } = ofMonth;
  const { awc_id, district_id } = sessionIds();
  const api = Api[endpoint];
  const req = { awc_id, date: dayjs().format(DATE_FORMATS.YYYY_MM_DD), district_id, month, year };
  const reply = await postSealed(api, req, { lang: 'en', inBackground: true });
  const { error, data } = reply;

  const chosen = storedMonth(appStore.getState());
  if (chosen?.month !== month || chosen.year !== year) return;
  const result = !error && data.data ? { isSuccess: true, ...data.data } : { isSuccess: false, error, data, apicall: kind, api, req };
  appStore.dispatch(setField(field, { ...result, ofMonth, ...(isOutage(reply) && { fault: errorText(reply) }) }));
}

/** No request waits for another's reply, and whoever leaves the report waits for none of them. */
async function ask(calls: ReportCall[], month: ReportMonth, waitMs: number, { delay }: Run): Promise<void> {
  await delay(waitMs);
  for (const call of calls) void apiDataGet(call, month);
}

function storeLatestMonth(): ReportMonth {
  const month = monthOf(latestReportDay(dayjs()));
  appStore.dispatch(setField('monthOfReport', month));
  return month;
}

const chosenMonth = () => storedMonth(appStore.getState()) ?? storeLatestMonth();

const on = (action: string, run: Watcher['run']): Watcher => ({ type: `mpr/${action}`, mode: 'every', run });

export const reportWatchers: Watcher[] = [
  on('getData', (_, run) => ask(Object.values(CALLS), storeLatestMonth(), 2, run)),
  on('getDataFromCalendar', ({ payload }, run) => ask(Object.values(CALLS), payload, 800, run)),
  on('getDataFromScreen', (_, run) => ask(Object.values(CALLS), chosenMonth(), 0, run)),
  ...SECTIONS.map(({ refresh, count, details }) =>
    on(refresh, (_, run) => ask(details ? [count, details.call] : [count], chosenMonth(), 2, run)),
  ),
];
