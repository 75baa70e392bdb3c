import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { LOOK } from '../look';
import { CustomText } from '../text';
import { VeloraCheckBoxDeclaration } from './checkboxes';

/** Something that the user vouches for, behind its box. */
export function Declaration({ text, isTicked, onChange }: { text: string; isTicked: boolean; onChange: (isTicked: boolean) => void }) {
  const { t } = useI18n();
  return (
    <View style={styles.row}>
      <VeloraCheckBoxDeclaration checked={isTicked} onPress={onChange} accessibilityLabel={t(text)} />
      <CustomText style={styles.text}>{t(text)}</CustomText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start' },
  text: { ...LOOK.text, flex: 1, paddingTop: 11 },
});
