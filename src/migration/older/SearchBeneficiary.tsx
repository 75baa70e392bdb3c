import { useState } from 'react';
import type { ScreenProps } from '../../core/navigation';
import { Api } from '../../core/request';
import { VeloraInput } from '../../ui/fields';
import { askForOtp, type OtpId } from '../transfer/requests';
import { OlderForm } from './OlderForm';

export function SearchBeneficiary({ navigation }: ScreenProps<'SearchBeneficiary'>) {
  const [mobile, setMobile] = useState('');
  const [name, setName] = useState('');
  const [otpId, setOtpId] = useState<OtpId>();

  const search = async () => {
    if (!/^[A-Za-z ]+$/.test(name)) throw new Error('Enter valid name');
    const resId = await askForOtp(otpId ? Api.MOBILE_VERIFY_RESEND_OTP : Api.MIGRATION_SEND_OTP, mobile, otpId);
    if (!resId) return;
    setOtpId(resId);
    if (navigation.isFocused()) navigation.navigate('VerifyBeneficiaryMobileNo', { phoneAadhaar: mobile, resId });
  };

  return (
    <OlderForm title="Search Beneficiary" onSubmit={search}>
      <VeloraInput
        label="Mobile No. of beneficiary"
        mandate
        placeholder="Enter Mobile No."
        keyboardType="numeric"
        maxLength={10}
        value={mobile}
        onChangeText={setMobile}
      />
      <VeloraInput label="Name as per Aadhaar" mandate placeholder="Enter Name" value={name} onChangeText={setName} />
    </OlderForm>
  );
}
