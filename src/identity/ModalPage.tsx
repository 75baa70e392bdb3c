import { useEffect, useEffectEvent, type ReactNode } from 'react';
import { onBackButton } from '../platform/backButton';
import { CustomModal } from '../ui/frames';
import { COLOR } from '../ui/tokens';

/** The ground of a card that lets the screen show through. */
export const DIMMED = '#00000080';

interface Props {
  onBack: () => void;
  ground?: string;
  children: ReactNode;
}

/** Covers the window for as long as it is drawn. Steps that follow each other share one, so that nothing flashes. */
export function ModalPage({ onBack, ground = COLOR.WHITE, children }: Props) {
  // The phone tells a modal of its back button by itself; a browser doesn't.
  const goBack = useEffectEvent(onBack);
  useEffect(
    () =>
      onBackButton(() => {
        goBack();
        return true;
      }),
    [],
  );
  return (
    <CustomModal transparent backdrop={ground} onRequestClose={onBack}>
      {children}
    </CustomModal>
  );
}
