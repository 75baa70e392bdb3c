import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useBackButton, useNavigation, type Navigation, type ScreenProps } from '../../core/navigation';
import { restartCountdown, stopCountdown } from '../../core/otpCountdown';
import { Api, dataOf, errorMessages, postSealed } from '../../core/request';
import { fillPlaces } from '../../core/text/labels';
import { isCompletePin, OtpEntry, type PinValue } from '../../ui/fields';
import { useSubmit } from '../../ui/hooks';
import { appImages } from '../../ui/images';
import { LoaderData } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { NoDataFound } from '../../ui/NothingToShow';
import { useScreenShown } from '../../ui/screenShown';
import { VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import type { OtpParams } from '../routes';
import { TransferPage, useBanner } from './entryPages';
import { deviceId, searchBeneficiaries } from './requests';
import { useOtpCheck } from './useOtpCheck';

interface Mode {
  /** Else the screen before has had it sent, and the worker may ask for another. */
  sendsAtFocus: boolean;
  verify: (params: OtpParams, otp: string) => ReturnType<typeof postSealed>;
  next: (params: OtpParams, navigation: Navigation) => unknown;
}

/** By the screen that opened it: the number to search for, or that of one candidate. */
const MODES: Record<OtpParams['fromScreen'], Mode> = {
  SearchMigratedBeneficiaries: {
    sendsAtFocus: false,
    verify: async ({ resId, phoneAadhaar }, otp) =>
      postSealed(Api.MOBILE_VERIFY_OTP, { id: resId, mobile: phoneAadhaar, device_unique_id: await deviceId(), otp }),
    next: ({ phoneAadhaar }, navigation) => searchBeneficiaries(phoneAadhaar, navigation),
  },
  BeneficiariesListing: {
    sendsAtFocus: true,
    verify: ({ searchObj: { awc_id, beneficiary_type, beneficiary_id } = {}, phoneAadhaar }, otp) =>
      postSealed(Api.MOBILE_VERIFY_VERIFY_OTP, { awc_id, beneficiary_type, beneficiary_id, otp, mobile_number: phoneAadhaar }),
    next: ({ searchObj = {} }, navigation) => navigation.isFocused() && navigation.navigate('AadhaarVerification', { searchObj }),
  },
};

export function VerifyMobileOtp({ route: { params } }: ScreenProps<'VerifyMobileOtp'>) {
  const { phoneAadhaar, fromScreen } = params;
  if (!phoneAadhaar || !fromScreen) return <NoDataFound title="Verification" />;
  return <Otp key={`${fromScreen} ${phoneAadhaar}`} params={{ ...params, phoneAadhaar, fromScreen }} />;
}

function Otp({ params }: { params: OtpParams }) {
  const { t } = useI18n();
  const { sendsAtFocus, verify, next } = MODES[params.fromScreen];
  const navigation = useNavigation();
  const isShown = useScreenShown();
  const [digits, setDigits] = useState<PinValue>([]);
  const [isWrong, setWrong] = useBanner();
  useBackButton();

  const send = async () => {
    setWrong(false);
    dataOf(await postSealed(Api.MIGRATION_SEND_OTP, { mobile_number: params.phoneAadhaar }));
    if (navigation.isFocused()) restartCountdown();
  };
  const sending = useSubmit(send, { savesNothing: true, holdsNothing: true, reopens: 'atOnce' });

  const checkOtp = useOtpCheck(otp => verify(params, otp));
  const check = async () => {
    const reply = await checkOtp(digits.join(''));
    if (reply?.error && errorMessages(reply).length === 0 && reply.data.message === 'Invalid OTP.') return setWrong(true);
    if (reply) dataOf(reply);
    await next(params, navigation);
  };
  const checking = useSubmit(check, { savesNothing: true, reopens: 'atOnce' });

  useEffect(() => {
    if (!sendsAtFocus) restartCountdown();
  }, [sendsAtFocus]);
  const cameToFront = useEffectEvent(() => sendsAtFocus && sending.submit());
  useEffect(() => {
    if (!isShown) return;
    void cameToFront();
    return () => {
      stopCountdown();
      setDigits([]);
      setWrong(false);
    };
  }, [isShown, setWrong]);

  return (
    <TransferPage
      picture={appImages.MIGRATED_AADHAR}
      title="Verification"
      lead={fillPlaces(t('OTP has been sent to {0}.'), String(params.phoneAadhaar))}
      isBusy={checking.isSending}
      banner={isWrong && 'Wrong OTP entered'}
      button={{ text: 'VERIFY', disabled: !isCompletePin(digits), onPress: () => void checking.submit() }}
      onBack={() => navigation.navigate(params.fromScreen)}
    >
      <VeloraText style={styles.hint}>Use the OTP to verify.</VeloraText>
      <OtpEntry
        value={digits}
        setPinInput={setDigits}
        digitsOnly
        expires
        timerLabel="Time remaining"
        onResend={sendsAtFocus ? undefined : sending.submit}
      />
      {/* The code may come before the answer, so the wait shows here and not over VERIFY. */}
      {sending.isSending && !checking.isSending && <LoaderData />}
    </TransferPage>
  );
}

const styles = StyleSheet.create({ hint: { ...LOOK.text, marginTop: -14, color: COLOR.STEEL_GREY, textAlign: 'center' } });
