import { useEffect, useEffectEvent, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { NO_COUNTDOWN } from '../../core/otpCountdown';
import { useContextState } from '../../core/store/contextStore';
import { TextLink } from '../buttons';
import { LOOK } from '../look';
import { CustomText } from '../text';
import { PinInput, type PinInputProps } from './PinInput';

interface ResendProps {
  onResend: () => void;
  /** "mm:ss" of a countdown of the caller's own; else the app's. */
  timer?: string;
  /** Stands before the time. */
  timerLabel?: string;
  locked?: boolean;
}

function useTimer(own: string | undefined): string {
  const shared = useContextState(state => state.timer);
  return own ?? shared;
}

/** Offers another one-time password once the countdown has ended. */
export function ResendRow({ onResend, timer: own, timerLabel, locked = false }: ResendProps) {
  const { t } = useI18n();
  const timer = useTimer(own);
  const isCounting = timer !== NO_COUNTDOWN;
  const disabled = isCounting || locked;

  return (
    <View style={styles.line}>
      <TextLink text="Resend OTP" disabled={disabled} onPress={() => onResend()} />
      {isCounting && (
        <CustomText role="timer" style={LOOK.label}>
          {timerLabel ? `${t(timerLabel)} ${timer}` : timer}
        </CustomText>
      )}
    </View>
  );
}

interface Props extends PinInputProps, Omit<ResendProps, 'onResend'> {
  /** Without it there is no resend row. */
  onResend?: () => void;
  /** The boxes are emptied when the countdown ends and when another password is asked for. */
  expires?: boolean;
  /** Stands between the boxes and the resend row. */
  children?: ReactNode;
}

/** The boxes of a one-time password with their resend row. */
export function OtpEntry({ onResend, timer: own, timerLabel, expires = false, children, ...boxes }: Props) {
  const timer = useTimer(own);
  const hasEnded = timer === NO_COUNTDOWN;
  const expire = () => expires && boxes.value.length > 0 && boxes.setPinInput?.([]);

  const onEnd = useEffectEvent(expire);
  useEffect(() => {
    if (hasEnded) onEnd();
  }, [hasEnded]);

  const resend = () => {
    expire();
    onResend?.();
  };

  return (
    <View>
      <PinInput isVisible={!boxes.label} {...boxes} />
      {children}
      {onResend && <ResendRow onResend={resend} timer={timer} timerLabel={timerLabel} locked={boxes.locked} />}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', columnGap: 12 },
});
