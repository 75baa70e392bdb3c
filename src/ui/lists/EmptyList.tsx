import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { LOOK } from '../look';
import { VeloraText } from '../text';
import { COLOR, FONT_SIZE } from '../tokens';

/** Says why a list has no rows. */
export const EmptyList = ({ picture, title, text }: { picture?: ReactNode; title?: string; text?: string }) => (
  <View style={styles.box}>
    {picture}
    {title && <VeloraText style={styles.title}>{title}</VeloraText>}
    {text && <VeloraText style={styles.text}>{text}</VeloraText>}
  </View>
);

const styles = StyleSheet.create({
  box: { alignItems: 'center', gap: 6 },
  title: { ...LOOK.heading, fontSize: FONT_SIZE.f18, textAlign: 'center' },
  text: { ...LOOK.text, color: COLOR.STEEL_GREY, textAlign: 'center' },
});
