import { ScrollView, StyleSheet, View } from 'react-native';
import { STRINGS } from '../../core/constants/strings';
import { useI18n } from '../../core/i18n';
import { DialogButtons } from '../../ui/choices';
import { FullScreenLoader } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { CustomText } from '../../ui/text';
import { COLOR, FONT_SIZE } from '../../ui/tokens';

interface Props {
  /** A card for a dimmed `ModalPage`, or a page that fills its `Screen`. */
  as?: 'card' | 'page';
  title?: string;
  onBack: () => void;
  onAccept: () => void;
  isBusy?: boolean;
}

const SECTIONS = [
  [STRINGS.consentPart1, STRINGS.consentPart1Text, STRINGS.consentPart1Text2],
  [STRINGS.consentPart2, STRINGS.consentPart2Text, STRINGS.consentPart2Text2],
];

/** What the worker reads out before a face is taken. However long a translation is, none of it is cut off. */
export function Consent({ as = 'page', title = STRINGS.consent, onBack, onAccept, isBusy = false }: Props) {
  const { t } = useI18n();
  return (
    <View style={[styles.fill, as === 'card' && styles.aroundCard]}>
      <View style={[styles.panel, as === 'card' ? styles.card : styles.fill]}>
        <CustomText role="heading" style={styles.title}>
          {t(title)}
        </CustomText>
        <ScrollView contentContainerStyle={styles.texts}>
          <CustomText style={LOOK.label}>{t(STRINGS.consentTextTop)}</CustomText>
          {SECTIONS.map(([label, consent, declaration]) => (
            <View key={label} style={styles.section}>
              <CustomText style={LOOK.heading}>{t(label)}</CustomText>
              <CustomText style={LOOK.text}>{t(consent)}</CustomText>
              <CustomText style={LOOK.text}>{t(declaration)}</CustomText>
            </View>
          ))}
        </ScrollView>
        <DialogButtons
          buttons={[
            { text: t(STRINGS.goBack), onPress: onBack },
            { text: t(STRINGS.accept), onPress: onAccept, isFilled: true },
          ]}
        />
      </View>
      <FullScreenLoader visible={isBusy} transparent />
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  aroundCard: { justifyContent: 'center', paddingHorizontal: 16, paddingVertical: 40 },
  panel: { gap: 14, padding: 20, backgroundColor: COLOR.WHITE },
  card: { ...LOOK.card, flexShrink: 1 },
  title: { ...LOOK.heading, fontSize: FONT_SIZE.f20, textAlign: 'center' },
  texts: { gap: 16 },
  section: { gap: 8 },
});
