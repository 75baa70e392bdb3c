import { replacedOrAdded } from '../replacedOrAdded';
import type { AnsweredStep, ChecklistAnswer, ChecklistItem, ChecklistSubItem, QuestionOption, VisitSubCategory } from '../types';

export interface Step {
  label: string;
  items: ChecklistItem[];
}

/** A record without a label makes no step, and of two with one label the first gives the questions of both. */
export function checklistSteps({ questionData }: VisitSubCategory): Step[] {
  const records = questionData ?? [];
  return records.flatMap(({ label }) =>
    label ? [{ label, items: records.find(record => record.label === label)?.checklistQuestiondata ?? [] }] : [],
  );
}

/** By the label of their step. */
export type StepAnswers = Partial<Record<string, ChecklistAnswer[]>>;

export const isDrawn = ({ options_type, question_type }: ChecklistItem): boolean =>
  ['Likert', 'radio', 'yesNo'].includes(options_type) && ['single', 'multi'].includes(question_type);

const entryOf = (answers: ChecklistAnswer[], item: ChecklistItem) => answers.find(one => one.question_id === item._id);

/** The choice for a question, or for one of its sub-questions. */
export function choiceFor(answers: ChecklistAnswer[], item: ChecklistItem, subItem?: ChecklistSubItem) {
  const entry = entryOf(answers, item);
  return (subItem ? entry?.multipleQuestion?.find(({ id }) => id === subItem._id)?.multiQuestionAnswer : entry?.answer) ?? [];
}

export function withChoice(answers: ChecklistAnswer[], item: ChecklistItem, option: QuestionOption, subItem?: ChecklistSubItem) {
  const { _id: question_id, options_type, question_type, question_parent_id } = item;
  const chosen = [{ id: option.id, name: option.name }];
  const { answer = [], multipleQuestion: subAnswers = [] } = entryOf(answers, item) ?? {};
  const multipleQuestion = subItem
    ? replacedOrAdded(subAnswers, ({ id }) => id === subItem._id, { id: subItem._id, multiQuestionAnswer: chosen })
    : subAnswers;
  return replacedOrAdded<ChecklistAnswer>(answers, one => one.question_id === question_id, {
    question_id,
    options_type,
    question_type,
    question_parent_id,
    answer: subItem ? answer : chosen,
    ...(question_type === 'multi' && { multipleQuestion }),
  });
}

/** Every question counts, also one that can't be drawn. */
export function isStepComplete({ items }: Step, answers: ChecklistAnswer[]): boolean {
  const expected = items.reduce((sum, item) => sum + 1 + (item.multiQuestion?.length ?? 0), 0);
  return expected === answers.reduce((sum, entry) => sum + entry.answer.length + (entry.multipleQuestion?.length ?? 0), 0);
}

export const checklistData = (steps: Step[], answers: StepAnswers): AnsweredStep[] =>
  [...new Set(steps.map(({ label }) => label))].map(label => ({ label, checklistQuestiondata: answers[label] ?? [] }));
