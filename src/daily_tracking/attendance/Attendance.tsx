import { useState } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '../../core/store/appStore';
import { announceDayChange, trackerlistAPI } from '../../storage/day/checklist';
import { syncZovoradDataAPI } from '../../storage/sync/dayUploads';
import { RingRow } from '../RingRow';
import type { SectionProps } from '../section';
import { StepCard } from '../StepCard';
import { useLoading } from '../useLoading';
import { AttendanceMorningSnacks } from './AttendanceMorningSnacks';

/** Who came, and who had the morning snack. */
export function Attendance({ day, isConnected, isExpanded, onPress, load }: SectionProps) {
  const summary = useSelector((state: RootState) => state.onappload.amhData);
  const [isListOpen, setListOpen] = useState(false);
  const isLoading = useLoading(load, async () => {
    announceDayChange();
    if (!isConnected) return;
    // What waits goes first, so that the answer to the question already knows it.
    await syncZovoradDataAPI();
    await trackerlistAPI();
  });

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
