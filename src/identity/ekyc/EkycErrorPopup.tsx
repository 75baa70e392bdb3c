import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomModal } from '../../ui/frames';
import { useTimeout } from '../../ui/hooks';
import { LOOK } from '../../ui/look';
import { ResultPage } from '../../ui/results/ResultPage';
import { CustomText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';

interface Failure {
  title: string;
  lines?: string[];
  /** Stay in English. */
  bullets?: string[];
  /** It won't pass by itself, so the opener decides what follows. */
  blocks?: true;
}

const FAILURES = {
  mismatch: {
    title: 'Aadhaar number mismatch',
    lines: ["The Aadhaar number you provided for e-KYC verification doesn't match the Aadhaar number in our database."],
    blocks: true,
  },
  notCompleted: {
    title: 'eKYC not completed',
    lines: ['The Aadhaar number used belongs to the child. Please share the Aadhaar of the selected parent or guardian.'],
    blocks: true,
  },
  ageOrGender: {
    title: 'Invalid age or gender',
    lines: ['Cannot proceed due to one of the following reasons:'],
    bullets: ["The beneficiary's age does not meet the criteria for this category", "The beneficiary's gender is not marked as female"],
    blocks: true,
  },
  nomineeGender: {
    title: 'Gender Mismatch found',
    lines: ['Selected relationship does not match the nominee’s gender as per eKYC details. Please check and try again.'],
    blocks: true,
  },
  nomineeAge: { title: 'Invalid age', lines: ["Cannot proceed as the nominee's age is less than 18 years"] },
  other: { title: 'An error occured while processing your request' },
} satisfies Record<string, Failure>;

export type EkycErrorKind = keyof typeof FAILURES;

interface Props {
  kind: EkycErrorKind;
  /** The button of a failure that blocks: all but "nomineeAge" and "other", whose "TRY AGAIN" only closes. */
  okayText?: 'OKAY' | 'RETRY';
  /** Hears that button, and takes the popup away. */
  onOkay: () => void;
  /** After "TRY AGAIN", or the phone's back button. */
  onClose: () => void;
  closesAfterMs?: number;
}

/** Why an eKYC has failed. It fills its modal. */
export function EkycError({ kind, okayText = 'OKAY', onOkay, onClose, closesAfterMs = 2000 }: Props) {
  const { title, lines, bullets, blocks }: Failure = FAILURES[kind];
  const [isClosing, setClosing] = useState(false);

  // The timer goes with this popup, so that it never closes a later one.
  useTimeout(onClose, closesAfterMs, isClosing);

  return (
    <ResultPage
      picture="error"
      title={title}
      lines={lines}
      button={blocks ? { text: okayText, onPress: onOkay } : { text: 'TRY AGAIN', onPress: () => setClosing(true), disabled: isClosing }}
    >
      {bullets?.map(text => (
        <View key={text} style={styles.bullet}>
          <CustomText style={LOOK.text}>•</CustomText>
          <CustomText style={styles.bulletText}>{text}</CustomText>
        </View>
      ))}
    </ResultPage>
  );
}

/** The same over the whole window, for as long as it is drawn. */
export const EkycErrorPopup = (props: Props) => (
  <CustomModal transparent animationType="fade" backdrop={COLOR.WHITE} onRequestClose={props.onClose}>
    <EkycError key={props.kind} {...props} />
  </CustomModal>
);

const styles = StyleSheet.create({
  bullet: { flexDirection: 'row', alignSelf: 'stretch', gap: 8, paddingHorizontal: 12 },
  bulletText: { ...LOOK.text, flex: 1 },
});
