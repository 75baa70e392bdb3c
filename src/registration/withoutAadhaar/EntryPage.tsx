import { useEffect, type ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { useBackButton } from '../../core/navigation';
import { holdAdjustResize } from '../../platform/keyboardMode';
import { Entries } from '../../ui/fields';
import { Screen } from '../../ui/Screen';
import { useScreenShown } from '../../ui/screenShown';
import { COLOR } from '../../ui/tokens';
import { REGISTRATION } from '../road/roads';
import { StepPage } from '../road/StepPage';

interface Props {
  title: string;
  mayProceed: boolean;
  isBusy: boolean;
  onProceed: () => void;
  children: ReactNode;
}

/** A screen on which the papers are entered. Its arrow gives the whole registration up; the back button goes one step. */
export function EntryPage({ title, mayProceed, isBusy, onProceed, children }: Props) {
  useBackButton();
  const isShown = useScreenShown();
  useEffect(() => (isShown ? holdAdjustResize() : undefined), [isShown]);

  return (
    <Screen>
      <StepPage
        title={title}
        onBack={() => REGISTRATION.leave({ non_aadhaar: true })}
        button={{ onPress: onProceed, disabled: isBusy || !mayProceed, color: COLOR.LIGHT_BLUE }}
      >
        <Entries isSent={isBusy} style={styles.entries}>
          {children}
        </Entries>
      </StepPage>
    </Screen>
  );
}

const styles = StyleSheet.create({ entries: { gap: 12 } });
