import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '../../core/navigation';
import { VeloraButton } from '../../ui/buttons';
import { appImages } from '../../ui/images';
import { Screen } from '../../ui/Screen';
import { VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../../ui/tokens';

/** How the eKYC of a worker or helper has ended. */
export function AWHSuccessScreen({ navigation, route }: ScreenProps<'AWHSuccessScreen'>) {
  const { error, fromScreen } = route.params;
  const ground = error ? COLOR.WHITE : COLOR.VERY_LIGHT_BLUE;

  return (
    <Screen backgroundColor={ground} barColor={ground} barStyle="dark">
      <View style={styles.page}>
        <Image
          source={error ? appImages.BENE_KYC_ERROR_INFO : appImages.SUCCESS_LOGO}
          contentFit="contain"
          style={styles.picture}
        />
        <VeloraText role="heading" style={styles.text}>
          {error ? 'An error occured while processing your request' : 'e-KYC has been successfully completed'}
        </VeloraText>
      </View>
      <VeloraButton
        text={error ? 'TRY AGAIN' : 'GO TO MY PROFILE'}
        customStyle={styles.button}
        onPress={() => navigation.navigate('AWHProfileScreen', { fromScreen })}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 24, padding: 24 },
  picture: { width: 220, height: 220 },
  text: { fontFamily: FONT_FAMILY.POPPINSSEMIBOLD, fontSize: FONT_SIZE.f18, color: COLOR.BLACK2, textAlign: 'center' },
  button: { margin: 24, marginHorizontal: 24, backgroundColor: COLOR.LIGHT_BLUE },
});
