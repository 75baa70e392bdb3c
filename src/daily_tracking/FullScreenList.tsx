import type { ReactNode } from 'react';
import { View } from 'react-native';
import { VeloraButton } from '../ui/buttons';
import { AppBar, CustomModal } from '../ui/frames';
import { COLOR } from '../ui/tokens';

interface Props {
  title: string;
  canSubmit: boolean;
  onSubmit: () => void;
  onClose: () => void;
  /** What the phone's back button does; nothing when absent. */
  onBackButton?: () => void;
  children: ReactNode;
}

/** A list of the day that covers the screen, with one button to submit it. */
export const FullScreenList = ({ title, canSubmit, onSubmit, onClose, onBackButton, children }: Props) => (
  <CustomModal animationType="fade" backdrop={COLOR.WHITE} onRequestClose={onBackButton}>
    <AppBar title={title} onBackArrowPress={onClose} />
    <View style={{ flex: 1 }}>{children}</View>
    <VeloraButton text="SUBMIT" isDisable={!canSubmit} onPress={onSubmit} customStyle={{ marginVertical: 12 }} />
  </CustomModal>
);
