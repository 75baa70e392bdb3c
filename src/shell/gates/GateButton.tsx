/*
 * Draws a gate's filled button and hands the press to the caller.
 */
import { Pressable, StyleSheet } from 'react-native';
import { VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../../ui/tokens';

export const GateButton = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Pressable role="button" onPress={onPress} style={styles.button}>
    <VeloraText style={styles.text}>{text}</VeloraText>
  </Pressable>
);

/**
 * The sizes are minimums, so longer text can make the button grow. The radius of 24 is half of 48,
 * which rounds the ends fully.
 */
const styles = StyleSheet.create({
  button: {
    minWidth: 180,
    minHeight: 48,
    marginTop: 20,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: COLOR.ROMAN_APPROX,
  },
  text: { fontFamily: FONT_FAMILY.MONTSERRATBOLD, fontSize: FONT_SIZE.f14, color: COLOR.WHITE },
});
