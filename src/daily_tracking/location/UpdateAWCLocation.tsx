import dayjs from 'dayjs';
import { Image } from 'expo-image';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { VeloraButton } from '../../ui/buttons';
import { CardDialog } from '../../ui/choices';
import { inLanguage } from '../../ui/dates';
import { Header } from '../../ui/headers';
import { Icon } from '../../ui/Icon';
import { useSubmit } from '../../ui/hooks';
import { appImages } from '../../ui/images';
import { LOOK } from '../../ui/look';
import { Screen } from '../../ui/Screen';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { captureLocation } from './captureLocation';

const [TITLE, CAPTURED] = ['AWC Location', 'AWC Location Captured and Saved successfully'];

/** The worker records the centre's position while standing there. */
export function UpdateAWCLocation({ navigation, route }: ScreenProps<'UpdateAWCLocation'>) {
  const { t, lang } = useI18n();
  const { getLatLong = false, updated_at } = route.params;
  const [isKnown, setKnown] = useState(getLatLong);
  const [isCaptured, setCaptured] = useState(false);
  const { submit, isSending } = useSubmit(captureLocation, {
    about: t(TITLE),
    success: CAPTURED,
    after: () => setCaptured(true),
    reopens: 'atOnce',
  });
  useBackButton();

  return (
    <Screen backgroundColor={COLOR.WILD_SAND}>
      <Header title={TITLE} hasBackButton />
      <ScrollView contentContainerStyle={styles.page}>
        {isKnown ? (
          <View style={styles.card}>
            <View style={styles.row}>
              <View style={styles.fill}>
                <VeloraText style={styles.title}>AWC Location</VeloraText>
                <CustomText style={styles.text}>
                  {`${t('Last captured on')} ${updated_at ? inLanguage(dayjs(updated_at), lang).format('DD MMMM YYYY') : ''}`}
                </CustomText>
              </View>
              <View style={styles.success}>
                <Image source={appImages.HI_SUCCESS_ICON} style={styles.tick} />
                <VeloraText style={styles.text}>Success</VeloraText>
              </View>
            </View>
            <VeloraButton text="Update" onPress={() => setKnown(false)} customStyle={styles.button} />
          </View>
        ) : (
          <>
            <Image source={appImages.AreYouAtAWC} contentFit="contain" style={styles.picture} />
            <View style={styles.card}>
              <VeloraText style={styles.title}>Are you at Anganwadi Center now?</VeloraText>
              <View style={styles.row}>
                <View style={styles.fill}>
                  <VeloraButton text="Yes" isDisable={isSending} onPress={() => void submit()} customStyle={styles.button} />
                </View>
                <View style={styles.fill}>
                  <VeloraButton text="No" onPress={() => navigation.goBack()} customStyle={styles.button} />
                </View>
              </View>
            </View>
            <View style={[styles.card, styles.row]}>
              <Icon name="information-outline" color={COLOR.LIGHT_BLUE} />
              <VeloraText style={[styles.fill, styles.text]}>
                This feature should be used only when you are at Anganwadi Center so that accurate location of AWC can be captured.
              </VeloraText>
            </View>
          </>
        )}
      </ScrollView>
      {isCaptured && (
        <CardDialog
          picture={appImages.HI_SUCCESS_ICON}
          title={t(CAPTURED)}
          buttons={[{ text: t('OK'), isFilled: true, onPress: () => navigation.goBack() }]}
          onClose={() => setCaptured(false)}
        />
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  page: { padding: 16, gap: 16 },
  picture: { width: '100%', height: 220 },
  card: { padding: 16, gap: 16, ...LOOK.card },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  button: { marginHorizontal: 0 },
  success: { alignItems: 'center', gap: 4 },
  tick: { width: 32, height: 32 },
  title: LOOK.heading,
  text: LOOK.text,
});
