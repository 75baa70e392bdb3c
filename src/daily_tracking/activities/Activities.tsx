import { useState } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '../../core/store/appStore';
import type { SectionProps } from '../section';
import { StepCard } from '../StepCard';
import { RenderActivity } from './RenderActivity';

/** What the centre did with the children today. */
export function Activities({ day, isLoading }: SectionProps) {
  const summary = useSelector((state: RootState) => state.onappload.activityData);
  const [isListOpen, setListOpen] = useState(false);

  const { activityCount = 0, activityTotal = 0 } = summary.isSet ? summary : {};
  return (
    <>
      <StepCard
        title="Activity"
        isLoading={isLoading}
        onPress={() => setListOpen(true)}
        progress={{
          count: activityCount,
          total: activityCount && activityTotal,
          percentage: activityTotal > 0 ? (activityCount / activityTotal) * 100 : 0,
        }}
      />
      {isListOpen && <RenderActivity day={day} onClose={() => setListOpen(false)} />}
    </>
  );
}
