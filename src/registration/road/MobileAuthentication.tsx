import { Image } from 'expo-image';
import { useEffect, useRef } from 'react';
import { StyleSheet, type ScrollView } from 'react-native';
import { useI18n } from '../../core/i18n';
import { displayMobileEnd } from '../../core/text/masks';
import { OtpEntry } from '../../ui/fields';
import { CustomModal } from '../../ui/frames';
import { appImages } from '../../ui/images';
import { LoaderData } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import type { Road } from './roads';
import { StepPage } from './StepPage';
import { useOtp, type OtpValues } from './useOtp';

type Lines = (number: string, t: (text: string) => string) => string[];

/** What is said of the number before the OTP is sent, and after. */
const ABOUT_THE_NUMBER: Record<Road['name'], { before: Lines; after: Lines }> = {
  registration: {
    before: (number, t) => [displayMobileEnd(number), t('OTP will be sent to this mobile number')],
    after: (number, t) => [`${t('OTP has been sent to')} ${displayMobileEnd(number)}\n${t('Enter the OTP to verify.')}`],
  },
  nominee: {
    before: (number, t) => [t('OTP will be sent to your mobile number'), number],
    after: (_, t) => [t('OTP has been sent to your mobile number.Use the OTP to verify.')],
  },
};

interface Props {
  road: Road;
  values: OtpValues;
  /** Both take the panel away. */
  onVerified: () => void;
  onLeave: () => void;
}

/** The beneficiary proves her mobile number by an OTP. It covers its screen for as long as it is drawn. */
export function MobileAuthentication({ road, values, onVerified, onLeave }: Props) {
  const { t } = useI18n();
  const otp = useOtp(road, values, onVerified);
  const scroller = useRef<ScrollView>(null);
  useEffect(() => void scroller.current?.scrollToEnd(), [otp.saysIncorrect]);

  const { isSending, isVerifying } = otp;
  const lines = ABOUT_THE_NUMBER[road.name][otp.isSent ? 'after' : 'before'](values.mobile_number ?? '', t);
  return (
    <CustomModal transparent backdrop={COLOR.WHITE} onRequestClose={onLeave}>
      <StepPage
        scroller={scroller}
        onBack={onLeave}
        picture={<Image source={appImages.MIGRATED_AADHAR} contentFit="contain" style={styles.picture} />}
        heading={otp.isSent ? 'Verification' : 'Mobile Authentication'}
        button={
          otp.isSent
            ? { text: 'VERIFY', onPress: otp.verify, disabled: !otp.canVerify }
            : { text: 'REQUEST OTP', onPress: otp.send, disabled: isSending }
        }
      >
        {lines.map(line => (
          <CustomText key={line} style={styles.line}>
            {line}
          </CustomText>
        ))}
        {otp.isSent && (
          <OtpEntry
            value={otp.digits}
            setPinInput={otp.enter}
            locked={isVerifying}
            onResend={otp.send}
            timerLabel="Time remaining"
            digitsOnly
            expires
          />
        )}
        {(isSending || isVerifying) && <LoaderData />}
        {otp.saysIncorrect && (
          <VeloraText role="alert" style={styles.strip}>
            Incorrect OTP
          </VeloraText>
        )}
      </StepPage>
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  picture: { width: 200, height: 160 },
  line: { ...LOOK.text, textAlign: 'center' },
  strip: { ...LOOK.label, padding: 12, borderRadius: 8, backgroundColor: COLOR.QUATERNARY, color: COLOR.UNVERIFIED, textAlign: 'center' },
});
