import { useBackButton, useNavigation, type ScreenProps } from '../../core/navigation';
import { FaceVerified, ModalPage, VerifyPhoto } from '../../identity';
import type { ListRecord } from '../../storage/cache/lists';
import { Screen } from '../../ui/Screen';
import { Invalid } from './Invalid';
import type { HandedOver } from './routes';
import { useAadhaarMatch } from './useAadhaarMatch';

/** The last step: when her face is that of the eKYC photo, the number is hers. */
export function AddAadhaarVerifyPhoto({ route: { params } }: ScreenProps<'AddAadhaarVerifyPhoto'>) {
  const { beneficiaryDetail: record, screen = 'PregnantWomen', ...given } = params;
  return record?.id ? <Match key={record.id} record={record} list={screen} given={given} /> : <Invalid text="Invalid beneficiary data." />;
}

function Match({ record, list, given }: { record: ListRecord; list: string; given: HandedOver }) {
  useBackButton();
  const navigation = useNavigation();
  const { page, showsSuccess, closeSuccess } = useAadhaarMatch(record, given);
  function leave() {
    closeSuccess();
    navigation.goToList(list);
  }

  return (
    <Screen>
      <VerifyPhoto {...page} onBack={leave} />
      {showsSuccess && (
        <ModalPage onBack={closeSuccess}>
          <FaceVerified onDone={leave} />
        </ModalPage>
      )}
    </Screen>
  );
}
