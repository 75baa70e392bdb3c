import { useState } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { useI18n } from '../../core/i18n';
import type { PickedImage } from '../../core/photos';
import { IconButton } from '../buttons';
import { useEntriesRest } from '../hooks';
import type { IconName } from '../Icon';
import { LoaderData } from '../loaders';
import { LOOK } from '../look';
import { CustomText, Star, VeloraText } from '../text';
import { COLOR } from '../tokens';
import { PictureSources } from './PictureSources';

interface Props {
  label: string;
  isRequired?: boolean;
  picture: PickedImage | undefined;
  onChange: (picture: PickedImage | undefined) => void;
  /** Asked at the press. Whoever says no also says why. */
  mayChoose?: () => boolean;
  style?: StyleProp<ViewStyle>;
}

/** The place for the photo of a paper of somebody who has no Aadhaar. */
export function DocumentCard({ label, isRequired = true, picture, onChange, mayChoose = () => true, style }: Props) {
  const { t } = useI18n();
  const [isChoosing, setChoosing] = useState(false);
  const [isTaking, setTaking] = useState(false);
  const rests = useEntriesRest();

  const button = (icon: IconName, name: string, onPress: () => void) => (
    <IconButton icon={icon} label={name} color={COLOR.LIGHT_BLUE} onPress={onPress} style={styles.button} />
  );

  return (
    <View style={[styles.card, style, rests && styles.resting]}>
      {picture ? (
        <>
          <CustomText style={[LOOK.label, styles.fill]}>{`${picture.fileName}.${picture.fileExtension}`}</CustomText>
          {button('trash-can-outline', 'Delete', () => onChange(undefined))}
        </>
      ) : (
        <>
          <View style={styles.fill}>
            <CustomText style={LOOK.label}>
              {t(label)}
              {isRequired && <Star />}
            </CustomText>
            <VeloraText style={LOOK.note}>PNG, JPG upto 2mb</VeloraText>
          </View>
          {isTaking ? <LoaderData /> : button('tray-arrow-up', 'Upload', () => setChoosing(mayChoose()))}
        </>
      )}
      <PictureSources
        isVisible={isChoosing}
        activity="without_uid_reg"
        onClose={() => setChoosing(false)}
        onBusy={setTaking}
        onPicked={onChange}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  resting: { pointerEvents: 'none' },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 72,
    padding: 12,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: 10,
    borderColor: COLOR.LIGHT_BLUE,
  },
  fill: { flex: 1 },
  button: { backgroundColor: COLOR.SOFT_LAVENDER_BLUE },
});
