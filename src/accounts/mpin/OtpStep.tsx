import { StyleSheet } from 'react-native';
import { NO_COUNTDOWN } from '../../core/otpCountdown';
import { useContextState } from '../../core/store/contextStore';
import { OtpEntry, type PinValue } from '../../ui/fields';
import { VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../../ui/tokens';
import { otpError, otpSuccess } from './proof';

interface Props {
  otp: PinValue;
  onChange: (otp: PinValue) => void;
  onResend: () => void;
}

/** The one-time password, with what the back end last said about it. */
export function OtpStep({ otp, onChange, onResend }: Props) {
  const isCounting = useContextState(state => state.timer !== NO_COUNTDOWN);
  const error = otpError.useValue();
  const success = otpSuccess.useValue();

  return (
    <OtpEntry label="Enter OTP" value={otp} setPinInput={onChange} onResend={onResend} errorMessage={error} isBackgroundColor>
      {isCounting && success !== '' && <VeloraText style={styles.success}>{success}</VeloraText>}
    </OtpEntry>
  );
}

const styles = StyleSheet.create({
  success: { marginTop: 4, fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: FONT_SIZE.f12, color: COLOR.GREEN_2 },
});
