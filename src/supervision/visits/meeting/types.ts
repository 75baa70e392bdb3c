/** The two titles of a category that the phone knows. Any other has no limit and no beneficiary. */
export const HOME_VISIT = 'Home Visit';
export const INFRA_VISIT = 'Infra Visit';

// What the server asks of a visit.

export interface VisitCategory {
  category_short_title: string;
  category_title: string;
  category_parent_id: string;
  SubCategoryData?: VisitSubCategory[];
}

export interface VisitSubCategory {
  sub_category_title: string;
  sub_category_short_title: string;
  sub_category_parent_id: string;
  sub_category_id: string;
  /** Despite its name, the questions about the visit. */
  checklistData?: VisitQuestion[];
  /** Despite its name, the checklist. */
  questionData?: ChecklistStep[];
}

export interface QuestionOption {
  id: string;
  name: string;
  value?: string | number;
  sub_title?: string;
}

export interface VisitQuestion {
  _id: string;
  question: string;
  /** "input", "dateTime", "yesNo", "radio" and "checkBox" can be drawn. */
  options_type: string;
  parent_id: string;
  options?: QuestionOption[];
}

interface ChecklistStep {
  label?: string;
  checklistQuestiondata?: ChecklistItem[];
}

export interface ChecklistSubItem {
  _id: string;
  question: string;
  options?: QuestionOption[];
}

export interface ChecklistItem extends ChecklistSubItem {
  /** "Likert", "radio" and "yesNo" can be drawn. */
  options_type: string;
  /** "single" or "multi" */
  question_type: string;
  question_parent_id: string;
  multiQuestion?: ChecklistSubItem[];
}

/** Somebody to whom the centre's worker owes a home visit. */
export interface VisitedPerson {
  id?: number;
  beneficiary_id: number | string;
  beneficiary_name?: string | null;
  beneficiary_type: string;
  gender?: string | null;
  dob?: string | null;
}

// What the supervisor answers.

export type Chosen = Pick<QuestionOption, 'id' | 'name'>;

export interface Answer {
  question_id: string;
  options_type: string;
  question_parent_id: string;
  answer: string | QuestionOption | Chosen[];
}

export interface ChecklistAnswer {
  question_id: string;
  options_type: string;
  question_type: string;
  question_parent_id: string;
  /** One option; none while only sub-questions have been answered. */
  answer: Chosen[];
  multipleQuestion?: { id: string; multiQuestionAnswer: Chosen[] }[];
}

export interface AnsweredStep {
  label: string;
  checklistQuestiondata: ChecklistAnswer[];
}

export interface VisitEntry {
  visit_id: string | number;
  type: string;
  beneficiary_id?: string | number;
  beneficiary_name?: string | null;
  categoryParentId: string;
  data: {
    category_data: (Pick<VisitSubCategory, 'sub_category_parent_id' | 'sub_category_id' | 'sub_category_title'> & {
      sub_category_data: Answer[];
    })[];
    checklist_data: AnsweredStep[];
  };
}

export interface VisitData {
  visit_id: string | number;
  /** Exactly one. */
  visit_data: VisitEntry[];
  user_id: string | number | undefined;
  role: string;
}

/** An entry as the store gives it back and the server gets it: ids are text, and what was left out is null. */
export interface StoredVisit extends Pick<VisitEntry, 'type' | 'categoryParentId' | 'data'> {
  visit_id: string;
  beneficiary_id: string | null;
  beneficiary_name: string | null;
}
