import { useState } from 'react';
import { getScreenNameFromBeneficiaryType } from '../../core/constants/beneficiaryLists';
import { useBackButton, useNavigation, type ScreenProps } from '../../core/navigation';
import { displayAadhaar } from '../../core/text/masks';
import { showError } from '../../core/toast';
import { ModalPage } from '../../identity';
import type { ListRecord } from '../../storage/cache/lists';
import { AppBar } from '../../ui/frames';
import { useLoad, useSubmit } from '../../ui/hooks';
import { FullScreenLoader } from '../../ui/loaders';
import { EkycPage, type EkycOutcome } from '../../ui/media';
import { NothingToShow } from '../../ui/NothingToShow';
import { Screen } from '../../ui/Screen';
import { Passed, Refused, Searching } from '../road/eligibility/eligibilityPages';
import { EKYC_RULE, FAILURES, type Failure } from './failures';
import { askEkycOfNumber, isEligible } from './requests';

/** This screen, the number's and the consent's. */
const SCREENS_ABOVE_PROFILE = 3;

/** Whether the number may serve her, and then its eKYC. */
export function EligibilityCheck({ route: { params } }: ScreenProps<'EligibilityCheck'>) {
  const number = params.aadhaarData?.aadhaar_number;
  if (!params.beneficiaryDetail || !number) return <NothingToShow title="Verification" />;
  return <Check key={number} record={params.beneficiaryDetail} number={number} />;
}

function Check({ record, number }: { record: ListRecord; number: string }) {
  useBackButton();
  const navigation = useNavigation();
  const [address, setAddress] = useState<string>();
  const [failure, setFailure] = useState<Failure>();
  const { data: hasRoom } = useLoad(() => isEligible(record, number), {
    on: 'mount',
    quiet: true,
    onLoaded: eligible => eligible || setFailure('limit'),
    onFault: fault => {
      showError(fault);
      setFailure('generic');
    },
  });
  const start = useSubmit(() => askEkycOfNumber(record, number), { savesNothing: true, after: setAddress, reopens: 'atOnce' });
  const closePage = () => setAddress(undefined);

  function end(outcome: EkycOutcome) {
    closePage();
    if (outcome.end === 'failed') setFailure(outcome.reason as Failure);
    if (outcome.end !== 'success') return;
    const hasFace = record.profile_self_photo_path && record.profile_self_vector_path;
    const params = { beneficiaryDetail: record, screen: getScreenNameFromBeneficiaryType(record.beneficiary_type) };
    navigation.navigate(hasFace ? 'AddAadhaarVerifyPhoto' : 'AddAadhaarFaceCaptureGuide', params);
  }

  return (
    <Screen>
      {failure ? (
        <Refused {...FAILURES[failure]} buttonText="OK" onPress={navigation.goBack} />
      ) : hasRoom ? (
        <Passed
          title="Please complete the eKYC by using following Aadhaar number"
          number={displayAadhaar(number)}
          afterNumber="You can now continue with the registration process by proceeding to eKYC"
          phoneOf="beneficiary"
          onProceed={start.submit}
          onCancel={() => navigation.pop(SCREENS_ABOVE_PROFILE)}
        />
      ) : (
        <Searching lines={['Checking eligibility of the beneficiary as per Aadhaar number', displayAadhaar(number)]} />
      )}
      <FullScreenLoader visible={start.isSending} transparent />
      {!!address && (
        <ModalPage onBack={closePage}>
          <AppBar title="" onBackArrowPress={closePage} />
          <EkycPage url={address} rule={EKYC_RULE} onEnd={end} />
        </ModalPage>
      )}
    </Screen>
  );
}
