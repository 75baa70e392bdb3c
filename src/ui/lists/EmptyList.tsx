import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { LOOK } from '../look';
import { VeloraText } from '../text';
import { COLOR, FONT_SIZE } from '../tokens';

interface Props {
  picture?: ReactNode;
  title?: string;
  text?: string;
  /** Stands in the middle of the room that is left, where no `RowList` puts it there. */
  fills?: boolean;
}

/** Says that a list, a page or a section has nothing to show, and why. */
export const EmptyList = ({ picture, title, text, fills }: Props) => (
  <View style={[styles.box, fills && styles.room]}>
    {picture}
    {title && <VeloraText style={styles.title}>{title}</VeloraText>}
    {text && <VeloraText style={styles.text}>{text}</VeloraText>}
  </View>
);

const styles = StyleSheet.create({
  box: { alignItems: 'center', gap: 6 },
  room: { flexGrow: 1, justifyContent: 'center', padding: 24 },
  title: { ...LOOK.heading, fontSize: FONT_SIZE.f18, textAlign: 'center' },
  text: { ...LOOK.text, color: COLOR.STEEL_GREY, textAlign: 'center' },
});
