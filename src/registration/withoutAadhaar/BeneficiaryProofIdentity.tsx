import { useState } from 'react';
import { useNavigation } from '../../core/navigation';
import type { PickedImage } from '../../core/photos';
import { VeloraSelect } from '../../ui/choices';
import { VeloraInput } from '../../ui/fields';
import { useSubmit } from '../../ui/hooks';
import { DocumentCard } from '../../ui/lists';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { isUnderWay, type RegistrationDraft } from '../draft';
import { MobileField, mobileFault, useNumberEntry } from '../road/numberFields';
import { nonAadhaaridentityProofOptions } from '../shared/withoutAadhaar';
import { EntryPage } from './EntryPage';
import { saveProof } from './steps';
import { useProofEntry } from './useProofEntry';

/** Her mobile number, and the document that stands in for an Aadhaar number. */
export function BeneficiaryProofIdentity() {
  const navigation = useNavigation();
  const mobile = useNumberEntry(mobileFault);
  const proof = useProofEntry();
  const [document, setDocument] = useState<PickedImage>();

  const entered = { mobile_number: mobile.value, ...proof.values };
  const goOn = (draft: RegistrationDraft) => {
    const { transaction_id = '', non_aadhaar, aadhaar_enrollment_number, beneficiary_type = '' } = draft;
    const formValues = { ...entered, transaction_id, non_aadhaar, aadhaar_enrollment_number, beneficiary_type };
    isUnderWay.set(true);
    navigation.push('BeneficiaryVerificationProgress', { formValues });
  };
  const { submit } = useSubmit(async (paper: PickedImage) => (await saveProof(entered, paper)) ?? false, {
    // It is only a step, and who leaves it enters it anew.
    savesNothing: true,
    after: draft => draft && goOn(draft),
    reopens: 'atOnce',
  });
  const proceed = () => {
    const isValid = ![mobile.check(), proof.check()].includes(false);
    if (isValid && document) void submit(document);
  };

  return (
    <EntryPage title="Proof of Identity" mayProceed={mobile.looksReady && proof.looksReady && !!document} onProceed={proceed}>
      <VeloraText style={LOOK.text}>
        Please enter the following details of the applicant to proceed. Application will be sent to Supervisor for approval.
      </VeloraText>
      <MobileField entry={mobile} />
      <VeloraSelect label="Proof of Identity" placeholder="Select" mandate items={nonAadhaaridentityProofOptions} {...proof.select} />
      <VeloraInput label="Proof of Identity Number" placeholder="Enter Identity Number" maxLength={20} {...proof.input} />
      <DocumentCard label="Upload Proof of Identity" picture={document} onChange={setDocument} />
    </EntryPage>
  );
}
