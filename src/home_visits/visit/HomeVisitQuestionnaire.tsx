import { useRef, useState } from 'react';
import { View, type ScrollView } from 'react-native';
import type { ScreenProps } from '../../core/navigation';
import { useSubmit } from '../../ui/hooks';
import { COMPLETED, HomeVisitSuccess } from './HomeVisitSuccess';
import { QuestionEntry } from './QuestionEntry';
import { saveAnswers } from './questionSet';
import { answered, drawnEntries, errorsOf, payloadOfAnswers, toggled, type Sheet } from './questionTree';
import { VisitFrame } from './VisitFrame';

/** The answers complete the visit. They are kept only while the screen is open. */
export function HomeVisitQuestionnaire({ navigation, route }: ScreenProps<'HomeVisitQuestionnaire'>) {
  const { item, questions, indicatorName, comeFromAwwHome } = route.params;
  const [{ answers, errors }, setSheet] = useState<Sheet>({ answers: {}, errors: {} });
  const scroll = useRef<ScrollView>(null);
  const views = useRef(new Map<string | number, View | null>());
  const content = useRef<View>(null);
  const tree = questions?.questions ?? [];
  const drawn = drawnEntries(tree, answers);

  // The button is at the foot, and the question at fault may be far from it.
  const bringIntoView = (id: string | number) =>
    views.current.get(id)?.measureLayout(content.current!, (_, y) => scroll.current?.scrollTo({ y }));

  const save = async () => {
    const found = errorsOf(tree, answers);
    setSheet({ answers, errors: found });
    const firstAtFault = drawn.find(({ question_id }) => found[question_id]);
    if (firstAtFault) bringIntoView(firstAtFault.question_id);
    if (firstAtFault || !item || tree.length === 0) return false;
    return saveAnswers(item.txn_id, payloadOfAnswers(tree, answers));
  };
  const { submit, isSending, isDone, isSent } = useSubmit(save, { about: item?.beneficiary_name ?? '', success: COMPLETED });

  const [hasLeft, setLeft] = useState(false);
  const backToLists = () => {
    setLeft(true);
    // Both steps close, also where no list waits beneath them.
    navigation.pop(2);
    navigation.navigate('HomeVisitList', { reload: true, comeFromAwwHome });
  };

  return (
    <VisitFrame
      name={item?.beneficiary_name}
      stageTitle={indicatorName}
      remarks={questions?.remarks}
      isBusy={isSending}
      isDisabled={isSent || tree.length === 0}
      button="SUBMIT"
      onPress={() => void submit()}
      scrollRef={scroll}
    >
      <View ref={content} collapsable={false}>
        {drawn.map(question => (
          <View key={question.question_id} ref={view => void views.current.set(question.question_id, view)} collapsable={false}>
            <QuestionEntry
              question={question}
              answer={answers[question.question_id]}
              error={errors[question.question_id]}
              onAnswer={answer => setSheet(sheet => answered(sheet, question, answer))}
              onToggle={option => setSheet(sheet => answered(sheet, question, toggled(sheet.answers[question.question_id], option)))}
            />
          </View>
        ))}
      </View>
      <HomeVisitSuccess modalVisible={isDone && !hasLeft} setModalVisible={backToLists} />
    </VisitFrame>
  );
}
