import dayjs, { type Dayjs } from 'dayjs';
import { useState } from 'react';
import { DATE_FORMATS } from '../../core/dates';
import { Api } from '../../core/request';
import { showError } from '../../core/toast';
import { useLoad } from '../../ui/hooks';
import { CustomText, VeloraText } from '../../ui/text';
import { useToday } from '../../ui/useToday';
import { Card, Cards, DoneOfAll, Grow, Line, MonthTitle, Spinner, SupervisionScreen, TYPE, type Figure } from '../kit';
import { askAsOfficer } from '../requests';
import { IssuesCard } from './IssuesCard';

type Performance = Partial<
  Record<'totalIdentifiedIssueCount' | 'resolveIssueCount' | 'pendingIssueCount' | 'escalatedIssueCount', Figure>
> & { visit_count?: Partial<Record<'assignedWorkerCount' | 'plannedVisitCount' | 'completedVisitCount', Figure>> };

const monthUntil = (end: Dayjs) => ({
  start_date: end.startOf('month').format(DATE_FORMATS.YYYY_MM_DD),
  end_date: end.format(DATE_FORMATS.YYYY_MM_DD),
});

/** The officer's own visits and issues, month by month. */
export function MyPreformance() {
  const today = useToday();
  const [range, setRange] = useState(monthUntil(today));
  const { data, fault, isBusy } = useLoad(() => askAsOfficer<Performance>(Api.My_PERFORMANCE, range), { key: range, onFault: showError });
  const figures = (!fault && data) || {};
  const visits = figures.visit_count;

  return (
    <SupervisionScreen title="My Performance">
      {isBusy ? (
        <Spinner />
      ) : (
        <Cards>
          <MonthTitle month={dayjs(range.start_date)} last={today} onChange={month => setRange(monthUntil(month.endOf('month')))} />
          <Card title="Visits">
            <Line>
              <Grow>
                <VeloraText style={TYPE.text}>Assigned Anganwadi Centers</VeloraText>
              </Grow>
              <CustomText style={TYPE.title}>{visits?.assignedWorkerCount}</CustomText>
            </Line>
            <DoneOfAll
              all={{ label: 'Visits Planned', value: visits?.plannedVisitCount }}
              done={{ label: 'Visits Done', value: visits?.completedVisitCount }}
            />
          </Card>
          <IssuesCard
            total={figures.totalIdentifiedIssueCount}
            resolved={figures.resolveIssueCount}
            pending={figures.pendingIssueCount}
            escalated={figures.escalatedIssueCount}
            hasChart={Number(figures.totalIdentifiedIssueCount) > 0}
            size={130}
          />
        </Cards>
      )}
    </SupervisionScreen>
  );
}
