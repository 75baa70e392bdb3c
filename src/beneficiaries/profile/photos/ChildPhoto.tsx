import { useState, type ReactNode } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { useI18n } from '../../../core/i18n';
import { NOT_OFFLINE } from '../../../core/offline';
import { Api, dataOf, lastCounts } from '../../../core/request';
import { sessionIds } from '../../../core/sessionIds';
import { ConsentModalFRS, FrsSave, useFaceCapture, type FacePhoto } from '../../../identity';
import { systemAlert } from '../../../platform/alert';
import type { ListRecord } from '../../../storage/cache/lists';
import { savePerson } from '../../../storage/cache/savePerson';
import { useIsOnline, useSubmit } from '../../../ui/hooks';
import { Icon } from '../../../ui/Icon';
import { LOOK } from '../../../ui/look';
import { COLOR } from '../../../ui/tokens';
import { RoundPhoto } from './RoundPhoto';
import { usePhoto } from './usePhoto';

function saveChildPhoto(child: ListRecord, { photo, vector }: FacePhoto) {
  const { awc_id, aww_id, district_id } = sessionIds();
  const body = {
    ...{ awc_id, aww_id, transaction_id: '', district_id },
    child_profile_image: photo,
    child_vector_image: vector,
    beneficiary_type: 'children_3y_6y',
    beneficiary_id: child.id,
  };
  return savePerson(child, Api.CHILD_PHOTO_SAVE, body, undefined, lastCounts(`photo of ${child.id}`));
}

/** The own photo of a child of 3 to 6, or `children` with the camera that takes one. */
export function ChildPhoto({ record, size, children }: { record: ListRecord; size: number; children: ReactNode }) {
  const { t } = useI18n();
  const isOnline = useIsOnline();
  const { address, isLoading, keep } = usePhoto('child', record);
  const { captureFace } = useFaceCapture();
  const [isAsking, setAsking] = useState(false);
  const [taken, setTaken] = useState<FacePhoto>();
  const discard = () => setTaken(undefined);

  const capture = async () => {
    const outcome = await captureFace({ method: 'image', waitMs: 0 });
    if (outcome.type === 'image') setTaken(outcome);
  };
  const afterConsent = (isAccepted: boolean) => {
    setAsking(false);
    if (isAccepted) void capture();
  };
  const save = async (face: FacePhoto) => {
    dataOf(await saveChildPhoto(record, face));
    await keep(face.photo);
    return face;
  };
  const { submit, isSending } = useSubmit(save, {
    holdsNothing: true,
    about: record.name,
    success: 'Beneficiary photo saved successfully',
    // Another one may have been taken meanwhile, which she can save then.
    after: saved => setTaken(shown => (shown === saved ? undefined : shown)),
    reopens: 'atOnce',
  });

  return (
    <>
      <RoundPhoto address={address} isLoading={isLoading} label="Child's photo" size={size}>
        {children}
      </RoundPhoto>
      {!record.child_self_photo_path && !address && (
        <Pressable
          role="button"
          aria-label={t('Take photo')}
          hitSlop={6}
          onPress={() => (isOnline ? setAsking(true) : systemAlert(NOT_OFFLINE))}
          style={styles.camera}
        >
          <Icon name="camera" size={18} color={COLOR.WHITE} />
        </Pressable>
      )}
      {isAsking && <ConsentModalFRS onClose={afterConsent} />}
      {taken && (
        <FrsSave
          photo={taken.photo}
          isBusy={isSending}
          onCapture={capture}
          onSave={() => submit(taken)}
          onBack={discard}
          onDismiss={discard}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  camera: {
    ...LOOK.disc(34),
    position: 'absolute',
    end: -6,
    bottom: -2,
    borderWidth: 2,
    borderColor: COLOR.WHITE,
    backgroundColor: COLOR.LIGHT_BLUE,
  },
});
