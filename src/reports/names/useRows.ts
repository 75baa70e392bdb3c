import { Api, errorText, isOutage, postSealed } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { showError } from '../../core/toast';
import { useLoad } from '../../ui/hooks';
import { type ReportMonth } from '../month';
import type { Endpoint } from '../sections';
import { useReportMonth } from '../slice';
import type { DataListKind, DataRow } from './lists';

/** A refusal says that the month has no rows. */
async function rowsAt(endpoint: Endpoint, { month, year }: ReportMonth): Promise<DataRow[]> {
  const { awc_id, state_id, district_id, project_id, sector_id } = sessionIds();
  const reply = await postSealed<DataRow[]>(Api[endpoint], { awc_id, month, year, state_id, district_id, project_id, sector_id });
  if (isOutage(reply)) throw new Error(errorText(reply));
  if (reply.error && Object.keys(reply.errors ?? {}).length > 0) showError(errorText(reply));
  return (!reply.error && reply.data.data) || [];
}

/** Asks each time the screen comes to the front. Where one of two lists fails, the other shows, and the screen's foot says so. */
export function useRows([first, second]: DataListKind['endpoints']) {
  const month = useReportMonth();
  const loads = [
    useLoad(() => rowsAt(first, month), { key: [first, month] }),
    useLoad(() => rowsAt(second!, month), { key: [second, month], enabled: !!second }),
  ];
  const known = loads.flatMap(({ data }) => (data ? [data] : []));
  return { rows: known.length > 0 ? known.flat() : undefined, isBusy: loads.some(({ isBusy }) => isBusy) };
}
