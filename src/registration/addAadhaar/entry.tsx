import { useI18n } from '../../core/i18n';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { textOf } from '../../core/text/filters';
import { Consent } from '../../identity';
import { PhoneInput } from '../../ui/fields';
import { NothingToShow } from '../../ui/NothingToShow';
import { Screen } from '../../ui/Screen';
import { AadhaarField, aadhaarFault, useNumberEntry } from '../road/numberFields';
import { StepPage } from '../road/StepPage';

/** The consent with which somebody registered without Aadhaar begins to add a number. */
export function EKycConsent({ navigation, route: { params } }: ScreenProps<'eKycConsent'>) {
  useBackButton();
  const { beneficiaryDetail } = params;
  if (!beneficiaryDetail) return <NothingToShow title="Consent" />;
  return (
    <Screen>
      <Consent onBack={navigation.goBack} onAccept={() => navigation.navigate('AddAadhaar', { beneficiaryDetail })} />
    </Screen>
  );
}

export function AddAadhaar({ navigation, route: { params } }: ScreenProps<'AddAadhaar'>) {
  useBackButton();
  const { t } = useI18n();
  const aadhaar = useNumberEntry(aadhaarFault);
  const { beneficiaryDetail } = params;
  if (!beneficiaryDetail) return <NothingToShow title="Aadhaar & Mobile" />;

  const mobile_number = textOf(beneficiaryDetail.mobile || beneficiaryDetail.mobile_number);
  const whose = beneficiaryDetail.beneficiary_type === 'children_0m_6m' ? "Mother's " : '';
  const proceed = () => {
    if (!aadhaar.check()) return;
    navigation.navigate('EligibilityCheck', { beneficiaryDetail, aadhaarData: { aadhaar_number: aadhaar.value, mobile_number } });
  };

  return (
    <Screen>
      <StepPage
        onBack={navigation.goBack}
        heading="Aadhaar & Mobile"
        lead="Please enter the following details to proceed"
        button={{ onPress: proceed, disabled: !aadhaar.looksReady || !mobile_number }}
      >
        <AadhaarField entry={aadhaar} label={`${whose}Aadhaar Number`} />
        <PhoneInput
          label="Mobile Number"
          placeholder={t('Enter mobile number')}
          maxLength={10}
          mandate
          editable={false}
          value={mobile_number}
        />
      </StepPage>
    </Screen>
  );
}
