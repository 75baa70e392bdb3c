import { useEffect, useState } from 'react';
import { Api, errorText, postSealed } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { showError } from '../../core/toast';
import { useScreenShown } from '../../ui/screenShown';
import type { Endpoint } from '../sections';
import { useReportMonth } from '../slice';
import type { DataRow } from './lists';

/**
 * Asks each time the screen comes to the front. The rows are undefined until the first reply. One endpoint's rows stay
 * until new ones come; those of several start empty, and each reply adds its own.
 */
export function useRows(endpoints: Endpoint[]) {
  const { month, year } = useReportMonth();
  const isShown = useScreenShown();
  const [held, setHeld] = useState<{ rows?: DataRow[]; hasNoRecords?: boolean }>({});

  useEffect(() => {
    if (!isShown) return undefined;
    const { awc_id, state_id, district_id, project_id, sector_id } = sessionIds();
    const body = { awc_id, month, year, state_id, district_id, project_id, sector_id };
    let arrived: DataRow[] | undefined = endpoints.length > 1 ? [] : undefined;
    let isCurrent = true;

    const getData = async (endpoint: Endpoint) => {
      const reply = await postSealed<DataRow[]>(Api[endpoint], body);
      if (!isCurrent) return;
      if (!reply.error) arrived = [...(arrived ?? []), ...(reply.data.data ?? [])];
      else if (Object.keys(reply.errors ?? {}).length > 0) showError(errorText(reply));
      const [rows, hasNone] = [arrived, reply.error || reply.data.data?.length === 0];
      setHeld(before => ({ rows: rows ?? before.rows ?? [], hasNoRecords: before.hasNoRecords || hasNone }));
    };
    endpoints.forEach(endpoint => void getData(endpoint));
    return () => {
      isCurrent = false;
    };
  }, [isShown, endpoints, month, year]);

  return held;
}
