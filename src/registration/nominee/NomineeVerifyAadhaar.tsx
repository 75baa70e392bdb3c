import { useState } from 'react';
import { useBackButton, useFormProgress, useNavigation } from '../../core/navigation';
import { Consent } from '../../identity';
import { VeloraSelect } from '../../ui/choices';
import { useLoad, useSubmit } from '../../ui/hooks';
import { Spinner } from '../../ui/loaders';
import { Screen } from '../../ui/Screen';
import { COLOR } from '../../ui/tokens';
import { nomineeDraft } from '../draft';
import { MobileAuthentication } from '../road/MobileAuthentication';
import { AadhaarField, aadhaarFault, useNumberEntry } from '../road/numberFields';
import { NOMINEE } from '../road/roads';
import { StepPage } from '../road/StepPage';
import { NO_FACE } from '../road/transaction';
import { lastSavedAttempt } from './requests';

const OF_A_GIRL = ['Sister', 'Mother', 'Brother', 'Father', 'Aunt', 'Uncle', 'Grandmother', 'Grandfather'];
const OF_A_WOMAN = ['Husband', 'Sister-in-law', 'Mother-in-law', 'Brother-in-law', 'Father-in-law', ...OF_A_GIRL, 'Daughter', 'Son'];

/** Three steps in one screen: the beneficiary's OTP, the consent, and who the nominee is. */
export function NomineeVerifyAadhaar() {
  useBackButton();
  const { data: draft = {}, isLoading } = useLoad(nomineeDraft.read);
  const [step, setStep] = useState<'mobileAuth' | 'consent' | 'aadhaar'>('mobileAuth');
  const leave = () => NOMINEE.leave(draft);
  // This screen lies beneath all later steps, and speaks for them.
  useFormProgress(() => (step !== 'mobileAuth' && draft.transaction_id !== lastSavedAttempt.get() ? 'filled' : undefined));

  return (
    <Screen backgroundColor={step === 'consent' ? COLOR.DIMMED : undefined}>
      {isLoading && <Spinner fills />}
      {step === 'mobileAuth' && !isLoading && (
        <MobileAuthentication road={NOMINEE} values={draft} onVerified={() => setStep('consent')} onLeave={leave} />
      )}
      {step === 'consent' && <Consent as="card" title="Nominee Consent" onBack={leave} onAccept={() => setStep('aadhaar')} />}
      {step === 'aadhaar' && <WhoItIs relations={draft.screenName === 'Adolescent_girl' ? OF_A_GIRL : OF_A_WOMAN} onBack={leave} />}
    </Screen>
  );
}

function WhoItIs({ relations, onBack }: { relations: string[]; onBack: () => void }) {
  const navigation = useNavigation();
  const aadhaar = useNumberEntry(aadhaarFault);
  const [relation, setRelation] = useState('');

  const { submit } = useSubmit(
    async () => {
      if (!aadhaar.check()) return false;
      const isSomebodyElse = (await nomineeDraft.read()).aadhaar_number !== aadhaar.value;
      const entered = { aadhaar_number: aadhaar.value, nom1_relation: relation, nom1_consent: 1 } as const;
      return nomineeDraft.merge({ ...(isSomebodyElse && NO_FACE), ...entered });
    },
    {
      savesNothing: true,
      after: formValues => formValues && navigation.navigate('NomineeVerificationProcess', { formValues }),
      reopens: 'atOnce',
    },
  );

  return (
    <StepPage
      onBack={onBack}
      heading="Nominee Aadhaar"
      lead="Please enter the Aadhaar number of the nominee to proceed"
      button={{ onPress: submit, disabled: !aadhaar.looksReady || !relation }}
    >
      <AadhaarField entry={aadhaar} />
      <VeloraSelect
        label="Relationship with beneficiary"
        placeholder="Select"
        mandate
        items={relations.map(value => ({ option: value, value }))}
        selectedValue={relation}
        setSelectedValue={value => setRelation(`${value}`)}
      />
    </StepPage>
  );
}
