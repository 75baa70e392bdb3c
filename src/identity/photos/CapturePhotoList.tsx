import { Api } from '../../core/config';
import { isMotherType } from '../../core/constants/beneficiaryLists';
import type { ListRecord } from '../../storage/cache/lists';
import { ArrowLink } from '../../ui/buttons';
import { FactLine } from '../../ui/facts';
import { TaskList } from '../lists/TaskList';
import { TaskRow } from '../lists/TaskRow';
import { useTasks } from '../lists/useTasks';
import { useProfilePhotoCapture } from './useProfilePhotoCapture';

/** The centre's beneficiaries of whom a photo is still wanted. */
export function CapturePhotoList() {
  const tasks = useTasks<ListRecord>(Api.THR_PHOTO_CAPTURE_LIST, { lang: 'en', emptiesOnFault: true, tells: 'never' });
  const { startCapture, consent } = useProfilePhotoCapture('CapturePhoto');

  return (
    <TaskList title="Capture Photo" tasks={tasks} row={row => <BeneficiaryTile record={row} onCapture={() => startCapture(row)} />}>
      {consent}
    </TaskList>
  );
}

const BeneficiaryTile = ({ record, onCapture }: { record: ListRecord; onCapture: () => void }) => (
  <TaskRow record={record} name={record.name || record.name_native}>
    {isMotherType(record.beneficiary_type) ? (
      <FactLine asWritten label="Husband Name" value={record.husband_name} />
    ) : (
      <FactLine asWritten label="Mother Name" value={record.mother_name} />
    )}
    <ArrowLink text="Capture Photo" onPress={onCapture} style={{ alignSelf: 'flex-start' }} />
  </TaskRow>
);
