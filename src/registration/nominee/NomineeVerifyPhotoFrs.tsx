import { useBackButton, useNavigation } from '../../core/navigation';
import { NOT_OFFLINE } from '../../core/offline';
import { sleep } from '../../core/timing';
import { VerifyPhoto } from '../../identity';
import { systemAlert } from '../../platform/alert';
import { useIsOnline, useSubmit } from '../../ui/hooks';
import { ResultPopup } from '../../ui/results/ResultPage';
import { Screen } from '../../ui/Screen';
import { PersonCard } from '../road/PersonCard';
import { NOMINEE } from '../road/roads';
import { FACE_VERIFIED, useFaceMatch } from '../road/face/useFaceMatch';
import { saveNominee } from './requests';

const ADDED = 'Nominee is added to beneficiary profile';

/** The nominee's face match. "Done" saves the nominee, and only then opens the list. */
export function NomineeVerifyPhotoFrs() {
  useBackButton();
  const navigation = useNavigation();
  const isOnline = useIsOnline();
  const { draft, page, showsSuccess, closeSuccess, startOver } = useFaceMatch(NOMINEE);

  const { submit, isSending } = useSubmit(() => Promise.all([saveNominee(), sleep(1000)]), {
    about: draft?.ekycData?.name,
    success: ADDED,
    after: () => {
      closeSuccess();
      NOMINEE.leave(draft);
    },
  });

  return (
    <Screen>
      <VerifyPhoto {...page} />
      {showsSuccess && (
        <ResultPopup
          picture="success"
          title={FACE_VERIFIED}
          lines={[ADDED]}
          button={{ text: 'Done', onPress: () => (isOnline ? submit() : systemAlert(NOT_OFFLINE)), disabled: isSending }}
          onBack={isSending ? navigation.goBack : startOver}
        >
          <PersonCard name={draft?.ekycData?.name} />
        </ResultPopup>
      )}
    </Screen>
  );
}
