import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { VeloraButton } from '../../ui/buttons';
import { FieldFrame } from '../../ui/fields';
import { useEntriesRest } from '../../ui/hooks';
import { LoaderData } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';

interface Props {
  label?: string;
  note?: string;
  uri?: string;
  loading: boolean;
  onBrowse: () => void;
}

export function PhotoCard({ label = 'Upload File', note = 'JPG/JPEG/PNG file upto 2 MB', uri, loading, onBrowse }: Props) {
  const { t } = useI18n();
  const rests = useEntriesRest();
  return (
    <View style={[styles.card, rests && styles.resting]}>
      <FieldFrame label={label} mandate style={styles.texts}>
        <VeloraText style={LOOK.note}>{note}</VeloraText>
      </FieldFrame>
      {loading && <LoaderData />}
      {!loading && uri && <Image source={{ uri }} cachePolicy="none" accessibilityLabel={t('Photo')} style={styles.thumbnail} />}
      <VeloraButton text="Browse" isInline onPress={onBrowse} />
    </View>
  );
}

const styles = StyleSheet.create({
  resting: { pointerEvents: 'none' },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    padding: 12,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: COLOR.LIGHT_BLUE,
    borderRadius: 10,
    backgroundColor: COLOR.VERY_LIGHT_BLUE,
  },
  texts: { flex: 1 },
  thumbnail: { width: 50, height: 50, borderRadius: 12 },
});
