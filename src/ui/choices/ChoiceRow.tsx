import { StyleSheet } from 'react-native';
import { EntryPress } from '../fields/EntryPress';
import { Icon } from '../Icon';
import { LOOK } from '../look';
import { VeloraText } from '../text';
import { COLOR, TOUCH_SIZE } from '../tokens';

const MARKS = {
  radio: { chosen: 'check-circle', open: 'circle-outline' },
  checkbox: { chosen: 'checkbox-marked', open: 'checkbox-blank-outline' },
} as const;

interface Props {
  text: string;
  isChosen: boolean;
  onChoose: () => void;
  accent?: string;
  /** A checkbox, where several may be chosen. */
  role?: keyof typeof MARKS;
}

/** One answer of several, in a frame as wide as its place. Its circle shows a tick when it is the chosen one. */
export const ChoiceRow = ({ text, isChosen, onChoose, accent = COLOR.LIGHT_BLUE, role = 'radio' }: Props) => (
  <EntryPress role={role} aria-checked={isChosen} onPress={onChoose} style={[styles.row, isChosen && { borderColor: accent }]}>
    <VeloraText style={styles.text}>{text}</VeloraText>
    <Icon name={MARKS[role][isChosen ? 'chosen' : 'open']} color={isChosen ? accent : COLOR.REGENT_GRAY} />
  </EntryPress>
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
    backgroundColor: COLOR.WHITE,
  },
  text: { ...LOOK.text, flex: 1 },
});
