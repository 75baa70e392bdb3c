import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../../../core/i18n';
import { Icon } from '../../../../ui/Icon';
import { VeloraText } from '../../../../ui/text';
import { Card, Cards, NAVY, TYPE } from '../../../kit';
import { choiceFor, isDrawn, withChoice, type Step } from './checklistAnswers';
import { Choices } from '../Choices';
import { lookOfStep } from './stepLooks';
import type { ChecklistAnswer, ChecklistItem, ChecklistSubItem } from '../types';

interface Props {
  step: Step;
  answers: ChecklistAnswer[];
  onChange: (change: (answers: ChecklistAnswer[]) => ChecklistAnswer[]) => void;
}

/** The questions of one step. */
export function ChecklistQuestion({ step, answers, onChange }: Props) {
  const { t } = useI18n();

  const choices = (item: ChecklistItem, question: string, subItem?: ChecklistSubItem) => (
    <Choices
      look={item.options_type === 'Likert' ? 'rating' : 'radio'}
      question={question}
      options={(subItem ?? item).options?.map(({ id, name }) => ({ id, name }))}
      chosen={choiceFor(answers, item, subItem)}
      onPress={option => onChange(held => withChoice(held, item, option, subItem))}
    />
  );

  return (
    <Cards>
      <View style={styles.note}>
        <Icon name="text-box-check-outline" size={22} color={NAVY} />
        <VeloraText role="heading" style={styles.noteText}>
          {lookOfStep(step.label).note}
        </VeloraText>
      </View>
      {step.items.filter(isDrawn).map((item, place) => {
        const isMulti = item.question_type === 'multi';
        return (
          <Card key={place}>
            {choices(item, isMulti || item.options_type === 'Likert' ? t(item.question) : item.question)}
            {isMulti &&
              item.multiQuestion?.map((subItem, subPlace) => (
                <View key={subPlace} style={styles.subItem}>
                  {choices(item, `${subPlace + 1}. ${t(subItem.question)}`, subItem)}
                </View>
              ))}
          </Card>
        );
      })}
    </Cards>
  );
}

const styles = StyleSheet.create({
  note: { flexDirection: 'row', alignItems: 'center', gap: 10, padding: 12, borderRadius: 8, backgroundColor: '#E9EEFB' },
  noteText: { ...TYPE.title, flex: 1, color: NAVY },
  subItem: { marginTop: 6, marginStart: 10 },
});
