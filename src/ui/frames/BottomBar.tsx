import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ENTERS_NOTHING, useSender } from '../../core/navigation';
import { VeloraButton } from '../buttons';
import { COLOR } from '../tokens';

interface Props {
  /** Its pieces stand side by side. */
  inRow?: boolean;
  /** On a page where nobody enters anything. */
  holdsNothing?: boolean;
  /** On a white ground of its own, for a bar that also has something to read. */
  isRaised?: boolean;
  children: ReactNode;
}

/** Keeps buttons in reach below what scrolls. */
export function BottomBar({ inRow, isRaised, holdsNothing, children }: Props) {
  useSender(!holdsNothing);
  return (
    <View style={[styles.bar, inRow && styles.row, isRaised && styles.raised]} {...ENTERS_NOTHING}>
      {children}
    </View>
  );
}

/** The bar of a page that has one button. */
export const BottomButton = ({
  customStyle,
  holdsNothing,
  ...button
}: ComponentProps<typeof VeloraButton> & Pick<Props, 'holdsNothing'>) => (
  <BottomBar holdsNothing={holdsNothing}>
    <VeloraButton {...button} customStyle={[styles.button, customStyle]} />
  </BottomBar>
);

const styles = StyleSheet.create({
  bar: { gap: 10, paddingHorizontal: 16, paddingVertical: 12 },
  row: { flexDirection: 'row', alignItems: 'center' },
  raised: { backgroundColor: COLOR.WHITE, boxShadow: '0 -2px 8px rgba(34, 51, 80, 0.1)' },
  button: { marginHorizontal: 0 },
});
