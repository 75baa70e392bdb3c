import { useState } from 'react';
import { useI18n } from '../../../core/i18n';
import type { ScreenProps } from '../../../core/navigation';
import { Api, postPlain } from '../../../core/request';
import { textOf } from '../../../core/text/filters';
import { displayAadhaarMask } from '../../../core/text/masks';
import { VeloraInput } from '../../../ui/fields';
import { LOOK } from '../../../ui/look';
import { NothingToShow } from '../../../ui/NothingToShow';
import { useIsInFront } from '../../../ui/screenShown';
import { VeloraText } from '../../../ui/text';
import { ConsentForm } from '../ConsentForm';
import { DECLARATION } from '../declaration';
import { linkAccount } from '../link';
import { OtpScreen } from './OtpScreen';

// An account is created, or retrieved, after a password to the mobile number that her Aadhaar names.

const TITLE = 'Create Your ABHA';
const AADHAAR_LENGTH = 12;

function faultOf(aadhaar: string): string | undefined {
  if (!aadhaar) return 'Please Enter valid Aadhaar Number';
  return aadhaar.length < AADHAAR_LENGTH ? 'Must be exactly 12 digits' : undefined;
}

export function CreateHealthIdUsingAadhaar({ navigation, route: { params } }: ScreenProps<'CreateHealthIdUsingAadhaar'>) {
  const { t } = useI18n();
  const { item, beneficiaryAadhaar = '' } = params;
  const [typed, setTyped] = useState<string>();
  const [fault, setFault] = useState<string>();
  if (!item) return <NothingToShow title={TITLE} />;

  const isOnRecord = beneficiaryAadhaar.length === AADHAAR_LENGTH;
  const aadhaar = typed ?? beneficiaryAadhaar;
  const type = (text: string) => {
    setTyped(text);
    setFault(undefined);
  };
  const isValid = () => {
    setFault(faultOf(aadhaar));
    return !faultOf(aadhaar);
  };

  return (
    <ConsentForm
      title={TITLE}
      line="Verify using Aadhaar OTP"
      consent={t(DECLARATION)}
      button="REQUEST OTP"
      isValid={isValid}
      onConsent={() => navigation.navigate('HealthIdAadhaarOTP', { phoneAadhaar: aadhaar, item })}
      savesNothing
    >
      <VeloraInput
        label="Aadhaar Number"
        mandate
        placeholder="Enter Aadhaar Number"
        keyboardType="numeric"
        maxLength={AADHAAR_LENGTH}
        editable={!isOnRecord}
        value={isOnRecord ? displayAadhaarMask(aadhaar) : aadhaar}
        onChangeText={type}
        errorMessage={fault}
      />
      <VeloraText style={LOOK.note}>OTP will be sent to the mobile number linked to this Aadhaar Number</VeloraText>
    </ConsentForm>
  );
}

export function HealthIdAadhaarOTP({ route: { params } }: ScreenProps<'HealthIdAadhaarOTP'>) {
  const { item, phoneAadhaar } = params;
  const isInFront = useIsInFront();
  if (!item || !phoneAadhaar) return <NothingToShow title={TITLE} />;
  return (
    <OtpScreen
      key={phoneAadhaar}
      title={TITLE}
      line="ABHA is a hassle-free method of accessing your health records digitally. The ABHA can be used at a participating healthcare facility to receive your lab reports, prescriptions and diagnosis digitally."
      identity={{ label: 'Aadhaar Number', value: displayAadhaarMask(phoneAadhaar) }}
      send={() => postPlain(Api.GENERATE_ABHA_OTP, { aadhaar: phoneAadhaar })}
      verify={(otp, txnId) => postPlain(Api.VERIFY_ABHA_OTP, { otp, txnId, mobileNumber: textOf(item.mobile) })}
      item={item}
      onVerified={account => linkAccount('aadhaarOtp', item, account, isInFront)}
    />
  );
}
