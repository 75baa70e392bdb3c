import type { ReactNode } from 'react';
import { CustomModal } from '../ui/frames';
import { COLOR } from '../ui/tokens';

interface Props {
  onBack: () => void;
  ground?: string;
  children: ReactNode;
}

/** Covers the window for as long as it is drawn. Steps that follow each other share one, so that nothing flashes. */
export const ModalPage = ({ onBack, ground = COLOR.WHITE, children }: Props) => (
  <CustomModal transparent backdrop={ground} onRequestClose={onBack}>
    {children}
  </CustomModal>
);
