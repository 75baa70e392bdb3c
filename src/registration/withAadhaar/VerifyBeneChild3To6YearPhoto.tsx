import { useI18n } from '../../core/i18n';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { Api, dataOf, lastCounts } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { FacePreview, useFaceCapture } from '../../identity';
import { documentsFolder, writeFile } from '../../platform/files';
import { savePerson } from '../../storage/cache/savePerson';
import { useSubmit } from '../../ui/hooks';
import { Screen } from '../../ui/Screen';
import { registrationDraft } from '../draft';

/** The photo of a child of 3 to 6 years, for the registration under way or for a child that is registered already. */
export function VerifyBeneChild3To6YearPhoto({ navigation, route: { params } }: ScreenProps<'VerifyBeneChild3To6YearPhoto'>) {
  useBackButton();
  const { t } = useI18n();
  const { captureFace } = useFaceCapture();
  const { child_profile_image, child_vector_image, screenN, theProfileData } = params;
  const isRegistered = screenN === 'benefList';
  const goBack = () => (isRegistered ? navigation.pop(2) : navigation.goBack());

  async function captureAgain() {
    const got = await captureFace({ method: 'image' });
    if (got.type === 'image') navigation.setParams({ child_profile_image: got.photo, child_vector_image: got.vector });
  }

  const { submit, isSending } = useSubmit(
    async (photo: string) => {
      const { awc_id, aww_id, district_id } = sessionIds();
      const beneficiary_id = isRegistered ? theProfileData?.id : '';
      const transaction_id = isRegistered ? '' : ((await registrationDraft.read()).transaction_id ?? '');
      const child = { child_profile_image: photo, child_vector_image, beneficiary_type: 'children_3y_6y', beneficiary_id };
      const way = lastCounts(`photo of ${beneficiary_id || transaction_id}`);
      const body = { awc_id, aww_id, transaction_id, district_id, ...child };
      dataOf(await savePerson({ ...child, id: beneficiary_id }, Api.CHILD_PHOTO_SAVE, body, undefined, way));

      // The server has the photo, whether or not the phone can keep a copy.
      if (isRegistered) await writeFile(`${documentsFolder}${beneficiary_id}.jpg`, photo).catch(() => undefined);
    },
    {
      about: theProfileData?.name ?? t("Child's Photo"),
      after: () => (isRegistered ? goBack() : navigation.navigate('Childrend_3y_6y_New')),
      reopens: 'atOnce',
    },
  );

  return (
    <Screen>
      <FacePreview
        photo={child_profile_image}
        isBusy={isSending}
        onCapture={captureAgain}
        onSave={() => child_profile_image && submit(child_profile_image)}
        onBack={goBack}
      />
    </Screen>
  );
}
