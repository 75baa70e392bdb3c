import { SliceRing } from '../../ui/charts';
import { useScreenFailure } from '../../ui/hooks';
import { UNKNOWN } from '../../ui/LoadFailed';
import { CustomText } from '../../ui/text';
import { Card, GREEN, ORANGE, TYPE, type Figure } from '../kit';

interface Props {
  total: Figure;
  resolved: Figure;
  pending: Figure;
  escalated: Figure;
  /** False leaves the ring empty. */
  hasChart: boolean;
  size: number;
}

/** How the issues that were found at visits stand. */
export function IssuesCard({ total, resolved, pending, escalated, hasChart, size }: Props) {
  const { fault } = useScreenFailure();
  const slices = [
    { label: 'Resolved', value: resolved, color: GREEN },
    { label: 'Pending', value: pending, color: '#6284FD' },
    { label: 'Escalated', value: escalated, color: ORANGE },
  ];
  return (
    <Card title="Issues Identified During Last Visit" beside={<CustomText style={TYPE.figure}>{total}</CustomText>}>
      <SliceRing slices={hasChart ? slices : null} legendOf={slices} legend="badges" noData={fault ? UNKNOWN : 'No Data....'} size={size} />
    </Card>
  );
}
