import { useDispatch } from 'react-redux';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { VerifyPhoto } from '../../identity';
import { useSubmit } from '../../ui/hooks';
import { ResultPopup } from '../../ui/results/ResultPage';
import { Screen } from '../../ui/Screen';
import { clearChildrenDetails } from '../childrenSlice';
import { registrationDraft } from '../draft';
import type { GuidedFormRoute } from '../guided/routes';
import { REGISTRATION } from '../road/roads';
import { FACE_VERIFIED, useFaceMatch } from '../road/face/useFaceMatch';
import { formAfterMatch } from './nextStep';

/** The last check before the category's form. */
export function VerifyPhotoFrs({ navigation }: ScreenProps<'VerifyPhotoFrs'>) {
  useBackButton();
  const dispatch = useDispatch();
  const { page, showsSuccess, closeSuccess } = useFaceMatch(REGISTRATION);

  const openForm = (form: GuidedFormRoute | undefined) => {
    dispatch(clearChildrenDetails());
    if (form) navigation.navigate(form);
    closeSuccess();
  };
  const { submit } = useSubmit(async () => formAfterMatch(await registrationDraft.read()), {
    savesNothing: true,
    after: openForm,
    reopens: 'atOnce',
  });

  return (
    <Screen>
      <VerifyPhoto {...page} />
      {showsSuccess && (
        <ResultPopup
          picture="success"
          title={FACE_VERIFIED}
          lines={['Face verified with Aadhaar records. You may now continue to fill beneficiary details']}
          button={{ text: 'CONTINUE REGISTRATION', onPress: submit }}
        />
      )}
    </Screen>
  );
}
