import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useFormProgress } from '../core/navigation';
import { VeloraButton } from '../ui/buttons';
import { CustomModal } from '../ui/frames';
import { Header } from '../ui/headers';
import { COLOR } from '../ui/tokens';

interface Props {
  title: string;
  /** Something is ticked that isn't saved yet. */
  canSubmit: boolean;
  onSubmit: () => void;
  onClose: () => void;
  /** What the phone's back button does; nothing when absent. */
  onBackButton?: () => void;
  children: ReactNode;
}

/** A list of the day that covers the screen, with one button to submit it. */
export function FullScreenList({ title, canSubmit, onSubmit, onClose, onBackButton, children }: Props) {
  const { top } = useSafeAreaInsets();
  useFormProgress(() => (canSubmit ? 'filled' : undefined));
  return (
    <CustomModal animationType="fade" backdrop={COLOR.WHITE} onRequestClose={onBackButton}>
      {/* The bar's colour goes on behind the phone's status bar. */}
      <View style={{ height: top, marginTop: -top, backgroundColor: COLOR.ROMAN_APPROX }} />
      <Header title={title} hasBackButton backHandler={onClose} />
      <View style={{ flex: 1 }}>{children}</View>
      <VeloraButton text="SUBMIT" isDisable={!canSubmit} onPress={onSubmit} customStyle={{ marginVertical: 12 }} />
    </CustomModal>
  );
}
