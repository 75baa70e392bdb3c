import { Pressable, StyleSheet } from 'react-native';
import { Icon } from '../Icon';
import { LOOK } from '../look';
import { VeloraText } from '../text';
import { COLOR, TOUCH_SIZE } from '../tokens';

interface Props {
  text: string;
  isChosen: boolean;
  onChoose: () => void;
  accent?: string;
}

/** One answer of several, in a frame as wide as its place. Its circle shows a tick when it is the chosen one. */
export const ChoiceRow = ({ text, isChosen, onChoose, accent = COLOR.LIGHT_BLUE }: Props) => (
  <Pressable role="radio" aria-checked={isChosen} onPress={onChoose} style={[styles.row, isChosen && { borderColor: accent }]}>
    <VeloraText style={styles.text}>{text}</VeloraText>
    <Icon name={isChosen ? 'check-circle' : 'circle-outline'} color={isChosen ? accent : COLOR.REGENT_GRAY} />
  </Pressable>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: TOUCH_SIZE,
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: '#D7D7D7',
  },
  text: { ...LOOK.text, flex: 1 },
});
