import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BeneficiaryType } from '../../core/constants/beneficiaryLists';
import { useI18n } from '../../core/i18n';
import { useNavigation, type ScreenProps } from '../../core/navigation';
import type { PickedImage } from '../../core/photos';
import { showError } from '../../core/toast';
import { ChoiceRow, Declaration } from '../../ui/choices';
import { FieldFrame, VeloraInput } from '../../ui/fields';
import { useSubmit } from '../../ui/hooks';
import { DocumentCard } from '../../ui/lists';
import { NothingToShow } from '../../ui/NothingToShow';
import { useNumberEntry } from '../road/numberFields';
import { EntryPage } from './EntryPage';
import { declare } from './steps';

const HAS_NO_AADHAAR = 'I hereby confirm that the beneficiary does not possess an Aadhaar number to the best of my knowledge.';
const IS_VERIFIED =
  'I declare that I have verified all beneficiary details and confirm that the information provided is accurate and true to the best of my knowledge. I understand that in case any information is found to be false or incorrect at any stage, I shall be liable for the same and appropriate action may be taken as per guidelines.';
const QUESTION = 'Does the beneficiary have Aadhaar enrollment number?';

const DIGITS = 14;

const enrolmentFault = (number: string) =>
  number && number.length < DIGITS ? 'Please enter a valid 14-digit Aadhaar Enrollment Number' : undefined;

/** The first step without Aadhaar: what the worker vouches for, and whether an Aadhaar number has been applied for. */
export function BeneficiaryNonAadhaarDeclaration({ route: { params } }: ScreenProps<'BeneficiaryNonAadhaarDeclaration'>) {
  const type = params.formValues?.beneficiary_type;
  return type ? <Declarations key={type} beneficiary_type={type} /> : <NothingToShow title="Declaration" />;
}

function Declarations({ beneficiary_type }: { beneficiary_type: BeneficiaryType }) {
  const { t } = useI18n();
  const navigation = useNavigation();
  const [hasNoAadhaar, setHasNoAadhaar] = useState(false);
  const [isVerified, setVerified] = useState(false);
  const [isEnrolled, setEnrolled] = useState<boolean>();
  const number = useNumberEntry(enrolmentFault);
  const [receipt, setReceipt] = useState<PickedImage>();

  function answerNo() {
    setEnrolled(false);
    number.input.onChangeText('');
    setReceipt(undefined);
  }

  function hasNumber() {
    if (!number.value) showError('Add Aadhaar Enrollment number to upload Enrollment Receipt.');
    return !!number.value;
  }

  const { submit } = useSubmit(
    async () => {
      if (!number.check()) return false;
      const declared = { beneficiary_type, aadhaar_enrollment_number: number.value, receipt: isEnrolled ? receipt : undefined };
      return (await declare(declared, navigation.isFocused)) ?? false;
    },
    { savesNothing: true, after: () => navigation.navigate('BeneficiaryProofIdentity'), reopens: 'atOnce' },
  );
  const isAnswered = isEnrolled === false || (number.looksReady && !!receipt);

  return (
    <EntryPage title="Declaration" mayProceed={hasNoAadhaar && isVerified && isAnswered} onProceed={submit}>
      <Declaration text={HAS_NO_AADHAAR} isTicked={hasNoAadhaar} onChange={setHasNoAadhaar} />
      <Declaration text={IS_VERIFIED} isTicked={isVerified} onChange={setVerified} />
      <FieldFrame label={QUESTION} mandate>
        <View role="radiogroup" aria-label={t(QUESTION)} style={styles.answers}>
          <ChoiceRow text="Yes" isChosen={isEnrolled === true} onChoose={() => setEnrolled(true)} />
          <ChoiceRow text="No" isChosen={isEnrolled === false} onChoose={answerNo} />
        </View>
      </FieldFrame>
      {isEnrolled && (
        <>
          <VeloraInput
            label="If Yes, Enter Aadhaar Enrollment Number"
            placeholder="Enter Aadhaar Enrollment Number"
            keyboardType="numeric"
            maxLength={DIGITS}
            mandate
            {...number.input}
          />
          <DocumentCard
            label="Upload Enrollment Receipt"
            isRequired={!!number.value}
            picture={receipt}
            onChange={setReceipt}
            mayChoose={hasNumber}
          />
        </>
      )}
    </EntryPage>
  );
}

const styles = StyleSheet.create({ answers: { gap: 10 } });
