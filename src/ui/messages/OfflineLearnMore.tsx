/*
 * Shows a banner while the phone is offline and, once it is pressed, a bottom sheet listing what
 * can still be done. The banner depends on the connection and the sheet on its own open state, so
 * the two come and go independently.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { BottomSheet } from '../frames';
import { Icon, type IconName } from '../Icon';
import { useIsOnline } from '../hooks';
import { CustomText, VeloraText } from '../text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../tokens';

/**
 * The icon's name also serves as the row's React key, so no two facts may share an icon. The texts
 * go to `VeloraText` as they are, while the banner's go through `t` first.
 */
const FACTS: [icon: IconName, text: string][] = [
  ['calendar', 'Data will be available for last 5 days in the offline mode.'],
  ['check-circle', 'Only Daily Tracking can be done in offline mode.'],
  ['sync', 'Offline daily tracking activities will be listed in the offline cart.'],
];

/** Says that the phone is offline, and on "Learn more" what works all the same. */
export function OfflineLearnMore() {
  const { t } = useI18n();
  const isOnline = useIsOnline();
  // Kept apart from `isOnline`: if the connection returns while she is reading, the banner goes
  // but the sheet stays until it is closed.
  const [isOpen, setIsOpen] = useState(false);
  // The whole banner is the button. "Learn more" is only coloured text within it, so a press
  // anywhere on the banner opens the sheet.
  return (
    <>
      {!isOnline && (
        <Pressable role="button" onPress={() => setIsOpen(true)} style={styles.banner}>
          <Icon name="cloud-off-outline" size={22} color={COLOR.ROMAN_APPROX} />
          <CustomText style={styles.bannerText}>
            {t('Working offline with limited functionality.')}
            {' \n'}
            <CustomText style={styles.link}>{t('Learn more')}</CustomText>
          </CustomText>
        </Pressable>
      )}
      <BottomSheet visible={isOpen} onClose={() => setIsOpen(false)}>
        <VeloraText role="heading" style={styles.title}>
          Velora Zovorad is working offline
        </VeloraText>
        <VeloraText style={styles.fact}>Following features can be used in offline mode:</VeloraText>
        {FACTS.map(([icon, text]) => (
          <View key={icon} style={styles.row}>
            <Icon name={icon} color={COLOR.ROMAN_APPROX} />
            <VeloraText style={[styles.fact, styles.rowText]}>{text}</VeloraText>
          </View>
        ))}
      </BottomSheet>
    </>
  );
}

/**
 * `flexShrink` on `bannerText` and `rowText` lets a long or translated text wrap beside its icon
 * instead of pushing out of the row.
 */
const styles = StyleSheet.create({
  banner: {
    minHeight: 50,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    paddingHorizontal: 12,
    backgroundColor: COLOR.WILD_SAND,
  },
  bannerText: { flexShrink: 1, fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: FONT_SIZE.f12, color: COLOR.BLACK2 },
  link: { color: COLOR.BLUE },
  title: {
    marginBottom: 16,
    fontFamily: FONT_FAMILY.MONTSERRATSEMIBOLD,
    fontSize: FONT_SIZE.f14,
    color: COLOR.BLACK2,
    textAlign: 'center',
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: 16 },
  rowText: { flexShrink: 1, maxWidth: '90%' },
  fact: { fontFamily: FONT_FAMILY.MONTSERRATMEDIUM, fontSize: FONT_SIZE.f12, color: COLOR.BLACK2 },
});
