import { useServesGirls } from '../../core/aspirationalDistricts';
import { useNavigation } from '../../core/navigation';
import { askForRationLists, useRationList, type ListRecord } from '../../storage/cache/lists';
import { useFailure, useIsOnline } from '../../ui/hooks';
import { RingRow } from '../RingRow';
import type { SectionProps } from '../section';
import { StepCard } from '../StepCard';

const ROWS = [
  { type: 'pregnant_woman', label: 'Pregnant Women' },
  { type: 'lactating_mother', label: 'Lactating Mother' },
  { type: 'children_6m_3y', label: 'Children', subLabel: '(6 Mon - 3 years)' },
  { type: 'children_3y_6y', label: 'Children', subLabel: '(3 Years - 6 years)' },
  { type: 'adolescent_girl', label: 'Adolescent Girls' },
] as const;

const wasServed = ({ thr_provided, hcm_provided }: ListRecord) => Number(thr_provided) > 0 || Number(hcm_provided) > 0;

/** How many of each category got their ration or a hot meal today. */
export function Rations({ isExpanded, isLoading, onPress }: SectionProps) {
  const navigation = useNavigation();
  const servesGirls = useServesGirls();

  return (
    <StepCard title="THR/HCM" isExpanded={isExpanded} isLoading={isLoading} onPress={onPress}>
      {ROWS.filter(({ type }) => type !== 'adolescent_girl' || servesGirls).map(row => (
        <Served key={row.type} row={row} onPress={() => navigation.navigate('THRHCMNewDailyActvity', { screentype: row.type })} />
      ))}
    </StepCard>
  );
}

function Served({ row, onPress }: { row: (typeof ROWS)[number]; onPress: () => void }) {
  const { list = [], isLoading, fault } = useRationList(row.type);
  const isOnline = useIsOnline();
  const reload = () => askForRationLists({ types: [row.type] });
  useFailure({ fault: list.length > 0 || !isOnline ? undefined : fault, isBusy: isLoading, reload });
  const count = list.filter(wasServed).length;
  const percentage = list.length > 0 ? (count / list.length) * 100 : 0;
  return <RingRow {...row} count={count} total={list.length} percentage={percentage} onPress={onPress} />;
}
