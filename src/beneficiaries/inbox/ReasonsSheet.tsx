import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFormProgress } from '../../core/navigation';
import { VeloraButton } from '../../ui/buttons';
import { ChoiceRow } from '../../ui/choices';
import { BottomSheet } from '../../ui/frames';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { REJECTION_REASONS } from './requests';

interface Props {
  visible: boolean;
  isLocked: boolean;
  onClose: () => void;
  onContinue: (reason: string) => void;
}

/** Asks why a request is rejected. A press beside it forgets the choice; the phone's back button keeps it. */
export function ReasonsSheet({ visible, isLocked, onClose, onContinue }: Props) {
  const [chosen, setChosen] = useState('');
  const isDisabled = isLocked || !chosen;
  useFormProgress(() => (isDisabled ? undefined : 'filled'));
  const giveUp = () => {
    setChosen('');
    onClose();
  };

  return (
    <BottomSheet visible={visible} onClose={giveUp} onBack={onClose} style={styles.sheet}>
      <View style={styles.handle} />
      <VeloraText role="heading" style={LOOK.heading}>
        Reason for rejection
      </VeloraText>
      {REJECTION_REASONS.map(reason => (
        <ChoiceRow key={reason} text={reason} isChosen={reason === chosen} onChoose={() => setChosen(reason)} />
      ))}
      <VeloraButton
        text="Continue"
        isDisable={isDisabled}
        onPress={() => onContinue(chosen)}
        customStyle={[styles.button, { backgroundColor: COLOR.LIGHT_BLUE }]}
      />
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  sheet: { gap: 12, paddingTop: 12, paddingBottom: 20 },
  handle: { alignSelf: 'center', width: 44, height: 4, borderRadius: 2, backgroundColor: COLOR.LIGHT_GREY },
  button: { marginHorizontal: 0, marginTop: 8, borderRadius: 10 },
});
