import { useBackButton, useNavigation, type ScreenProps } from '../../core/navigation';
import { displayAadhaarMask } from '../../core/text/masks';
import { showError } from '../../core/toast';
import { useLoad } from '../../ui/hooks';
import { NothingToShow } from '../../ui/NothingToShow';
import { Screen } from '../../ui/Screen';
import type { NomineeDraft } from '../draft';
import { Passed, Refused, Searching } from '../road/eligibility/eligibilityPages';
import { NOMINEE } from '../road/roads';
import { useEkyc } from '../road/useEkyc';
import { checkNominee } from './requests';

const PRE_CHECK = { title: 'Pre-Check Complete', lead: 'Proceed to eKYC using the Aadhaar number shown', phoneOf: 'nominee' } as const;

/** Whether the number may be a nominee's, and then that person's eKYC. */
export function NomineeVerificationProcess({ route: { params } }: ScreenProps<'NomineeVerificationProcess'>) {
  return params.formValues ? <Process draft={params.formValues} /> : <NothingToShow title="Nominee Aadhaar" />;
}

function Process({ draft }: { draft: NomineeDraft }) {
  useBackButton();
  const navigation = useNavigation();
  const { beneficiary_type, aadhaar_number, transaction_id, beneficiary_id, nom1_relation } = draft;
  const { data, fault } = useLoad(() => checkNominee(draft), { on: 'mount', onFault: showError, quiet: true });
  const verdict = fault ? { title: 'Something went wrong. Please try again.' } : data;
  const leave = () => NOMINEE.leave(draft);
  const ekyc = useEkyc(NOMINEE, {
    body: () => ({ beneficiary_type, aadhaar_number, transaction_id, beneficiary_id, nominee_relation: nom1_relation }),
    onLeave: leave,
    onOkay: leave,
    onPassed: () => navigation.navigate('NomineeFaceCaptureGuide'),
  });

  return (
    <Screen>
      {!verdict && <Searching lines={['Checking eligibility of the nominee as per Aadhaar number']} />}
      {typeof verdict === 'object' && <Refused {...verdict} onPress={leave} />}
      {verdict === 'passed' && (
        <Passed
          {...PRE_CHECK}
          number={displayAadhaarMask(aadhaar_number)}
          isBusy={ekyc.isStarting}
          onProceed={ekyc.start}
          onCancel={leave}
        />
      )}
      {ekyc.overlay}
    </Screen>
  );
}

const nothing = () => undefined;

/** A route with fixed content, whose buttons do nothing. No screen opens it. */
export function NomineePreCheckSuccess() {
  useBackButton();
  return (
    <Screen>
      <Passed {...PRE_CHECK} number="XXXX XXXX 1234" onProceed={nothing} onCancel={nothing} />
    </Screen>
  );
}
