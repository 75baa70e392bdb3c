import { Image } from 'expo-image';
import { StyleSheet } from 'react-native';
import type { ScreenProps } from '../../core/navigation';
import { appImages } from '../../ui/images';
import { ResultPage } from '../../ui/results/ResultPage';
import { Screen } from '../../ui/Screen';
import { COLOR } from '../../ui/tokens';

/** How the eKYC of a worker or helper has ended. */
export function AWHSuccessScreen({ navigation, route }: ScreenProps<'AWHSuccessScreen'>) {
  const { error, fromScreen } = route.params;
  const ground = error ? COLOR.WHITE : COLOR.VERY_LIGHT_BLUE;

  return (
    <Screen backgroundColor={ground} barColor={ground} barStyle="dark">
      <ResultPage
        picture={
          <Image source={error ? appImages.BENE_KYC_ERROR_INFO : appImages.SUCCESS_LOGO} contentFit="contain" style={styles.picture} />
        }
        title={error ? 'An error occured while processing your request' : 'e-KYC has been successfully completed'}
        button={{
          text: error ? 'TRY AGAIN' : 'GO TO MY PROFILE',
          onPress: () => navigation.navigate('AWHProfileScreen', { fromScreen }),
        }}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({ picture: { width: 220, height: 220 } });
