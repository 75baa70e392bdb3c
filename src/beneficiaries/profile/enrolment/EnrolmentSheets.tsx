import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { appNavigation } from '../../../core/navigation';
import type { PickedImage } from '../../../core/photos';
import { digitsOf } from '../../../core/text/filters';
import type { ListRecord } from '../../../storage/cache/lists';
import { SuccessAnimation } from '../../../ui/animations';
import { VeloraButton } from '../../../ui/buttons';
import { VeloraInput } from '../../../ui/fields';
import { BottomSheet } from '../../../ui/frames';
import { useSubmit } from '../../../ui/hooks';
import { DocumentCard } from '../../../ui/lists';
import { COLOR } from '../../../ui/tokens';
import { SheetMessage } from '../SheetMessage';
import { saveEnrolment } from './saveEnrolment';

const DIGITS = 14;
const ELIGIBLE = 'The beneficiary is now eligible to receive THR for 90 days from the date of approval.';

interface Props {
  record: ListRecord;
  visible: boolean;
  onClose: () => void;
}

/** Takes the number of an Aadhaar enrolment with a photo of its receipt. Both stay for another try. */
export function EnrolmentSheets({ record, visible, onClose }: Props) {
  const [number, setNumber] = useState('');
  const [receipt, setReceipt] = useState<PickedImage>();
  const [isSaved, setSaved] = useState(false);

  const showSuccess = () => {
    setNumber('');
    onClose();
    setSaved(true);
  };
  const { submit, isSending } = useSubmit(() => saveEnrolment(record, number, receipt!), {
    // They lie on the profile, where a press would otherwise pass for an entry.
    holdsNothing: !visible || !(number || receipt),
    about: record.name,
    success: ELIGIBLE,
    reopens: 'atOnce',
    after: showSuccess,
  });
  const leave = () => {
    setSaved(false);
    appNavigation.goBack();
  };

  return (
    <>
      <BottomSheet visible={visible} onClose={onClose} style={styles.sheet}>
        <View style={styles.handle} />
        <VeloraInput
          label="Aadhaar Enrollment Number"
          placeholder="Aadhaar Enrollment Number"
          mandate
          keyboardType="numeric"
          maxLength={DIGITS}
          value={number}
          onChangeText={text => setNumber(digitsOf(text))}
        />
        <DocumentCard label="Upload Enrollment Receipt" picture={receipt} onChange={setReceipt} style={styles.receipt} />
        <VeloraButton
          text="Save"
          isDisable={number.length !== DIGITS || !receipt || isSending}
          onPress={submit}
          customStyle={styles.save}
        />
      </BottomSheet>
      <BottomSheet visible={isSaved} onClose={() => setSaved(false)}>
        <SheetMessage picture={<SuccessAnimation size={110} />} title="Success" text={ELIGIBLE} button={{ text: 'Save', onPress: leave }} />
      </BottomSheet>
    </>
  );
}

const styles = StyleSheet.create({
  sheet: { paddingTop: 12 },
  handle: { alignSelf: 'center', width: 44, height: 4, marginBottom: 18, borderRadius: 2, backgroundColor: COLOR.LIGHT_GREY },
  receipt: { marginTop: 16 },
  save: { marginHorizontal: 0, marginTop: 20 },
});
