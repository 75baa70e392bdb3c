import { useEffect, useEffectEvent, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useI18n } from '../../../core/i18n';
import { countDown, minutesAndSeconds } from '../../../core/otpCountdown';
import { useSession } from '../../../core/sessionIds';
import { displayMobileEnd } from '../../../core/text/masks';
import { IconButton, VeloraButton } from '../../../ui/buttons';
import { isCompletePin, OtpEntry, type PinValue } from '../../../ui/fields';
import { BottomSheet } from '../../../ui/frames';
import { useSaveAfter, useSubmit } from '../../../ui/hooks';
import { Icon } from '../../../ui/Icon';
import { LOOK } from '../../../ui/look';
import { CustomText, VeloraText } from '../../../ui/text';
import { COLOR, TOUCH_SIZE } from '../../../ui/tokens';
import { sendWorkerOtp, verifyWorkerOtp } from './requests';

const DIGITS = 4;
const RESEND_AFTER_SECONDS = 299;
const VERIFIED_SHOWS_MS = 3000;

interface Props {
  beneficiaryType: string;
  onClose: () => void;
  onVerified: () => void;
}

/** The worker confirms a registration with a code sent to her own number. Each time it is drawn it sends a new one. */
export function OtpVerificationBottomModal({ beneficiaryType, onClose, onVerified }: Props) {
  const { t } = useI18n();
  const worker = useSession();
  const [sending, setSending] = useState<'running' | 'done' | 'failed'>('running');
  const [digits, setDigits] = useState<PinValue>([]);
  const [error, setError] = useState<string>();
  const [wait, setWait] = useState({ seconds: RESEND_AFTER_SECONDS });
  const [seconds, setSeconds] = useState(wait.seconds);
  useEffect(() => countDown(wait.seconds, 1000, setSeconds), [wait]);

  const send = () =>
    sendWorkerOtp(worker).then(fault => {
      setSending(fault ? 'failed' : 'done');
      setWait({ seconds: fault ? 0 : RESEND_AFTER_SECONDS });
      setError(fault);
    });
  const sendFirst = useEffectEvent(send);
  useEffect(() => void sendFirst(), []);

  const enter = (entered: PinValue) => {
    setDigits(entered);
    setError(undefined);
  };

  const resend = () => {
    enter([]);
    setSending('running');
    setWait({ seconds: RESEND_AFTER_SECONDS });
    void send();
  };

  const verification = useSubmit(
    async () => {
      Keyboard.dismiss();
      setError(undefined);
      const fault = await verifyWorkerOtp(worker, digits.join(''), beneficiaryType);
      setError(fault);
      return fault === undefined;
    },
    { savesNothing: true },
  );
  const isVerified = verification.isDone;
  const isLocked = sending === 'running' || verification.isSent;

  useSaveAfter(onVerified, VERIFIED_SHOWS_MS, isVerified);

  const close = () => isVerified || onClose();
  const maskedNumber = displayMobileEnd(worker?.mobile_number);

  return (
    <BottomSheet visible onBack={close} style={styles.sheet}>
      <View style={styles.head}>
        <VeloraText role="heading" style={styles.title}>
          Mobile Verification
        </VeloraText>
        {!isVerified && <IconButton icon="close" label="Close" onPress={close} />}
      </View>
      {sending !== 'failed' && (
        <CustomText style={LOOK.text}>
          {`${t('OTP has been sent to your mobile number')}\n${maskedNumber}. ${t('Enter the OTP to verify.')}`}
        </CustomText>
      )}
      <OtpEntry
        length={DIGITS}
        digitsOnly
        value={digits}
        setPinInput={enter}
        locked={isLocked}
        isRed={!!error}
        timer={minutesAndSeconds(isVerified ? 0 : seconds)}
        timerLabel="Time remaining"
        onResend={resend}
      >
        {!!error && <Notice text={error} />}
        {isVerified && <Notice text={t('OTP verified')} isGood />}
      </OtpEntry>
      <VeloraButton
        text="VERIFY"
        isDisable={isLocked || !isCompletePin(digits, DIGITS)}
        onPress={() => verification.submit()}
        customStyle={styles.button}
      />
    </BottomSheet>
  );
}

function Notice({ text, isGood = false }: { text: string; isGood?: boolean }) {
  const color = isGood ? COLOR.GREEN_2 : COLOR.ALERT_RED;
  return (
    <View role="alert" style={[styles.notice, { backgroundColor: isGood ? COLOR.PALE_GREEN : COLOR.VERYLIGHTPINK }]}>
      <Icon name={isGood ? 'check-circle' : 'alert-circle'} size={20} color={color} />
      <CustomText style={[styles.noticeText, { color }]}>{text}</CustomText>
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { gap: 12, paddingTop: 16 },
  head: { minHeight: TOUCH_SIZE, flexDirection: 'row', alignItems: 'center', marginEnd: -10 },
  title: { ...LOOK.heading, flex: 1 },
  notice: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 12, padding: 10, borderRadius: 8 },
  noticeText: { ...LOOK.text, flex: 1 },
  button: { marginHorizontal: 0 },
});
