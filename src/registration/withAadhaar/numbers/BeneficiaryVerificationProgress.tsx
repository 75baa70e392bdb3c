import { useState } from 'react';
import { BeneficiaryType } from '../../../core/constants/beneficiaryLists';
import { useBackButton, useFormProgress, useNavigation, type ScreenProps } from '../../../core/navigation';
import { displayAadhaar } from '../../../core/text/masks';
import { useLoad, useSubmit } from '../../../ui/hooks';
import { NothingToShow } from '../../../ui/NothingToShow';
import { Screen } from '../../../ui/Screen';
import { useToday } from '../../../ui/useToday';
import { isUnderWay, registrationDraft, type CheckResults, type ParentFlag } from '../../draft';
import { failedChecks, runChecks, type Applicant, type CheckFault } from '../../road/eligibility/checks';
import { isMother } from '../../road/eligibility/countRules';
import { CHECK_FAULTS, notEligible, Passed, Refused, Searching, type Refusal } from '../../road/eligibility/eligibilityPages';
import { MobileAuthentication } from '../../road/MobileAuthentication';
import { REGISTRATION } from '../../road/roads';
import { parentRelationOf } from '../../road/transaction';
import { useEkyc } from '../../road/useEkyc';
import { Eligible, holderAge } from './Eligible';

type Verdict = { type: 'refused'; refusal: Refusal } | { type: 'passed'; results: CheckResults; parent?: ParentFlag };

/** Rejects without an answer: an outage is no verdict, and an earlier one stands. */
async function judge(applicant: Applicant): Promise<Verdict> {
  const { no_of_child, aadhaar_flag } = await registrationDraft.read();
  const beneficiary_type = applicant.beneficiary_type as BeneficiaryType;
  const checked = await runChecks(applicant);
  if (checked.type === 'fault') {
    const { fault } = checked;
    if (fault !== 'duplicate409') throw new Error(fault);
    return { type: 'refused', refusal: CHECK_FAULTS[fault] };
  }
  const failed = failedChecks({ beneficiary_type, no_of_child, aadhaar_flag, ...checked.results });
  if (failed.length > 0) return { type: 'refused', refusal: notEligible(failed) };
  return { type: 'passed', results: checked.results, parent: aadhaar_flag };
}

/** Whether somebody may be registered on these numbers; then her OTP, and on to the eKYC or, without Aadhaar, to her face. */
export function BeneficiaryVerificationProgress({ route: { params } }: ScreenProps<'BeneficiaryVerificationProgress'>) {
  const { formValues } = params;
  return formValues ? <Progress key={formValues.transaction_id} applicant={formValues} /> : <NothingToShow title="Verification" />;
}

function Progress({ applicant }: { applicant: Applicant }) {
  useBackButton();
  const { data, fault } = useLoad(() => judge(applicant), { quiet: true });
  const [isMobileProved, setMobileProved] = useState(false);
  const outage = fault === undefined ? undefined : (CHECK_FAULTS[fault as CheckFault] ?? CHECK_FAULTS.other);
  const verdict: Verdict | undefined = data ?? (outage && { type: 'refused', refusal: outage });
  useFormProgress(() => ((isMobileProved || applicant.non_aadhaar) && isUnderWay.get() ? 'filled' : undefined));
  const proveMobile = () => {
    isUnderWay.set(true);
    setMobileProved(true);
  };
  const leave = () => REGISTRATION.leave(applicant);
  const searching = applicant.non_aadhaar
    ? 'Checking eligibility of applicant for registration'
    : 'Checking eligibility of the beneficiary as per Aadhaar and Mobile number';
  const Next = applicant.non_aadhaar ? OnToFace : OnToEkyc;

  return (
    <Screen>
      {!verdict && <Searching lines={[searching]} />}
      {verdict?.type === 'refused' && <Refused {...verdict.refusal} onPress={leave} />}
      {verdict?.type === 'passed' &&
        (isMobileProved ? (
          <Next applicant={applicant} results={verdict.results} parent={verdict.parent} onLeave={leave} />
        ) : (
          <MobileAuthentication road={REGISTRATION} values={applicant} onVerified={proveMobile} onLeave={leave} />
        ))}
    </Screen>
  );
}

interface NextProps {
  applicant: Applicant;
  results: CheckResults;
  parent?: ParentFlag;
  onLeave: () => void;
}

function OnToFace({ applicant: { transaction_id }, results, onLeave }: NextProps) {
  const navigation = useNavigation();
  const { submit } = useSubmit(() => registrationDraft.mergeInto(transaction_id, results), {
    after: () => navigation.navigate('NonAadhaarFaceCaptureGuide', { owner: { transaction_id } }),
    savesNothing: true,
    reopens: 'atOnce',
  });
  return (
    <Passed
      title="Mobile number Verified successfully"
      lead="You can now proceed to Face Capture"
      proceedText="PROCEED"
      onProceed={submit}
      onCancel={onLeave}
    />
  );
}

function OnToEkyc({ applicant, results, parent, onLeave }: NextProps) {
  const navigation = useNavigation();
  const today = useToday();
  const { beneficiary_type, aadhaar_number, transaction_id } = applicant;
  const ekyc = useEkyc(REGISTRATION, {
    body: async () => {
      await registrationDraft.merge(results);
      return { beneficiary_type, aadhaar_number, transaction_id, parent_relation: parentRelationOf(parent) };
    },
    onLeave,
    onPassed: () => navigation.navigate('FaceCaptureGuide'),
  });

  const holder = results.aadhaar_check?.data?.self_details;
  const registeredMother = beneficiary_type.startsWith('children') &&
    holder &&
    isMother(holder) && { name: holder.name, age: holderAge(holder, today) };
  const needsMother = beneficiary_type === 'children_0m_6m' && parent === 'M';
  return (
    <>
      <Eligible
        mother={registeredMother || (needsMother ? 'missing' : undefined)}
        number={displayAadhaar(aadhaar_number)}
        isBusy={ekyc.isStarting}
        onProceed={ekyc.start}
        onCancel={onLeave}
      />
      {ekyc.overlay}
    </>
  );
}
