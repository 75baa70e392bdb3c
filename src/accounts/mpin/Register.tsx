import { useEffect, useState } from 'react';
import { appConfig } from '../../core/config';
import { useI18n } from '../../core/i18n';
import type { ScreenProps } from '../../core/navigation';
import { restartCountdown, stopCountdown } from '../../core/otpCountdown';
import { Api } from '../../core/request';
import { digitsOf } from '../../core/text/filters';
import { Button } from '../../ui/buttons';
import { isCompletePin, PhoneInput, type PinValue } from '../../ui/fields';
import { useSubmit, useTimeout } from '../../ui/hooks';
import { appImages } from '../../ui/images';
import { useScreenShown } from '../../ui/screenShown';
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

type Step = 'send' | 'resend' | 'verify';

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
  /** What the proof gave; it allows a new MPIN. */
  const [token, setToken] = useState<string>();

  useEffect(() => {
    otpError.set('');
    if (isForgot) return;
    isOtpShown.set(false);
    stopCountdown();
  }, [isForgot]);

  const changeNumber = (text: string) => {
    setMobileNumber(digitsOf(text));
    setNumberError('');
    setToken(undefined);
    isOtpShown.set(false);
    otpError.set('');
  };
  const clear = () => {
    changeNumber('');
    otpSuccess.set('');
    setOtp([]);
  };

  const ask = async (step: Step) => {
    setNumberError('');
    const fault = step === 'verify' && otp.join('') === '' ? 'Enter valid otp' : numberFault(mobileNumber);
    if (fault) throw new Error(fault);
    const reply = await postOpenly(mode[step], {
      mobile_number: mobileNumber,
      ...(step === 'verify' && { otp: otpFor(mobileNumber, otp.join('')) }),
    });
    if (reply.error) throw new Error(reply.message);
    return { step, ...reply };
  };
  // One for all steps: a second password would make the first one worthless.
  const { submit, isSending } = useSubmit(ask, {
    key: mobileNumber,
    savesNothing: true,
    holdsNothing: true,
    reopens: 'atOnce',
    onFault: otpShown ? otpError.set : setNumberError,
    after(reply) {
      otpSuccess.set(reply.message);
      if (reply.step === 'verify') return setToken(reply.token);
      if (reply.step === 'send') setOtp([]);
      isOtpShown.set(true);
      restartCountdown();
    },
  });

  const setMpin = () => {
    provedNumber.set(mobileNumber);
    clear();
    navigation.navigate('MPin', { token: isForgot ? token : '' });
  };
  const isShown = useScreenShown();
  const isProved = token !== undefined;
  // Without a number it is another visit's OTP that shows. A press then says what is missing.
  const awaitsOtp = otpShown && mobileNumber !== '' && !isCompletePin(otp);
  // She reads first that it has worked.
  useTimeout(setMpin, 500, isShown && isProved);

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
      {otpShown && <OtpStep otp={otp} onChange={setOtp} onResend={() => submit('resend')} />}
      <Button
        text={isForgot && otpShown ? 'VERIFY & PROCEED' : 'GET OTP'}
        isDisable={isSending || isProved || awaitsOtp}
        onPress={() => submit(otpShown ? 'verify' : 'send')}
      />
    </ProofFrame>
  );
}
