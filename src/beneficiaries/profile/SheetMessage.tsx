import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { VeloraButton } from '../../ui/buttons';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';

interface Props {
  picture?: ReactNode;
  title?: string;
  text?: string;
  button?: { text: string; onPress: () => void };
}

/** How something stands, inside a bottom sheet. */
export const SheetMessage = ({ picture, title, text, button }: Props) => (
  <View style={styles.message}>
    {picture}
    {!!title && (
      <VeloraText role="heading" style={styles.title}>
        {title}
      </VeloraText>
    )}
    {!!text && <VeloraText style={styles.text}>{text}</VeloraText>}
    {button && <VeloraButton {...button} customStyle={styles.button} />}
  </View>
);

const styles = StyleSheet.create({
  message: { alignItems: 'center', justifyContent: 'center', gap: 10, minHeight: 140 },
  title: { ...LOOK.heading, textAlign: 'center' },
  text: { ...LOOK.text, textAlign: 'center' },
  button: { alignSelf: 'stretch', marginHorizontal: 0, marginTop: 14 },
});
