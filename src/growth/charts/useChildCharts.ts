import { useEffect, useEffectEvent, useState } from 'react';
import { Api, errorText, postSealed, SOMETHING_WRONG } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { showError } from '../../core/toast';
import type { ListRecord } from '../../storage/cache/lists';
import { useFailure } from '../../ui/hooks';
import { useScreenShown } from '../../ui/screenShown';
import type { ChartSeries } from './reply';

export interface GrowthChartMarker {
  graphType?: string;
  xAxisLabel?: string;
  yAxisLabel?: string;
  xAxisMinimum?: number;
  xAxisMaximum?: number;
  yAxisMinimum?: number;
  yAxisMaximum?: number;
  datasets?: ChartSeries[];
}

const MARKERS = ['markerStunted', 'markerUnderweight', 'markerWasting'] as const;

interface Answer {
  status?: string;
  graphData?: Partial<Record<(typeof MARKERS)[number], GrowthChartMarker>>;
}

const POLL_MS = 3000;

/** A child's charts: undefined while the server is drawing them up, none after a failure. Asked for only while in front. */
export function useChildCharts({ id, beneficiary_type, dob, gender }: ListRecord, isFullHistory: boolean): GrowthChartMarker[] | undefined {
  const isShown = useScreenShown();
  const [markers, setMarkers] = useState<GrowthChartMarker[]>();
  const [fault, setFault] = useState<string>();
  const [attempt, setAttempt] = useState(0);
  useFailure({ fault, reload: () => setAttempt(attempt + 1) });
  const url = isFullHistory ? Api.CHILD_GROWTH_HISTORY : Api.CHILD_GROWTH_GRAPH;
  const ask = useEffectEvent(() =>
    postSealed<Answer | null>(url, { awc_id: sessionIds().awc_id, beneficiary_id: id, beneficiary_type, dob, gender }),
  );

  useEffect(() => {
    if (!isShown) return;
    let isOver = false;
    let pause: ReturnType<typeof setTimeout> | undefined;

    const poll = async () => {
      const reply = await ask();
      if (isOver) return;
      const { status, graphData } = (!reply.error && reply.data.data) || {};
      if (status === 'pending') return void (pause = setTimeout(poll, POLL_MS));
      const failure = status === 'success' ? undefined : reply.error ? errorText(reply) : SOMETHING_WRONG;
      if (failure) showError(failure);
      setFault(failure);
      setMarkers(status === 'success' ? MARKERS.flatMap(name => graphData?.[name] ?? []) : []);
    };
    void poll();

    return () => {
      isOver = true;
      clearTimeout(pause);
      setMarkers(undefined);
      setFault(undefined);
    };
  }, [isShown, url, attempt]);

  return markers;
}
