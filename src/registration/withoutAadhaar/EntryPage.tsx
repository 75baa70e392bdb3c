import { useEffect, type ReactNode } from 'react';
import { useBackButton } from '../../core/navigation';
import { holdAdjustResize } from '../../platform/keyboardMode';
import { Screen } from '../../ui/Screen';
import { useScreenShown } from '../../ui/screenShown';
import { COLOR } from '../../ui/tokens';
import { REGISTRATION } from '../road/roads';
import { StepPage } from '../road/StepPage';

interface Props {
  title: string;
  mayProceed: boolean;
  onProceed: () => void;
  children: ReactNode;
}

/** A screen on which the papers are entered. Its arrow gives the whole registration up; the back button goes one step. */
export function EntryPage({ title, mayProceed, onProceed, children }: Props) {
  useBackButton();
  const isShown = useScreenShown();
  useEffect(() => (isShown ? holdAdjustResize() : undefined), [isShown]);

  return (
    <Screen>
      <StepPage
        title={title}
        onBack={() => REGISTRATION.leave({ non_aadhaar: true })}
        button={{ onPress: onProceed, disabled: !mayProceed, color: COLOR.LIGHT_BLUE }}
      >
        {children}
      </StepPage>
    </Screen>
  );
}
