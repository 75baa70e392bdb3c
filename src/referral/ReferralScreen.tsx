import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useBackButton } from '../core/navigation';
import { AppBar, BottomButton } from '../ui/frames';
import { Screen } from '../ui/Screen';
import { COLOR } from '../ui/tokens';

interface Props {
  title: string;
  button?: { text: string; onPress: () => void; disabled?: boolean };
  /** Stands right above the button. */
  notice?: ReactNode;
  children?: ReactNode;
}

/** A title, content that scrolls, and one button at the foot. */
export function ReferralScreen({ title, button, notice, children }: Props) {
  useBackButton();
  return (
    <Screen backgroundColor={COLOR.WILD_SAND}>
      <AppBar title={title} />
      <ScrollView contentContainerStyle={styles.content}>{children}</ScrollView>
      {notice}
      {button && (
        // A page that takes entries has a submit of its own, which speaks for them.
        <BottomButton holdsNothing text={button.text} isDisable={button.disabled} onPress={button.onPress} />
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, gap: 14, padding: 16 },
});
