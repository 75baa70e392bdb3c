import dayjs, { type Dayjs } from 'dayjs';
import { useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { useI18n } from '../../../../core/i18n';
import { Calendar } from '../../../../ui/dates';
import { useNewest } from '../../../../ui/hooks';
import { Icon } from '../../../../ui/Icon';
import { CustomText, CustomTextInput } from '../../../../ui/text';
import type { AskedAge } from '../../../ages';
import { Card, FIELD, ORANGE, RED, TYPE } from '../../../kit';
import { Choices } from '../Choices';
import type { Answer, Chosen, QuestionOption, VisitQuestion } from '../types';
import { ageFault, isAgeQuestion, toggleSelection } from './visitAnswers';

interface Props {
  question: VisitQuestion;
  answer: Answer['answer'] | undefined;
  onAnswer: (answer: Answer['answer']) => void;
  /** Of the one who is visited. */
  age: AskedAge | undefined;
}

/** One question about the visit; nothing for a kind that the phone doesn't know. */
export function VisitQuestionCard(props: Props) {
  const { t } = useI18n();
  const { question, answer, onAnswer } = props;
  const asked = { question: t(question.question), options: question.options };

  function body() {
    switch (question.options_type) {
      case 'input':
        return <NumberQuestion {...props} />;
      case 'dateTime':
        return <TimeQuestion {...props} />;
      case 'yesNo':
      case 'radio':
        return <Choices look="radio" {...asked} chosen={answer ? [answer as QuestionOption] : []} onPress={onAnswer} />;
      case 'checkBox':
        return <TickQuestion {...props} />;
    }
  }
  const content = body();
  return content ? <Card>{content}</Card> : null;
}

function TickQuestion({ question, answer, onAnswer }: Props) {
  const { t } = useI18n();
  const ticked = (answer ?? []) as Chosen[];
  const change = useNewest(ticked, onAnswer);
  const tick = (option: QuestionOption) => change(held => toggleSelection(held, option));
  return <Choices look="chips" question={t(question.question)} options={question.options} chosen={ticked} onPress={tick} />;
}

function NumberQuestion({ question, onAnswer, age }: Props) {
  const { t } = useI18n();
  const [typed, setTyped] = useState('');
  const faultOf = (text: string) => (age && isAgeQuestion(question) ? ageFault(text, age) : undefined);
  const fault = faultOf(typed);
  const change = (text: string) => {
    setTyped(text);
    if (!faultOf(text)) onAnswer(text);
  };
  return (
    <>
      <CustomText style={TYPE.label}>{t(question.question)}</CustomText>
      <CustomTextInput
        aria-label={t(question.question)}
        keyboardType="numeric"
        maxLength={2}
        value={typed}
        onChangeText={change}
        style={[styles.input, !!fault && styles.faulty]}
      />
      {fault && <CustomText style={styles.fault}>{fault}</CustomText>}
    </>
  );
}

function TimeQuestion({ question, answer, onAnswer }: Props) {
  const [opening, setOpening] = useState<Dayjs>();
  const handleTimeConfirm = (time: Dayjs) => {
    onAnswer(time.second(0).toDate().toLocaleTimeString());
    setOpening(undefined);
  };
  return (
    <>
      <CustomText style={TYPE.label}>{question.question}</CustomText>
      <Pressable role="button" onPress={() => setOpening(dayjs())} style={styles.time}>
        <CustomText style={answer ? TYPE.label : TYPE.text}>{(answer as string | undefined) ?? 'Select Time'}</CustomText>
        <Icon name="clock-outline" size={20} color={ORANGE} />
      </Pressable>
      {opening && (
        <Calendar opening={opening} hasTime hasDay={false} onConfirm={handleTimeConfirm} onCancel={() => setOpening(undefined)} />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  input: { ...FIELD, ...TYPE.label },
  faulty: { borderColor: RED },
  fault: { ...TYPE.text, color: RED },
  time: { ...FIELD, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
