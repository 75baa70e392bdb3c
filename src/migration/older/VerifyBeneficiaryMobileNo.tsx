import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { asText } from '../../core/forms/checks';
import { useI18n } from '../../core/i18n';
import type { ScreenProps } from '../../core/navigation';
import { NO_COUNTDOWN, restartCountdown, stopCountdown } from '../../core/otpCountdown';
import { Api, dataOf, errorText, postSealed } from '../../core/request';
import { useContextState } from '../../core/store/contextStore';
import { tellFault } from '../../core/tellFault';
import { ConsentBox } from '../../ui/choices';
import { OtpEntry, PhoneInput, type PinValue } from '../../ui/fields';
import { useLoad } from '../../ui/hooks';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { askForOtp, deviceId, searchBeneficiaries, type OtpId } from '../transfer/requests';
import { useOtpCheck } from '../transfer/useOtpCheck';
import { OlderForm } from './OlderForm';

const CONSENT = 'I have taken consent from the beneficiary to verify his/her details.';

export function VerifyBeneficiaryMobileNo({ navigation, route: { params } }: ScreenProps<'VerifyBeneficiaryMobileNo'>) {
  const { t } = useI18n();
  const hersOnRecord = asText(params.beneficiary?.mobile);
  const mobile = hersOnRecord || params.phoneAadhaar;
  const [sent, setSent] = useState<{ id?: OtpId }>();
  const [digits, setDigits] = useState<PinValue>([]);
  const [fault, setFault] = useState('');
  const [hasConsent, setConsent] = useState(false);
  const id = sent?.id || params.idSend || params.resId;

  const hasEnded = useContextState(state => state.timer === NO_COUNTDOWN);
  useEffect(() => (hasEnded ? undefined : () => setFault('')), [hasEnded]);
  useEffect(() => stopCountdown, []);

  const send = (knownId?: OtpId) => askForOtp(Api.MOBILE_VERIFY_RESEND_OTP, mobile, knownId);
  const onSent = (newId?: OtpId) => {
    setSent({ id: newId });
    if (navigation.isFocused()) restartCountdown();
  };
  useLoad(() => send(params.idSend), { on: 'mount', afterSaves: false, enabled: !!mobile && !hersOnRecord, onLoaded: onSent });
  const resend = () => void send(id).then(onSent, tellFault);

  const checkOtp = useOtpCheck(async otp =>
    postSealed(Api.MOBILE_VERIFY_VERIFY_OTP, { id, mobile, device_unique_id: await deviceId(), otp }),
  );
  const verify = async () => {
    if (!hasConsent) throw new Error('Please Tick the check box to confirm beneficiary consent taken');
    const reply = await checkOtp(digits.join(''));
    setFault(reply?.error ? errorText(reply) : '');
    if (reply) dataOf(reply);
    await searchBeneficiaries(mobile, navigation);
  };

  return (
    <OlderForm title="Verify Beneficiary Mobile Number" buttonText="VERIFY" onSubmit={verify}>
      <PhoneInput label="Mobile No. of beneficiary" value={mobile ?? ''} editable={false} />
      {sent && <VeloraText style={LOOK.note}>OTP has been sent to your mobile number</VeloraText>}
      <OtpEntry label="Enter OTP" value={digits} setPinInput={setDigits} errorMessage={fault} expires onResend={id ? resend : undefined} />
      <View style={styles.wait}>
        <VeloraText style={LOOK.note}>Wait few minutes for the OTP.</VeloraText>
        <VeloraText style={LOOK.note}>{"don't close!"}</VeloraText>
      </View>
      <ConsentBox text={t(CONSENT)} isTicked={hasConsent} onChange={setConsent} />
    </OlderForm>
  );
}

const styles = StyleSheet.create({
  wait: { alignItems: 'center' },
});
