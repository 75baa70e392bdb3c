import { Image } from 'expo-image';
import { hideAsync } from 'expo-splash-screen';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useI18n } from '../core/i18n';
import { needsIntroduction } from '../core/introduction';
import type { ScreenProps } from '../core/navigation';
import { NOT_OFFLINE } from '../core/offline';
import { systemAlert } from '../platform/alert';
import { appVersion } from '../platform/appInfo';
import { Button, TextLink } from '../ui/buttons';
import { useIsOnline, useSubmit } from '../ui/hooks';
import { LoaderData } from '../ui/loaders';
import { LOOK } from '../ui/look';
import { ProductLogo } from '../ui/ProductLogo';
import { appImages } from '../ui/images';
import { Screen } from '../ui/Screen';
import { CustomText } from '../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../ui/tokens';
import { Onboard } from './onboarding/Onboard';
import { signIn } from './signIn';

/** Staff sign in here at the identity provider. */
export function Login({ navigation, route }: ScreenProps<'Login'>) {
  const { t } = useI18n();
  const isOnline = useIsOnline();
  const { submit, isSending } = useSubmit(signIn, { savesNothing: true, holdsNothing: true, reopens: 'atOnce' });
  const [introduces, setIntroduces] = useState(route.params.onboardData ?? false);

  useEffect(() => {
    void hideAsync();
    void needsIntroduction().then(setIntroduces);
  }, []);

  return (
    <Screen backgroundColor={COLOR.VERYLIGHTPINK} barColor={COLOR.VERYLIGHTPINK} barStyle="dark">
      <ScrollView contentContainerStyle={styles.page}>
        <View style={styles.product}>
          <ProductLogo size={64} />
          <CustomText role="heading" style={styles.productName}>
            Velora Zovorad
          </CustomText>
        </View>
        <Image source={appImages.USER_ROLES_IMG} contentFit="contain" style={styles.picture} />
        {isSending && <LoaderData />}
        <Button text="LOGIN" isDisable={isSending} onPress={() => (isOnline ? void submit() : systemAlert(NOT_OFFLINE))} />
        <TextLink text="Forgot MPIN/Password" onPress={() => navigation.navigate('Register', { isForgot: true })} />
        <CustomText style={styles.version}>{`${t('Version')} ${appVersion}`}</CustomText>
      </ScrollView>
      <Onboard visible={introduces} onClose={() => setIntroduces(false)} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, alignItems: 'center', padding: 24, gap: 16 },
  product: { marginTop: 16, alignItems: 'center', gap: 8 },
  productName: { fontFamily: FONT_FAMILY.MONTSERRATBOLD, fontSize: FONT_SIZE.f22, color: COLOR.CLOUD_BURST },
  picture: { flex: 1, width: '100%', maxWidth: 420, minHeight: 220 },
  version: LOOK.note,
});
