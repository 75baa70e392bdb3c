import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../../core/i18n';
import { useBackButton, useNavigation, type GivenParams, type ScreenProps } from '../../../core/navigation';
import { logEvent } from '../../../platform/analytics';
import { TextLink, VeloraButton } from '../../../ui/buttons';
import { PhoneInput, PinInput, ResendRow } from '../../../ui/fields';
import { FormPage } from '../../../ui/forms';
import { Header } from '../../../ui/headers';
import { useSubmit, useTimedMessage } from '../../../ui/hooks';
import { LOOK } from '../../../ui/look';
import { NothingToShow } from '../../../ui/NothingToShow';
import { Screen } from '../../../ui/Screen';
import { VeloraText } from '../../../ui/text';
import { COLOR } from '../../../ui/tokens';
import { MobileVerifiedSuccess } from './MobileVerifiedSuccess';
import { CHECK_THE_NUMBER, skipOtp } from './otp';
import { useMobileProof } from './useMobileProof';

const TITLE = 'Verify Mobile number';
const VERIFIED = 'Mobile Verification Complete.';
const ADDED = 'Record Added Successfully.';

/** Proves by a one-time password that a mobile number reaches the beneficiary. */
export function PhoneVerification({ route: { params } }: ScreenProps<'PhoneVerified'>) {
  useEffect(() => logEvent('verify_otp_screen'), []);
  if (!params.beneficiary && !params.valCopy) return <NothingToShow title={TITLE} />;
  return <Steps key={params.beneficiary?.id} params={params} />;
}

function Steps({ params }: { params: GivenParams<'PhoneVerified'> }) {
  const { beneficiary, screenName, comeFromHome, isPhoneVerified } = params;
  const { t } = useI18n();
  const navigation = useNavigation();
  const tell = useTimedMessage();
  const [showsSuccess, setShowsSuccess] = useState(false);
  useBackButton();

  const toList = () => (screenName ? navigation.goToList(screenName) : navigation.goBack());

  const name = beneficiary?.name ?? params.valCopy?.name;
  const proof = useMobileProof(params, {
    about: name,
    success: VERIFIED,
    after: () => (comeFromHome ? setShowsSuccess(true) : tell(VERIFIED, { after: toList })),
  });
  const { number, status } = proof;

  const skip = useSubmit(() => skipOtp(params), { about: name, success: ADDED, after: () => tell(ADDED, { ms: 300, after: toList }) });

  const leaveSuccess = (go: () => void) => () => {
    setShowsSuccess(false);
    go();
  };

  return (
    <Screen>
      <Header title={TITLE} hasBackButton />
      <FormPage>
        <View style={styles.page}>
          <View>
            {number !== '' && (
              <PhoneInput label="Mobile Number" placeholder={t('Enter mobile number')} maxLength={10} value={number} editable={false} />
            )}
            {status && <VeloraText style={status.hasFailed ? styles.failed : styles.sent}>{status.text}</VeloraText>}
          </View>
          {!proof.isSent && (number !== '' || !status) && (
            <VeloraText style={styles.note}>OTP will be sent to this mobile number</VeloraText>
          )}
          {!proof.asksFirst && (
            <View>
              <PinInput label="Enter OTP" digitsOnly value={proof.otp} setPinInput={proof.type} errorMessage={proof.otpError} />
              {status?.hasFailed === false && <ResendRow onResend={proof.resend} />}
              <VeloraText style={styles.note}>Wait few minutes for the OTP.</VeloraText>
              <VeloraText style={styles.note}>{"don't close!"}</VeloraText>
            </View>
          )}
          <VeloraButton
            text={proof.asksFirst ? 'REQUEST OTP' : 'VERIFY OTP'}
            isDisable={!proof.canProceed || skip.isSent}
            onPress={proof.proceed}
            customStyle={styles.button}
          />
          {!(params.id || beneficiary?.id) && (
            <TextLink text="Skip for now" disabled={skip.isSent || proof.isVerifying} onPress={() => void skip.submit()} />
          )}
        </View>
      </FormPage>
      {showsSuccess && (
        <MobileVerifiedSuccess
          onHome={leaveSuccess(() => navigation.goToTab('Home'))}
          onVerifyAadhaar={
            beneficiary && beneficiary.aadhar_verified !== 'verified_success'
              ? leaveSuccess(() =>
                  navigation.navigate('AadhaarVerify', { beneficiary, isPhoneVerified, comeFromHome, aadhaarError: CHECK_THE_NUMBER }),
                )
              : undefined
          }
        />
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { gap: 20 },
  sent: { ...LOOK.note, marginTop: 6, color: COLOR.GREEN_2 },
  failed: { ...LOOK.note, marginTop: 6, color: COLOR.ALERT_RED },
  note: { ...LOOK.text, color: COLOR.STEEL_GREY, textAlign: 'center' },
  button: { marginHorizontal: 0 },
});
