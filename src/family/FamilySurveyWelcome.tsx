import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { useI18n } from '../core/i18n';
import type { ScreenProps } from '../core/navigation';
import { appImages } from '../ui/images';
import { LOOK } from '../ui/look';
import { Screen } from '../ui/Screen';
import { VeloraText } from '../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../ui/tokens';
import { PictureButton, SurveyHeader } from './pieces';

/** Greets a worker whose phone holds no family yet. */
export function FamilySurveyWelcome({ navigation }: ScreenProps<'FamilySurveyWelcome'>) {
  const { t } = useI18n();
  return (
    <Screen>
      <SurveyHeader>
        <View style={styles.greeting}>
          <Image source={appImages.FAMILY_LOGO} contentFit="contain" style={styles.logo} />
          <VeloraText style={styles.welcome}>Welcome to</VeloraText>
          <VeloraText role="heading" style={styles.title}>
            Family Survey
          </VeloraText>
          <Image source={appImages.SURVEYED_FAMILY} contentFit="contain" style={styles.family} />
        </View>
      </SurveyHeader>
      <View style={styles.start}>
        <PictureButton
          picture={appImages.PROFILE_LOGO}
          label={t('Add Family')}
          size={120}
          onPress={() => navigation.navigate('AddFamily')}
        />
        <View style={styles.pointer} />
        <VeloraText style={styles.bubble}>Start by adding family to the survey module</VeloraText>
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({
  greeting: { alignItems: 'center', marginTop: -24 },
  family: { width: 168, height: 120, marginTop: 8 },
  logo: { width: 72, height: 72, marginBottom: 12 },
  welcome: { ...LOOK.text, fontSize: FONT_SIZE.f16, color: COLOR.WHITE },
  title: { fontFamily: FONT_FAMILY.POPPINSBOLD, fontSize: FONT_SIZE.f27, color: COLOR.WHITE },
  start: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 40 },
  pointer: { width: 16, height: 16, marginTop: 16, marginBottom: -8, backgroundColor: COLOR.ATHENS_GRAY, transform: [{ rotate: '45deg' }] },
  bubble: { ...LOOK.label, padding: 16, borderRadius: 10, backgroundColor: COLOR.ATHENS_GRAY, textAlign: 'center' },
});
