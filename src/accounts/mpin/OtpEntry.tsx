import { Pressable, StyleSheet, View } from 'react-native';
import { useContextState } from '../../core/store/contextStore';
import { PinInput, type PinValue } from '../../ui/fields';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE, TOUCH_SIZE } from '../../ui/tokens';

interface Props {
  otp: PinValue;
  onChange: (otp: PinValue) => void;
  onResend: () => void;
}

/** The one-time password, and another one when the countdown has ended. */
export function OtpEntry({ otp, onChange, onResend }: Props) {
  const timer = useContextState(state => state.timer);
  const error = useContextState(state => state.otp_error);
  const success = useContextState(state => state.otp_sucess);
  const isCounting = timer !== '00:00';

  return (
    <View>
      <PinInput label="Enter OTP" value={otp} setPinInput={onChange} errorMessage={error} isBackgroundColor />
      {isCounting && success !== '' && <VeloraText style={styles.success}>{success}</VeloraText>}
      <View style={styles.line}>
        <Pressable role="link" disabled={isCounting} onPress={onResend} style={styles.link}>
          <VeloraText style={[styles.text, { color: isCounting ? COLOR.GREY : COLOR.BLUE_LIGHT }]}>Resend OTP</VeloraText>
        </Pressable>
        {isCounting && (
          <CustomText role="timer" style={styles.text}>
            {timer}
          </CustomText>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  success: { marginTop: 4, fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: FONT_SIZE.f12, color: COLOR.GREEN_2 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  link: { minHeight: TOUCH_SIZE, justifyContent: 'center' },
  text: LOOK.label,
});
