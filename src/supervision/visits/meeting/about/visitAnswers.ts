import type { AskedAge } from '../../../ages';
import { replacedOrAdded } from '../replacedOrAdded';
import {
  HOME_VISIT,
  type Answer,
  type Chosen,
  type QuestionOption,
  type VisitCategory,
  type VisitedPerson,
  type VisitEntry,
  type VisitQuestion,
  type VisitSubCategory,
} from '../types';

const SHORT_TITLES: Partial<Record<string, string>> = {
  children_0m_6m: 'child',
  children_6m_3y: 'child',
  pregnant_woman: 'pw',
  lactating_mother: 'lw',
  adolescent_girl: 'Adolescent Girl',
};

export function subCategoryFor({ SubCategoryData }: VisitCategory, person: VisitedPerson | null): VisitSubCategory | undefined {
  if (!person) return SubCategoryData?.[0];
  const wanted = SHORT_TITLES[person.beneficiary_type];
  return wanted ? SubCategoryData?.find(one => one.sub_category_short_title === wanted) : undefined;
}

export const answerTo = (answers: Answer[], { _id }: VisitQuestion) => answers.find(one => one.question_id === _id)?.answer;

export function withAnswer(answers: Answer[], of: VisitSubCategory, question: VisitQuestion, answer: Answer['answer']): Answer[] {
  const { _id: question_id, options_type } = question;
  const question_parent_id = options_type === 'dateTime' ? of.sub_category_parent_id : question.parent_id;
  return replacedOrAdded(answers, one => one.question_id === question_id, { question_id, options_type, question_parent_id, answer });
}

export const toggleSelection = (chosen: Chosen[], { id, name }: QuestionOption): Chosen[] =>
  chosen.some(one => one.id === id) ? chosen.filter(one => one.id !== id) : [...chosen, { id, name }];

export const isAgeQuestion = ({ options_type, question }: VisitQuestion): boolean =>
  options_type === 'input' && /age of the child/i.test(question);

/** The age counts as answered from the start, though its field is empty. */
export const firstAnswers = (of: VisitSubCategory | undefined, age: AskedAge | undefined): Answer[] =>
  of && age
    ? (of.checklistData ?? []).filter(isAgeQuestion).reduce<Answer[]>((answers, one) => withAnswer(answers, of, one, `${age.value}`), [])
    : [];

/** Only the known age is accepted. A refused text leaves the last answer standing. */
export function ageFault(typed: string, { value, unit }: AskedAge): string | undefined {
  const given = parseInt(typed, 10);
  if (given > value) return `Age cannot exceed ${value} ${unit}`;
  return given < value ? `Age cannot be less than ${value} ${unit}` : undefined;
}

const isGiven = (answer: Answer['answer'] | undefined) => (Array.isArray(answer) ? answer.length > 0 : Boolean(answer));

export const areAllAnswered = (answers: Answer[], questions: VisitQuestion[]): boolean =>
  answers.length > 0 && questions.every(question => isGiven(answerTo(answers, question)));

interface Visit {
  meetingId: string | number;
  category: VisitCategory;
  subCategory: VisitSubCategory;
  person: VisitedPerson | null;
}

export function visitEntry({ meetingId, category, subCategory, person }: Visit, answers: Answer[]): VisitEntry {
  const { sub_category_parent_id, sub_category_id, sub_category_title } = subCategory;
  return {
    visit_id: meetingId,
    type: category.category_title,
    ...(category.category_title === HOME_VISIT && { beneficiary_id: person?.beneficiary_id, beneficiary_name: person?.beneficiary_name }),
    categoryParentId: category.category_parent_id,
    data: {
      category_data: [{ sub_category_parent_id, sub_category_id, sub_category_title, sub_category_data: answers }],
      checklist_data: [],
    },
  };
}
