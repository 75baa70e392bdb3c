import { useState } from 'react';
import { translate } from '../../../../core/i18n';
import { appNavigation, type ScreenProps } from '../../../../core/navigation';
import { showToast } from '../../../../core/toast';
import { BottomBar } from '../../../../ui/frames';
import { VeloraText } from '../../../../ui/text';
import { useToday } from '../../../../ui/useToday';
import { askedAge } from '../../../ages';
import { useRole, userId } from '../../../charge';
import { ActionButton, Card, Cards, NoData, SupervisionScreen, TYPE } from '../../../kit';
import { useMeeting } from '../../../meetDetails';
import { INFRA_VISIT, type VisitCategory, type VisitedPerson } from '../types';
import { answerTo, areAllAnswered, firstAnswers, subCategoryFor, visitEntry, withAnswer } from './visitAnswers';
import { Visited } from '../Visited';
import { useIsStored } from '../visitStore';
import { VisitQuestionCard } from './VisitQuestionCard';

const titleOf = (category?: VisitCategory) => (category?.category_title === INFRA_VISIT ? 'About the Infra Visit' : 'About the Home Visit');

/** The questions that come before a visit's checklist. Nothing is stored here. */
export function AboutVisit({ route: { params } }: ScreenProps<'AbountVisit'>) {
  const meeting = useMeeting();
  if (!meeting || !params.VisitType) return <NoData title={titleOf()} />;
  return <Questions meetingId={meeting.meeting_id} category={params.VisitType} person={params.selectedItem ?? null} />;
}

interface Props {
  meetingId: string | number;
  category: VisitCategory;
  person: VisitedPerson | null;
}

function Questions({ meetingId, category, person }: Props) {
  const role = useRole();
  const today = useToday();
  const subCategory = subCategoryFor(category, person);
  const questions = subCategory?.checklistData ?? [];
  const age = person ? askedAge(person.dob, person.beneficiary_type, today) : undefined;
  const [answers, setAnswers] = useState(() => firstAnswers(subCategory, age));
  const isStored = useIsStored();

  function next() {
    if (!subCategory || !areAllAnswered(answers, questions))
      return showToast({ type: 'info', text: translate('All questions are mandatory') });
    const entry = visitEntry({ meetingId, category, subCategory, person }, answers);
    const visitData = { visit_id: meetingId, visit_data: [entry], user_id: userId(), role };
    appNavigation.navigate('Checklist', { visitData, questionData: subCategory });
  }

  return (
    <SupervisionScreen title={titleOf(category)}>
      <Cards>
        {person && (
          <Card>
            <VeloraText style={TYPE.text}>You are visiting</VeloraText>
            <Visited person={person} />
          </Card>
        )}
        {subCategory &&
          questions.map(question => (
            <VisitQuestionCard
              key={question._id}
              question={question}
              age={age}
              answer={answerTo(answers, question)}
              onAnswer={answer => setAnswers(held => withAnswer(held, subCategory, question, answer))}
            />
          ))}
      </Cards>
      <BottomBar holdsNothing={isStored}>
        <ActionButton text="Next" disabled={isStored} onPress={next} />
      </BottomBar>
    </SupervisionScreen>
  );
}
