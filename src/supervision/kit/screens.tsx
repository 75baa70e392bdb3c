import { ImageBackground } from 'expo-image';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { appNavigation } from '../../core/navigation';
import { IconButton } from '../../ui/buttons';
import { LOOK } from '../../ui/look';
import { Screen } from '../../ui/Screen';
import { CustomText } from '../../ui/text';
import { COLOR, FONT_SIZE, TOUCH_SIZE } from '../../ui/tokens';
import { GROUND, NAVY, TYPE } from './look';

export const DIAMONDS = require('../../assets/images/diamond.svg') as number;

interface HeaderProps {
  title: string;
  /** For a title that is data, or is never translated. */
  asWritten?: boolean;
  /** Null leaves the arrow out. */
  onBack?: (() => void) | null;
}

/** A back arrow and a title, in white. */
export function TitleLine({ title, asWritten, onBack = appNavigation.goBack }: HeaderProps) {
  const { t } = useI18n();
  return (
    <View style={styles.titleLine}>
      {onBack ? <IconButton icon="arrow-left" label="Back" color={COLOR.WHITE} onPress={onBack} /> : <View style={LOOK.disc(TOUCH_SIZE)} />}
      <CustomText role="heading" numberOfLines={2} style={styles.title}>
        {asWritten ? title : t(title)}
      </CustomText>
    </View>
  );
}

interface FrameProps {
  children: ReactNode;
  /** Above the centre's tab bar. */
  inTabs?: boolean;
  backgroundColor?: string;
}

export const BareScreen = ({ children, inTabs, backgroundColor = GROUND }: FrameProps) => (
  <Screen barColor={NAVY} backgroundColor={backgroundColor} clearFoot={!inTabs}>
    {children}
  </Screen>
);

/** A screen under the navy header. */
export const SupervisionScreen = ({ children, inTabs, backgroundColor, ...header }: FrameProps & HeaderProps) => (
  <BareScreen inTabs={inTabs} backgroundColor={backgroundColor}>
    <View style={styles.navy}>
      <TitleLine {...header} />
    </View>
    {children}
  </BareScreen>
);

/** A screen whose content scrolls on a sheet over the lower edge of a picture. */
export const SheetScreen = ({ header, children, inTabs }: FrameProps & { header: ReactNode }) => (
  <BareScreen inTabs={inTabs}>
    <ImageBackground source={DIAMONDS} style={styles.picture}>
      {header}
    </ImageBackground>
    <ScrollView style={styles.sheet} contentContainerStyle={styles.cards}>
      {children}
    </ScrollView>
  </BareScreen>
);

/** Cards one below the other. */
export const Cards = ({ children }: { children: ReactNode }) => (
  <ScrollView keyboardShouldPersistTaps="handled">
    <View style={styles.cards}>{children}</View>
  </ScrollView>
);

const OVERLAP = 35;

const styles = StyleSheet.create({
  navy: { backgroundColor: NAVY },
  // The title keeps clear of the arrow on both sides, so that it stays in the middle.
  titleLine: { minHeight: 50, flexDirection: 'row', alignItems: 'center', paddingStart: 6, paddingEnd: TOUCH_SIZE + 6 },
  title: { ...TYPE.label, flex: 1, paddingVertical: 8, fontSize: FONT_SIZE.f16, color: COLOR.WHITE, textAlign: 'center' },
  picture: { paddingBottom: OVERLAP + 16, backgroundColor: NAVY },
  sheet: { marginTop: -OVERLAP, borderTopLeftRadius: 22, borderTopRightRadius: 22, backgroundColor: GROUND },
  cards: { gap: 14, padding: 15 },
});
