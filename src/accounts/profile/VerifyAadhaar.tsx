import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { VeloraButton } from '../../ui/buttons';
import { PinInput, VeloraInput, type PinValue } from '../../ui/fields';
import { Header } from '../../ui/headers';
import { Screen } from '../../ui/Screen';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../../ui/tokens';

/** Shows how an OTP for the Aadhaar number will look. It sends and checks nothing, and leads on to the profile's form. */
export function VerifyAadhaar({ navigation }: ScreenProps<'VerifyAadhaar'>) {
  const { t } = useI18n();
  const [otp, setOtp] = useState<PinValue>([]);
  useBackButton();

  return (
    <Screen>
      <Header title="Verify Aadhaar" hasBackButton />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
        <VeloraInput label="Aadhaar Number" mandate editable={false} value="1234 5678 9120" />
        <VeloraText style={styles.sent}>OTP has been sent to your mobile number linked with Aadhaar</VeloraText>
        <PinInput label="Enter OTP" value={otp} setPinInput={setOtp} />
        <CustomText style={styles.resend}>
          {t('Resend OTP')}
          <CustomText style={styles.time}>{'  04:51'}</CustomText>
        </CustomText>
        <VeloraButton text="VERIFY AADHAAR" customStyle={styles.button} onPress={() => navigation.navigate('UpdateProfile')} />
      </ScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { gap: 20, padding: 20 },
  sent: { fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: FONT_SIZE.f13, color: COLOR.GREEN_2 },
  resend: { fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: FONT_SIZE.f14, color: COLOR.MUTED_GREY },
  time: { color: COLOR.BLACK },
  button: { marginHorizontal: 0 },
});
