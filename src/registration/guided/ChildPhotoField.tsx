import { Image } from 'expo-image';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { Api, dataOf, lastCounts, postSave } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { showError } from '../../core/toast';
import { FrsSave, useFaceCapture, type FacePhoto } from '../../identity';
import { IconButton } from '../../ui/buttons';
import { FieldFrame } from '../../ui/fields';
import { useSubmit, useWhenShown } from '../../ui/hooks';
import { Icon } from '../../ui/Icon';
import { COLOR } from '../../ui/tokens';

/** The child has no id yet: the service keeps the photo by the transaction until the registration arrives. */
async function saveChildPhoto(transaction_id: string, { photo, vector }: FacePhoto): Promise<void> {
  const { awc_id, aww_id, district_id } = sessionIds();
  const body = {
    awc_id,
    aww_id,
    district_id,
    transaction_id,
    child_profile_image: photo,
    child_vector_image: vector,
    beneficiary_type: 'children_3y_6y',
    beneficiary_id: '',
  };
  dataOf(await postSave(Api.CHILD_PHOTO_SAVE, body, undefined, { about: transaction_id, ...lastCounts(`photo of ${transaction_id}`) }));
}

interface Props {
  transactionId?: string;
  /** A JPEG as Base64. Only one that the server has saved gets here. */
  photo?: string;
  onChange: (photo: string | undefined) => void;
}

export function ChildPhotoField({ transactionId = '', photo, onChange }: Props) {
  const { t } = useI18n();
  const [captured, setCaptured] = useState<FacePhoto>();
  const { captureFace } = useFaceCapture();

  const capture = async () => {
    const got = await captureFace({ method: 'image', waitMs: 0 });
    if (got.type === 'image') setCaptured(got);
    if (got.type === 'failed') showError(t('Failed to capture Image'));
  };

  const end = (saved?: string) => {
    setCaptured(undefined);
    onChange(saved);
  };

  return (
    <FieldFrame label="Child's Photo" mandate>
      {photo ? (
        <View style={styles.row}>
          {/* A face is not to be left behind in the picture cache. */}
          <Image
            source={{ uri: `data:image/jpeg;base64,${photo}` }}
            accessibilityLabel={t("Child's Photo")}
            cachePolicy="none"
            style={styles.tile}
          />
          <IconButton icon="delete-outline" label="Delete" color={COLOR.ALERT_RED} onPress={() => onChange(undefined)} />
        </View>
      ) : (
        <Pressable role="button" aria-label={t('Capture Photo')} onPress={capture} style={[styles.tile, styles.camera]}>
          <Icon name="camera-outline" size={32} color={COLOR.LIGHT_BLUE} />
        </Pressable>
      )}
      {captured && <Preview first={captured} transactionId={transactionId} onEnd={end} />}
    </FieldFrame>
  );
}

interface PreviewProps {
  first: FacePhoto;
  transactionId: string;
  /** With the photo if it was saved. */
  onEnd: (saved?: string) => void;
}

function Preview({ first, transactionId, onEnd }: PreviewProps) {
  const [face, setFace] = useState(first);
  // A sheet that was closed meanwhile has given the photo up, and says no more of it.
  const whenShown = useWhenShown();
  const giveUp = (fault: string) => {
    onEnd();
    showError(fault);
  };
  const { submit, isSending } = useSubmit(() => saveChildPhoto(transactionId, face), {
    // The form's save is what she hears of.
    savesNothing: true,
    after: () => onEnd(face.photo),
    onFault: fault => whenShown(() => giveUp(fault)),
  });
  const { captureFace } = useFaceCapture(isSending ? 'saving' : 'preview');

  const recapture = async () => {
    const got = await captureFace({ method: 'image' });
    if (got.type === 'image') setFace(got);
  };

  const close = () => onEnd();
  return <FrsSave photo={face.photo} isBusy={isSending} onCapture={recapture} onSave={submit} onBack={close} onDismiss={close} />;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  tile: { width: 72, height: 72, borderRadius: 10 },
  camera: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: COLOR.LIGHT_BLUE,
    backgroundColor: COLOR.WHITE,
  },
});
