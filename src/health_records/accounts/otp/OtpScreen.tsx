import { StyleSheet, View } from 'react-native';
import { useBackButton } from '../../../core/navigation';
import { Button } from '../../../ui/buttons';
import { OtpEntry, VeloraInput } from '../../../ui/fields';
import { Header } from '../../../ui/headers';
import { LOOK } from '../../../ui/look';
import { Screen } from '../../../ui/Screen';
import { VeloraText } from '../../../ui/text';
import { COLOR } from '../../../ui/tokens';
import { Page } from '../../parts';
import { OTP_LENGTH, useOtpSteps, type OtpRequests } from './useOtpSteps';

interface Props extends OtpRequests {
  title: string;
  line?: string;
  /** The number that the password is to prove. */
  identity: { label: string; value: string };
}

export function OtpScreen({ title, line, identity, ...requests }: Props) {
  const { stage, otp, setOtp, resend, canVerify, verify } = useOtpSteps(requests);
  useBackButton();

  return (
    <Screen>
      <Header title={title} hasBackButton />
      <Page>
        {line && <VeloraText style={LOOK.text}>{line}</VeloraText>}
        <VeloraInput {...identity} mandate editable={false} />
        {stage.type === 'failed' && (
          <VeloraText role="alert" style={styles.failed}>
            {stage.text}
          </VeloraText>
        )}
        {stage.type === 'sent' ? (
          <>
            <VeloraText style={styles.sent}>6 digit OTP has been sent to registered Mobile number, Please check and enter.</VeloraText>
            <OtpEntry label="Enter OTP" length={OTP_LENGTH} value={otp} setPinInput={setOtp} onResend={resend} />
          </>
        ) : (
          <View>
            <VeloraText style={styles.wait}>Wait few minutes for the OTP.</VeloraText>
            <VeloraText style={styles.wait}>{"don't close!"}</VeloraText>
          </View>
        )}
        <Button text="VERIFY OTP" isDisable={!canVerify} onPress={verify} />
      </Page>
    </Screen>
  );
}

const styles = StyleSheet.create({
  sent: { ...LOOK.text, color: COLOR.GREEN_2 },
  failed: { ...LOOK.text, color: COLOR.ALERT_RED },
  wait: { ...LOOK.text, color: COLOR.STEEL_GREY, textAlign: 'center' },
});
