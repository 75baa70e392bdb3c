import { useEffect, useRef, useState } from 'react';
import { appConfig } from '../../core/config';
import { useI18n } from '../../core/i18n';
import type { ScreenProps } from '../../core/navigation';
import { restartCountdown, stopCountdown } from '../../core/otpCountdown';
import { Api } from '../../core/request';
import { digitsOf } from '../../core/text/filters';
import { during, sleep } from '../../core/timing';
import { Button } from '../../ui/buttons';
import { PhoneInput, type PinValue } from '../../ui/fields';
import { useCounted } from '../../ui/hooks';
import { appImages } from '../../ui/images';
import { OtpStep } from './OtpStep';
import { postOpenly } from './postOpenly';
import { PrivacyPolicyView } from './PrivacyPolicyView';
import { isOtpShown, otpError, otpSuccess, provedNumber } from './proof';
import { ProofFrame } from './ProofFrame';

const REGISTRATION = {
  title: 'Register Your Account',
  send: Api.REGISTER,
  resend: Api.OTP_RESEND,
  verify: Api.OTP_VERIFY,
};
const FORGOT = {
  title: 'Forgot MPIN/Password',
  send: Api.FORGOT_MPIN,
  resend: Api.FORGOT_MPIN_RESEND,
  verify: Api.FORGOT_MPIN_VERIFY,
};

function numberFault(mobileNumber: string): string {
  if (mobileNumber === '') return 'Enter mobile number';
  return mobileNumber.length === 10 ? '' : 'Enter valid mobile number';
}

/** The programme may have an account for trying the app, whose one-time password never changes. */
const otpFor = (mobileNumber: string, typed: string): string =>
  (mobileNumber === appConfig.TEST_MOBILE_NUMBER && appConfig.TEST_MOBILE_OTP) || typed;

/** Proves by a one-time password that the user holds a mobile number, which then gets its MPIN. */
export function Register({ navigation, route }: ScreenProps<'Register'>) {
  const { t } = useI18n();
  const isForgot = route.params.isForgot ?? false;
  const mode = isForgot ? FORGOT : REGISTRATION;
  const otpShown = isOtpShown.useValue();
  const [mobileNumber, setMobileNumber] = useState('');
  const [numberError, setNumberError] = useState('');
  const [otp, setOtp] = useState<PinValue>([]);
  const [isDisabled, setDisabled] = useState(false);
  const [isAsking, setAsking] = useState(false);
  useCounted('waits', isAsking);
  /** Grows with each change of the number. */
  const edition = useRef(0);
  /** The one with which something is being asked. Two presses can come before the next drawing. */
  const asked = useRef<number>(undefined);

  useEffect(() => {
    otpError.set('');
    if (isForgot) return;
    isOtpShown.set(false);
    stopCountdown();
  }, [isForgot]);

  const changeNumber = (text: string) => {
    edition.current += 1;
    setAsking(false);
    setMobileNumber(digitsOf(text));
    isOtpShown.set(false);
    otpError.set('');
    setNumberError('');
    setDisabled(false);
  };
  const clear = () => {
    changeNumber('');
    otpSuccess.set('');
    setOtp([]);
  };
  const changeOtp = (digits: PinValue) => {
    setOtp(digits);
    setDisabled(digits.join('').length < 4);
  };

  /** A reply counts only for the number that still stands there. */
  const forNumber = <Value,>(work: Promise<Value>) => during(() => edition.current)(work);

  const send = async () => {
    const { error, message } = await forNumber(postOpenly(mode.send, { mobile_number: mobileNumber }));
    otpSuccess.set(error ? '' : message);
    setNumberError(error ? message : '');
    if (error) return;
    isOtpShown.set(true);
    setDisabled(true);
    restartCountdown();
  };

  const resend = async () => {
    const fault = numberFault(mobileNumber);
    if (fault) return otpError.set(fault);
    const { error, message } = await forNumber(postOpenly(mode.resend, { mobile_number: mobileNumber }));
    otpSuccess.set(error ? '' : message);
    if (error) otpError.set(message);
    else restartCountdown();
  };

  const verify = async () => {
    const { error, message, token } = await forNumber(
      postOpenly(mode.verify, { mobile_number: mobileNumber, otp: otpFor(mobileNumber, otp.join('')) }),
    );
    if (error) return otpError.set(message);
    provedNumber.set(mobileNumber);
    otpSuccess.set(message);
    await forNumber(sleep(500));
    if (!navigation.isFocused()) return;
    clear();
    navigation.navigate('MPin', { token: isForgot ? token : '' });
  };

  /** One press, one request: a second OTP would make the first one worthless. */
  const ask = async (request: () => Promise<void>) => {
    if (asked.current === edition.current) return;
    asked.current = edition.current;
    setAsking(true);
    await request();
    asked.current = undefined;
    setAsking(false);
  };

  const proceed = () => {
    const fault = numberFault(mobileNumber);
    setNumberError('');
    if (otpShown && otp.join('') === '') otpError.set('Enter valid otp');
    else if (otpShown && mobileNumber) void ask(verify);
    else if (fault) setNumberError(fault);
    else void ask(send);
  };

  const goToLogin = () => {
    stopCountdown();
    clear();
    navigation.navigate('Login');
  };

  return (
    <ProofFrame
      picture={appImages.MIGRATED_AADHAR}
      title={mode.title}
      hint="OTP will be sent to your mobile number for verification"
      onLogin={goToLogin}
      foot={<PrivacyPolicyView />}
    >
      <PhoneInput
        label="Mobile Number"
        placeholder={t('Enter mobile number')}
        value={mobileNumber}
        onChangeText={changeNumber}
        maxLength={10}
        autoCorrect={false}
        contextMenuHidden
        errorMessage={numberError}
      />
      {otpShown && <OtpStep otp={otp} onChange={changeOtp} onResend={() => void ask(resend)} />}
      <Button text={isForgot && otpShown ? 'VERIFY & PROCEED' : 'GET OTP'} isDisable={isDisabled || isAsking} onPress={proceed} />
    </ProofFrame>
  );
}
