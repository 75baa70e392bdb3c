import { useState } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '../../core/store/appStore';
import { RingRow } from '../RingRow';
import type { SectionProps } from '../section';
import { StepCard } from '../StepCard';
import { AttendanceMorningSnacks } from './AttendanceMorningSnacks';

/** Who came, and who had the morning snack. */
export function Attendance({ day, isExpanded, isLoading, onPress }: SectionProps) {
  const summary = useSelector((state: RootState) => state.onappload.amhData);
  const [isListOpen, setListOpen] = useState(false);

  const { totalData = 0, attendance, ms } = summary.isSet ? summary : {};
  const open = () => setListOpen(true);
  return (
    <>
      <StepCard title="Attendance/Morning Snacks" isExpanded={isExpanded} isLoading={isLoading} onPress={onPress}>
        <RingRow
          label="Attendance"
          count={attendance?.total ?? 0}
          total={totalData}
          percentage={attendance?.percentage ?? 0}
          onPress={open}
        />
        <RingRow
          label="Morning Snacks"
          count={ms?.total ?? 0}
          total={totalData && (ms?.filteredMStotal ?? 0)}
          percentage={ms?.percentage ?? 0}
          onPress={open}
        />
      </StepCard>
      {isListOpen && <AttendanceMorningSnacks day={day} onClose={() => setListOpen(false)} />}
    </>
  );
}
