import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { ChoiceRow } from '../../ui/choices';
import { BoxedInput } from '../../ui/fields/BoxedInput';
import { LOOK } from '../../ui/look';
import { CustomText, Star, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { filterNumber, isNumeric, type Answer, type HomeVisitQuestion, type Option } from './questionTree';

interface Props {
  question: HomeVisitQuestion;
  answer: Answer | undefined;
  error: string | undefined;
  onAnswer: (answer: Answer) => void;
  /** One of several choices. */
  onToggle: (option: Option) => void;
}

const SINGLE_LABELS: Partial<Record<Option, string>> = { Y: 'Yes', N: 'No' };

/** One entry of the tree, without its children. */
export function QuestionEntry({ question, answer, error, onAnswer, onToggle }: Props) {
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
        {text}
        <Star />
      </CustomText>
      {type === 'single_select' &&
        options.map(option => (
          <ChoiceRow
            key={option}
            text={`${SINGLE_LABELS[option] ?? option}`}
            isChosen={answer === option}
            onChoose={() => onAnswer(option)}
          />
        ))}
      {type === 'multi_select' &&
        options.map(option => (
          <ChoiceRow key={option} role="checkbox" text={`${option}`} isChosen={chosen.includes(option)} onChoose={() => onToggle(option)} />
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

const styles = StyleSheet.create({
  section: { ...LOOK.heading, marginTop: 4, marginBottom: 12 },
  question: { gap: 8, marginBottom: 20 },
  highlighted: { padding: 12, borderRadius: 12, backgroundColor: COLOR.VERY_LIGHT_BLUE },
  error: { ...LOOK.note, color: COLOR.RED },
});
