import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { VeloraButton } from '../buttons';
import { COLOR } from '../tokens';

interface Props {
  /** Its pieces stand side by side. */
  inRow?: boolean;
  /** On a white ground of its own, for a bar that also has something to read. */
  isRaised?: boolean;
  children: ReactNode;
}

/** Keeps buttons in reach below what scrolls. */
export const BottomBar = ({ inRow, isRaised, children }: Props) => (
  <View style={[styles.bar, inRow && styles.row, isRaised && styles.raised]}>{children}</View>
);

/** The bar of a page that has one button. */
export const BottomButton = ({ customStyle, ...button }: ComponentProps<typeof VeloraButton>) => (
  <BottomBar>
    <VeloraButton {...button} customStyle={[styles.button, customStyle]} />
  </BottomBar>
);

const styles = StyleSheet.create({
  bar: { gap: 10, paddingHorizontal: 16, paddingVertical: 12 },
  row: { flexDirection: 'row', alignItems: 'center' },
  raised: { backgroundColor: COLOR.WHITE, boxShadow: '0 -2px 8px rgba(34, 51, 80, 0.1)' },
  button: { marginHorizontal: 0 },
});
