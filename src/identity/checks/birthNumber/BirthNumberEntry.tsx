import { isChild } from '../../../core/constants/beneficiaryLists';
import { Image } from 'expo-image';
import { useState, type ReactNode } from 'react';
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native';
import { shownDay } from '../../../core/dates';
import { useI18n } from '../../../core/i18n';
import { genderWord } from '../../../core/text/labels';
import { FactLines } from '../../../ui/facts';
import { VeloraInput } from '../../../ui/fields';
import { AppBar, BottomButton } from '../../../ui/frames';
import { useSubmit } from '../../../ui/hooks';
import { appImages } from '../../../ui/images';
import { FullScreenLoader } from '../../../ui/loaders';
import { LOOK } from '../../../ui/look';
import { ResultPage, ResultPopup } from '../../../ui/results/ResultPage';
import { ModalPage } from '../../ModalPage';
import type { CheckedRecord } from '../record';
import { addBirthNumber, faultOfNumber, LONGEST_NUMBER, type Failure } from './rules';

const ADDED = 'Birth registration number added successfully';

interface Props {
  item: CheckedRecord;
  onClose: () => void;
}

/** Adds a birth registration number to a record, over whatever screen draws it. */
export const UpdateBirthRegistrationNo = (props: Props) => (
  <BirthNumberEntry {...props} frame={content => <ModalPage onBack={props.onClose}>{content}</ModalPage>} />
);

/** The `frame` is the screen or the modal that the entry fills. */
export function BirthNumberEntry({ item, onClose, frame }: Props & { frame: (content: ReactNode) => ReactNode }) {
  const { t } = useI18n();
  const [number, setNumber] = useState('');
  const [error, setError] = useState('');
  const [failure, setFailure] = useState<Failure>();
  const [outcome, setOutcome] = useState<'failed' | 'added'>();
  const closeOutcome = () => setOutcome(undefined);

  const type = (text: string) => {
    setNumber(text.toUpperCase());
    setError(text.length === LONGEST_NUMBER ? faultOfNumber(text) : '');
  };

  const add = async () => {
    const found = await addBirthNumber(item, number);
    setFailure(found);
    if (found) throw new Error(found.title);
  };
  const { submit, isSending } = useSubmit(add, {
    about: item.name,
    success: ADDED,
    reopens: 'atOnce',
    after: () => setOutcome('added'),
    onFault: () => setOutcome('failed'),
  });
  const verify = () => {
    setError(faultOfNumber(number));
    if (faultOfNumber(number)) return;
    Keyboard.dismiss();
    void submit();
  };

  const done = () => {
    closeOutcome();
    onClose();
  };

  return frame(
    <>
      <AppBar title={item.name || item.name_native || ''} asWritten onBackArrowPress={onClose} />
      {isSending ? (
        <FullScreenLoader />
      ) : (
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
          <View style={styles.details}>
            <FactLines
              isLarge
              asWritten
              facts={[
                ['Date of Birth', shownDay(item.dob, 'DD-MM-YYYY')],
                ['Gender', t(genderWord(item.gender))],
                isChild(item) ? ['Mother Name', item.mother_name] : ['Name', item.name],
              ]}
            />
          </View>
          <VeloraInput
            label="Birth Registration Number"
            mandate
            placeholder="Enter Number"
            maxLength={LONGEST_NUMBER}
            autoCapitalize="characters"
            autoCorrect={false}
            value={number}
            onChangeText={type}
            errorMessage={error}
          />
        </ScrollView>
      )}
      <BottomButton text="VERIFY AND SUBMIT" isDisable={isSending} onPress={verify} />
      {outcome === 'added' && (
        <ModalPage onBack={closeOutcome}>
          <BirthRegistrationSuccess onDone={done} />
        </ModalPage>
      )}
      {outcome === 'failed' && failure && <BRNScanFailed {...failure} onBack={closeOutcome} />}
    </>,
  );
}

const BRNScanFailed = ({ title, text, onBack }: Failure & { onBack: () => void }) => (
  <ResultPopup picture="error" title={title} lines={[text]} button={{ text: 'BACK', onPress: onBack }} onBack={onBack} />
);

export const BirthRegistrationSuccess = ({ onDone }: { onDone: () => void }) => (
  <>
    <Image source={appImages.BACKGROUND_FACE} alt="" style={StyleSheet.absoluteFill} />
    <ResultPage picture="success" title={ADDED} button={{ text: 'DONE', onPress: onDone }} />
  </>
);

const styles = StyleSheet.create({
  page: { gap: 24, padding: 16 },
  details: { ...LOOK.card, gap: 10, padding: 16 },
});
