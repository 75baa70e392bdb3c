import { Image } from 'expo-image';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { TextLink } from '../../ui/buttons';
import { Header } from '../../ui/headers';
import { LOOK } from '../../ui/look';
import { ProductLogo } from '../../ui/ProductLogo';
import { Screen } from '../../ui/Screen';
import { VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../../ui/tokens';

interface Props {
  picture: number;
  title: string;
  hint?: string;
  onLogin: () => void;
  /** Stands below the way back to the sign-in. */
  foot?: ReactNode;
  children: ReactNode;
}

/** The frame of the screens on which somebody without a session proves who they are and sets an MPIN. */
export const ProofFrame = ({ picture, title, hint, onLogin, foot, children }: Props) => (
  <Screen backgroundColor={COLOR.VERYLIGHTPINK} barColor={COLOR.VERYLIGHTPINK} barStyle="dark">
    <Header isLight customTitle={<View />} />
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
      <View style={styles.pictures}>
        <Image source={picture} contentFit="contain" style={styles.picture} />
        <ProductLogo size={56} />
      </View>
      <VeloraText role="heading" style={styles.title}>
        {title}
      </VeloraText>
      {hint && <VeloraText style={styles.hint}>{hint}</VeloraText>}
      <View style={styles.fields}>{children}</View>
      <View style={styles.line}>
        <VeloraText style={styles.text}>Already have an account?</VeloraText>
        <TextLink text="Login" onPress={onLogin} style={styles.link} />
      </View>
      {foot}
    </ScrollView>
  </Screen>
);

const styles = StyleSheet.create({
  page: { flexGrow: 1, paddingHorizontal: 24, paddingBottom: 24 },
  // Side by side, so that field and button stay in view on a small phone.
  pictures: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 16 },
  picture: { width: 120, height: 104 },
  title: {
    marginTop: 16,
    fontFamily: FONT_FAMILY.MONTSERRATBOLD,
    fontSize: FONT_SIZE.f22,
    color: COLOR.CLOUD_BURST,
    textAlign: 'center',
  },
  hint: {
    marginTop: 8,
    fontFamily: FONT_FAMILY.POPPINSREGULAR,
    fontSize: FONT_SIZE.f14,
    color: COLOR.STEEL_GREY,
    textAlign: 'center',
  },
  fields: { gap: 20, marginTop: 28 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', columnGap: 2, marginTop: 12 },
  text: { flexShrink: 1, ...LOOK.text },
  link: { paddingHorizontal: 6 },
});
