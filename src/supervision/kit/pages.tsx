import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { appNavigation, useBackButton } from '../../core/navigation';
import { SuccessAnimation } from '../../ui/animations';
import { BottomBar } from '../../ui/frames';
import { EmptyList } from '../../ui/lists';
import { ResultPage } from '../../ui/results/ResultPage';
import { CustomText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { ActionButton } from './buttons';
import { TYPE } from './look';
import { BareScreen, SupervisionScreen } from './screens';

interface SuccessProps {
  title: string;
  /** Names and dates, shown as they are. */
  lines?: string[];
  button: string;
  onPress: () => void;
  /** What the phone's back button does in place of going back. */
  onBack?: () => void;
  children?: ReactNode;
}

/** A whole screen that says that something has been saved. */
export function SuccessPage({ title, lines = [], button, onPress, onBack = appNavigation.goBack, children }: SuccessProps) {
  useBackButton(onBack);
  return (
    <BareScreen backgroundColor={COLOR.WHITE}>
      <ResultPage picture={<SuccessAnimation loop />} title={title}>
        {lines.map((line, place) => (
          <CustomText key={place} style={styles.line}>
            {line}
          </CustomText>
        ))}
      </ResultPage>
      <BottomBar holdsNothing>
        <ActionButton text={button} onPress={onPress} />
      </BottomBar>
      {children}
    </BareScreen>
  );
}

/** For a screen that only its buttons leave. */
export const stay = (): void => undefined;

export const Middle = ({ children }: { children?: ReactNode }) => <View style={styles.middle}>{children}</View>;

/** Stands in for a screen that a message has opened without its meeting, row or centre. */
export const NoData = ({ title }: { title: string }) => (
  <SupervisionScreen title={title}>
    <EmptyList text="No data available" fills />
  </SupervisionScreen>
);

const styles = StyleSheet.create({
  line: { ...TYPE.label, textAlign: 'center' },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24 },
});
