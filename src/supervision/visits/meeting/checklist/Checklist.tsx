import { useState } from 'react';
import { useI18n } from '../../../../core/i18n';
import { useBackButton, type ScreenProps } from '../../../../core/navigation';
import { showError } from '../../../../core/toast';
import { BottomBar } from '../../../../ui/frames';
import { useSubmit } from '../../../../ui/hooks';
import { ActionButton, Middle, NoData, SupervisionScreen } from '../../../kit';
import type { VisitEntry } from '../types';
import { storeVisit } from '../visitStore';
import { VisitStoredModal } from '../VisitStoredModal';
import { checklistData, checklistSteps, isStepComplete, type Step, type StepAnswers } from './checklistAnswers';
import { ChecklistQuestion } from './ChecklistQuestion';
import { StepStrip } from './StepStrip';

const TITLE = 'Checklist';

/** The last screen of a visit. Its steps go forward only, and Submit stores the visit on the phone. */
export function Checklist({ route: { params } }: ScreenProps<'Checklist'>) {
  const entry = params.visitData?.visit_data[0];
  return entry && params.questionData ? <Steps entry={entry} steps={checklistSteps(params.questionData)} /> : <NoData title={TITLE} />;
}

function Steps({ entry, steps }: { entry: VisitEntry; steps: Step[] }) {
  const { t } = useI18n();
  const [position, setPosition] = useState(0);
  const [answers, setAnswers] = useState<StepAnswers>({});
  const step = steps.at(position);
  const isLast = position >= steps.length - 1;
  const { submit, isSending, isDone } = useSubmit(
    () => storeVisit({ ...entry, data: { ...entry.data, checklist_data: checklistData(steps, answers) } }),
    { about: entry.beneficiary_name || t(entry.type), onFault: () => showError('The visit could not be saved. Please try again.') },
  );
  useBackButton();

  return (
    <SupervisionScreen title={TITLE}>
      {step ? (
        <>
          <StepStrip labels={steps.map(({ label }) => label)} position={position} />
          <ChecklistQuestion
            key={position}
            step={step}
            answers={answers[step.label] ?? []}
            onChange={change => setAnswers(held => ({ ...held, [step.label]: change(held[step.label] ?? []) }))}
          />
        </>
      ) : (
        <Middle />
      )}
      <BottomBar>
        <ActionButton
          text={isLast ? 'Submit' : 'Next'}
          disabled={isSending || (step !== undefined && !isStepComplete(step, answers[step.label] ?? []))}
          onPress={isLast ? submit : () => setPosition(position + 1)}
        />
      </BottomBar>
      {isDone && <VisitStoredModal meetingId={entry.visit_id} storedType={entry.type} />}
    </SupervisionScreen>
  );
}
