import { typeOfScreen } from '../../../core/constants/beneficiaryLists';
import { useBackButton, type ScreenProps } from '../../../core/navigation';
import { useSubmit } from '../../../ui/hooks';
import { FullScreenLoader } from '../../../ui/loaders';
import { Screen } from '../../../ui/Screen';
import { AadhaarField, aadhaarFault, MobileField, mobileFault, useNumberEntry } from '../../road/numberFields';
import { REGISTRATION } from '../../road/roads';
import { StepPage } from '../../road/StepPage';
import { keepTransaction, startTransaction } from '../../road/transaction';

/** The two numbers of whoever is being registered. For a child the Aadhaar is that of the parent chosen before. */
export function BeneficiaryVerifyAadhaarMobile({ navigation, route: { params } }: ScreenProps<'BeneficiaryVerifyAadhaarMobile'>) {
  useBackButton();
  const aadhaar = useNumberEntry(aadhaarFault);
  const mobile = useNumberEntry(mobileFault);

  const { submit, isSending } = useSubmit(
    async () => {
      if ([aadhaar.check(), mobile.check()].includes(false)) return false;
      const beneficiary_type = typeOfScreen(params.screenName) ?? '';
      const transaction_id = await startTransaction(beneficiary_type);
      // By now the draft may be that of another registration.
      if (!navigation.isFocused()) return false;
      const entry = { aadhaar_number: aadhaar.value, mobile_number: mobile.value, transaction_id };
      await keepTransaction({ ...entry, beneficiary_type: beneficiary_type || undefined });
      return { ...entry, beneficiary_type };
    },
    {
      savesNothing: true,
      after: formValues => formValues && navigation.push('BeneficiaryVerificationProgress', { formValues }),
      reopens: 'atOnce',
    },
  );

  return (
    <Screen>
      <StepPage
        onBack={() => REGISTRATION.leave()}
        heading="Aadhaar & Mobile"
        lead="Please enter the following details of the applicant to proceed"
        button={{ onPress: submit, disabled: !aadhaar.looksReady || !mobile.looksReady }}
      >
        <AadhaarField entry={aadhaar} />
        <MobileField entry={mobile} />
      </StepPage>
      <FullScreenLoader visible={isSending} transparent />
    </Screen>
  );
}
