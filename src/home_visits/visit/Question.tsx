import { Pressable, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { BoxedInput } from '../../ui/fields/BoxedInput';
import { Icon } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, TOUCH_SIZE } from '../../ui/tokens';
import { filterNumber, isNumeric, toggled, type Answer, type HomeVisitQuestion, type Option } from './questionTree';

interface Props {
  question: HomeVisitQuestion;
  answer: Answer | undefined;
  error: string | undefined;
  onAnswer: (answer: Answer) => void;
}

const SINGLE_LABELS: Partial<Record<Option, string>> = { Y: 'Yes', N: 'No' };

/** One entry of the tree, without its children. */
export function Question({ question, answer, error, onAnswer }: Props) {
  const { t } = useI18n();
  const { type, validations } = question;
  if (type === 'section') {
    return (
      <VeloraText role="heading" style={styles.section}>
        {question.title}
      </VeloraText>
    );
  }

  const text = t(question.text ?? '');
  const options = question.options ?? [];
  const chosen = Array.isArray(answer) ? answer : [];
  return (
    <View role="group" aria-label={text} style={[styles.question, type === 'multi_select' && styles.highlighted]}>
      <CustomText style={LOOK.label}>
        {text} <CustomText style={styles.star}>*</CustomText>
      </CustomText>
      {type === 'single_select' &&
        options.map(option => (
          <Choice
            key={option}
            role="radio"
            label={SINGLE_LABELS[option] ?? option}
            isChosen={answer === option}
            onPress={() => onAnswer(option)}
          />
        ))}
      {type === 'multi_select' &&
        options.map(option => (
          <Choice
            key={option}
            role="checkbox"
            label={option}
            isChosen={chosen.includes(option)}
            onPress={() => onAnswer(toggled(chosen, option))}
          />
        ))}
      {isNumeric(question) && (
        <BoxedInput
          aria-label={text}
          placeholder="Enter value"
          keyboardType="numeric"
          value={String(answer ?? '')}
          onChangeText={typed => onAnswer(filterNumber(typed))}
          after={!!validations?.unit && <VeloraText style={LOOK.note}>{validations.unit}</VeloraText>}
        />
      )}
      {error && (
        <VeloraText role="alert" style={styles.error}>
          {error}
        </VeloraText>
      )}
    </View>
  );
}

const MARKS = {
  radio: { chosen: 'check-circle', open: 'checkbox-blank-circle-outline' },
  checkbox: { chosen: 'checkbox-marked', open: 'checkbox-blank-outline' },
} as const;

interface ChoiceProps {
  role: keyof typeof MARKS;
  label: Option;
  isChosen: boolean;
  onPress: () => void;
}

const Choice = ({ role, label, isChosen, onPress }: ChoiceProps) => (
  <Pressable role={role} aria-checked={isChosen} onPress={onPress} style={[styles.choice, isChosen && styles.chosen]}>
    <VeloraText style={styles.choiceText}>{label}</VeloraText>
    <Icon name={MARKS[role][isChosen ? 'chosen' : 'open']} size={22} color={isChosen ? COLOR.LIGHT_BLUE : COLOR.REGENT_GRAY} />
  </Pressable>
);

const styles = StyleSheet.create({
  section: { ...LOOK.heading, marginTop: 4, marginBottom: 12 },
  question: { gap: 8, marginBottom: 20 },
  highlighted: { padding: 12, borderRadius: 12, backgroundColor: COLOR.VERY_LIGHT_BLUE },
  star: { ...LOOK.label, color: COLOR.RED },
  error: { ...LOOK.note, color: COLOR.RED },
  choice: {
    minHeight: TOUCH_SIZE,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: COLOR.SILVER_APPROX,
    backgroundColor: COLOR.WHITE,
  },
  chosen: { borderColor: COLOR.LIGHT_BLUE },
  choiceText: { ...LOOK.text, flex: 1 },
});
