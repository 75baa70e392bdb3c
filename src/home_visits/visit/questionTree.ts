import { translate } from '../../core/i18n';

export type Option = string | number;
export type Answer = Option | Option[];
type QuestionId = number | string;

export interface HomeVisitQuestion {
  question_id: QuestionId;
  /** "text" too takes only numbers. */
  type: 'single_select' | 'multi_select' | 'text' | 'float' | 'number' | 'section';
  text?: string;
  /** The heading of a section. */
  title?: string;
  options?: Option[] | null;
  validations?: { required?: boolean; min?: number | null; max?: number | null; unit?: string | null } | null;
  children?: HomeVisitQuestion[] | null;
  show_if?: { question_id: QuestionId; equals: unknown } | null;
}

export type Answers = Partial<Record<QuestionId, Answer>>;
type Errors = Partial<Record<QuestionId, string>>;

/** What the worker has answered so far, and what is wrong with it. */
export interface Sheet {
  answers: Answers;
  errors: Errors;
}

export const isNumeric = ({ type }: HomeVisitQuestion): boolean => type === 'text' || type === 'float' || type === 'number';

/** Type and value must agree: the typed "5" is not 5, and a list never matches. */
const isVisible = ({ show_if }: HomeVisitQuestion, answers: Answers) => !show_if || answers[show_if.question_id] === show_if.equals;

/** Depth first, each entry before its children. One that isn't taken hides all below it. */
const walk = (entries: HomeVisitQuestion[], takes: (entry: HomeVisitQuestion) => boolean): HomeVisitQuestion[] =>
  entries.filter(takes).flatMap(entry => [entry, ...walk(entry.children ?? [], takes)]);

export const drawnEntries = (tree: HomeVisitQuestion[], answers: Answers): HomeVisitQuestion[] =>
  walk(tree, entry => isVisible(entry, answers));

const drawnQuestions = (tree: HomeVisitQuestion[], answers: Answers) =>
  drawnEntries(tree, answers).filter(({ type }) => type !== 'section');

/** Leaves digits with at most one point and two decimals. A second point, typed at the end, changes nothing. */
export function filterNumber(typed: string): string {
  const kept = typed.replace(/[^\d.]/g, '');
  const withoutSecondPoint = kept.indexOf('.') === kept.lastIndexOf('.') ? kept : kept.replace(/\.(?=\d*$)/, '');
  return /^\d*(\.\d{0,2})?/.exec(withoutSecondPoint)![0];
}

/** A lone point is the beginning of a number, and not yet one. */
const valueOf = (question: HomeVisitQuestion, answers: Answers) => {
  const answer = answers[question.question_id];
  return isNumeric(question) && answer === '.' ? '' : answer;
};

function rangeText(min: number | null | undefined, max: number | null | undefined): string {
  if (min == null) return `Value should be at most ${max}`;
  return max == null ? `Value should be at least ${min}` : `Value should be between ${min} and ${max}`;
}

function faultOf(question: HomeVisitQuestion, answers: Answers): string | undefined {
  const { required, min, max, unit } = question.validations ?? {};
  const value = valueOf(question, answers);
  const isEmpty = value === undefined || value === '' || (Array.isArray(value) && value.length === 0);
  if (required && isEmpty) return 'This field is required';
  if (!isNumeric(question) || value === undefined) return undefined;

  // An emptied input counts as 0.
  const isOutside = Number(value) < (min ?? -Infinity) || Number(value) > (max ?? Infinity);
  return isOutside ? `${translate(rangeText(min, max))} ${unit ?? ''}`.trimEnd() : undefined;
}

/** Takes one answer and checks it. The follow-ups that it hides are forgotten, with all below them. */
export function answered(sheet: Sheet, question: HomeVisitQuestion, answer: Answer): Sheet {
  const answers = { ...sheet.answers, [question.question_id]: answer };
  const errors = { ...sheet.errors, [question.question_id]: faultOf(question, answers) };
  const hidden = (question.children ?? []).filter(child => !isVisible(child, answers));
  for (const { question_id } of walk(hidden, () => true)) {
    delete answers[question_id];
    delete errors[question_id];
  }
  return { answers, errors };
}

/** A list of choices keeps the order in which they were made. */
export function toggled(answer: Answer | undefined, option: Option): Option[] {
  const chosen = Array.isArray(answer) ? answer : [];
  return chosen.includes(option) ? chosen.filter(other => other !== option) : [...chosen, option];
}

function ofDrawn<Value>(tree: HomeVisitQuestion[], answers: Answers, read: (question: HomeVisitQuestion, all: Answers) => Value) {
  const pairs = drawnQuestions(tree, answers).map(question => [question.question_id, read(question, answers)] as const);
  return Object.fromEntries(pairs.filter(([, value]) => value !== undefined));
}

export const errorsOf = (tree: HomeVisitQuestion[], answers: Answers): Errors => ofDrawn(tree, answers, faultOf);

/** What is sent: the answers on show, emptied ones included. */
export const payloadOfAnswers = (tree: HomeVisitQuestion[], answers: Answers): Answers => ofDrawn(tree, answers, valueOf);
