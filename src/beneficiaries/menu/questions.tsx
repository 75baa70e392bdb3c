import { useNavigation } from '../../core/navigation';
import type { ListRecord } from '../../storage/cache/lists';
import { Question } from '../../ui/choices';
import { useSubmit } from '../../ui/hooks';
import { appImages } from '../../ui/images';
import { reportDeath, requestDeletion, type MarkDeleted } from './removal';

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

export function DeleteBeneficiary({ item, markDeleted, onClose }: Props & { markDeleted?: MarkDeleted }) {
  const { submit } = useSubmit(() => {
    onClose();
    return requestDeletion(item, markDeleted);
  });
  return (
    <Question
      picture={appImages.CAUTION_ICON}
      title=""
      lines={['Beneficiary once deleted cannot be recovered. Click yes to continue.']}
      no="Cancel"
      onNo={onClose}
      onYes={() => void submit()}
      onClose={onClose}
    />
  );
}

/** With `goBack` it stands on her profile, which is left once she is off the list. */
export function BeneficiaryDeceased({ item, goBack = false, onClose }: Props & { goBack?: boolean }) {
  const navigation = useNavigation();
  const { submit } = useSubmit(async () => {
    onClose();
    await reportDeath(item);
    if (goBack && navigation.isFocused()) navigation.goBack();
  });
  return (
    <Question
      picture={appImages.beneficiaryDeceased}
      lines={['Once a beneficiary is marked as dead, the profile will become inactive.', 'Are you sure you want to proceed?']}
      onNo={onClose}
      onYes={() => void submit()}
    />
  );
}
