import { useNavigation } from '../../core/navigation';
import type { ListRecord } from '../../storage/cache/lists';
import { Question } from '../../ui/choices';
import { useSubmit, useTimedMessage } from '../../ui/hooks';
import { appImages } from '../../ui/images';
import { reportDeath, requestDeletion } from './removal';

interface Props {
  item: ListRecord;
  onClose: () => void;
}

export function MigrateOutPopup({ item, onClose }: Props) {
  const navigation = useNavigation();
  return (
    <Question
      picture={appImages.MIG_CONFIRMATION_ICON}
      lines={['Migrated out profiles will be removed from beneficiary list. Are you sure you want to proceed?']}
      onNo={onClose}
      onYes={() => {
        onClose();
        navigation.navigate('MigrationOutSuccessMessage', { beneficiary: item });
      }}
    />
  );
}

const IN_PROGRESS = 'Beneficiary deletion in progress. Please wait.';

/** Removes her once the question is answered with yes. It stays until that has arrived; whoever closes it before is told. */
function useRemoval(item: ListRecord, remove: (item: ListRecord) => Promise<void>, onRemoved: () => void) {
  const tell = useTimedMessage();
  const after = () => {
    tell(IN_PROGRESS, { ms: 2000 });
    onRemoved();
  };
  return useSubmit(() => remove(item), { about: item.name, success: IN_PROGRESS, after });
}

/** `markDeleted` puts the trash mark on her row. */
export function DeleteBeneficiary({ item, markDeleted, onClose }: Props & { markDeleted?: (id: ListRecord['id']) => void }) {
  const { submit, isSending } = useRemoval(item, requestDeletion, () => {
    markDeleted?.(item.id);
    onClose();
  });
  return (
    <Question
      picture={appImages.CAUTION_ICON}
      title=""
      lines={['Beneficiary once deleted cannot be recovered. Click yes to continue.']}
      no="Cancel"
      isSending={isSending}
      onNo={onClose}
      onYes={() => void submit()}
      onClose={onClose}
    />
  );
}

/** With `goBack` it stands on her profile, which is left then. */
export function BeneficiaryDeceased({ item, goBack = false, onClose }: Props & { goBack?: boolean }) {
  const navigation = useNavigation();
  const { submit, isSending } = useRemoval(item, reportDeath, () => {
    onClose();
    if (goBack) navigation.goBack();
  });
  return (
    <Question
      picture={appImages.beneficiaryDeceased}
      lines={['Once a beneficiary is marked as dead, the profile will become inactive.', 'Are you sure you want to proceed?']}
      isSending={isSending}
      onNo={onClose}
      onYes={() => void submit()}
    />
  );
}
