import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { appNavigation, useBackButton } from '../../core/navigation';
import { VeloraButton } from '../../ui/buttons';
import { AppBar } from '../../ui/frames';
import { Icon } from '../../ui/Icon';
import { Spinner } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { Screen } from '../../ui/Screen';
import { COLOR } from '../../ui/tokens';

const GROUND = COLOR.VERY_LIGHT_BLUE;

/** The pale screen of the health day and the community events. */
export function EventScreen({
  title,
  onBack = appNavigation.goBack,
  children,
}: {
  title: string;
  onBack?: () => void;
  children: ReactNode;
}) {
  useBackButton(onBack);
  return (
    <Screen backgroundColor={GROUND} barColor={GROUND} barStyle="dark">
      <AppBar title={title} backgroundColor={GROUND} onBackArrowPress={onBack} />
      {children}
    </Screen>
  );
}

export const CBEVHSNDButton = ({ customStyle, textCustomStyle, ...button }: ComponentProps<typeof VeloraButton>) => (
  <VeloraButton {...button} customStyle={[styles.button, styles.blue, customStyle]} textCustomStyle={[styles.label, textCustomStyle]} />
);

export const Middle = ({ children }: { children: ReactNode }) => <View style={styles.middle}>{children}</View>;

/** Stands where a record will be. */
export const Awaited = () => (
  <Middle>
    <Spinner />
  </Middle>
);

export const NoEventPicture = () => (
  <View style={styles.picture}>
    <Icon name="calendar-blank-outline" size={76} color={COLOR.LIGHT_BLUE} />
  </View>
);

const styles = StyleSheet.create({
  button: { width: 280, maxWidth: '100%', alignSelf: 'center', marginHorizontal: 0 },
  blue: { backgroundColor: COLOR.LIGHT_BLUE },
  label: { fontSize: 15 },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 24, padding: 20 },
  picture: { ...LOOK.disc(148), marginBottom: 16, backgroundColor: COLOR.SOFT_LAVENDER_BLUE },
});
