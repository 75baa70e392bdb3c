import { StyleSheet, View } from 'react-native';
import { Icon } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { moderateScale, verticalScale } from '../../ui/screenScale';
import { VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY } from '../../ui/tokens';
import { INSTRUCTION_TEXTS as texts } from './instructionTexts';

interface Instruction {
  title: string;
  descriptions: string[];
}

export const WITH_AADHAAR: Instruction[] = [
  { title: texts.instructionNonAad1, descriptions: [texts.instructionNonAad2] },
  { title: texts.instructionNonAad3, descriptions: [texts.instructionNonAad4] },
  { title: texts.instructionNonAad5, descriptions: [texts.instructionNonAad6] },
  { title: texts.instructionNonAad7, descriptions: [texts.instructionNonAad8] },
  { title: texts.instructionNonAad9, descriptions: [texts.instructionNonAad9_part1, texts.instructionNonAad9_part2] },
  { title: texts.instructionNonAad10, descriptions: [texts.instructionNonAad11] },
];

/** How long the rations last without an Aadhaar. */
export const IMPORTANT_NOTE: Instruction = {
  title: texts.instNew3,
  descriptions: [texts.instNew3_part1, texts.instNew3_part2, texts.instNew3_part3],
};

export const WITHOUT_AADHAAR: Instruction[] = [
  { title: texts.instructionNonAad1, descriptions: [texts.instNew1] },
  { title: texts.impInstruction5, descriptions: [texts.instNew2] },
  IMPORTANT_NOTE,
];

export const ChildInfoRow = ({ title, descriptions, isNote }: Instruction & { isNote?: boolean }) => (
  <View style={[styles.row, isNote && styles.note]}>
    <Icon name={isNote ? 'information' : 'arrow-right-circle'} size={moderateScale(20)} color={COLOR.ROMAN_APPROX} />
    <View style={styles.texts}>
      <VeloraText style={styles.title}>{title}</VeloraText>
      {descriptions.map(text => (
        <VeloraText key={text} style={styles.description}>
          {text}
        </VeloraText>
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignSelf: 'stretch', gap: moderateScale(10), paddingVertical: verticalScale(2) },
  note: { paddingHorizontal: moderateScale(14), paddingVertical: verticalScale(14), borderRadius: 12, backgroundColor: '#FFF4DB' },
  texts: { flex: 1, gap: verticalScale(4) },
  title: { ...LOOK.label, fontFamily: FONT_FAMILY.POPPINSSEMIBOLD },
  description: { ...LOOK.text, color: COLOR.STEEL_GREY },
});
