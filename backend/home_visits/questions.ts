/**
 * Builds the questions asked at each home visit as plain data, with small helpers for each kind of
 * question. A follow-up carries `show_if`, which names the question and the answer that bring it
 * up; most follow-ups also sit in `children`, but one stands beside its question, so nesting alone
 * doesn't show the dependence. Question ids are numbers and section ids are strings. The lists go
 * by position, so the first entry belongs to visit 1. Visits share the same question objects, and
 * a change to one in place would show in several visits.
 */
export interface Question {
  question_id: number | string;
  type: 'single_select' | 'multi_select' | 'text' | 'float' | 'number' | 'section';
  text?: string;
  title?: string;
  options?: string[];
  validations?: { required: boolean; min?: number; max?: number; unit?: string };
  children?: Question[];
  show_if?: { question_id: number; equals: string };
}

const required = { required: true };
/**
 * Copies the question, so the one passed in stays usable without a condition. `after(7, 'Home',
 * q)` gives `q` with `show_if: { question_id: 7, equals: 'Home' }`, and replaces any condition it
 * already had.
 */
const after = (question_id: number, equals: string, question: Question): Question => ({ ...question, show_if: { question_id, equals } });

const oneOf = (question_id: number, text: string, options: string[]): Question => ({
  question_id,
  type: 'single_select',
  text,
  options,
  validations: required,
});
/**
 * `type` must come after the spread, or the `single_select` of `oneOf` would win.
 */
const someOf = (question_id: number, text: string, options: string[]): Question => ({
  ...oneOf(question_id, text, options),
  type: 'multi_select',
});

/** With the follow-up that each answer brings. */
const yesNo = (id: number, text: string, followUps: { Y?: Question; N?: Question } = {}): Question => ({
  ...oneOf(id, text, ['Y', 'N']),
  children: Object.entries(followUps).map(([answer, question]) => after(id, answer, question)),
});

const figure = (question_id: number, type: Question['type'], text: string, validations: Question['validations']): Question => ({
  question_id,
  type,
  text,
  validations,
});
/**
 * A section has no `validations`, since only its children are answered.
 */
const section = (question_id: string, title: string, ...children: Question[]): Question => ({
  question_id,
  type: 'section',
  title,
  children,
});

/**
 * The conditions chain: N to question 1 brings question 3, and Y to question 3 brings question 4.
 * Y to question 1 brings only question 2.
 */
const takesIron = yesNo(1, 'Is she taking iron and folic acid tablets?', {
  Y: figure(2, 'number', 'How many tablets did she take last week?', { required: true, min: 0, max: 14 }),
  N: yesNo(3, 'Does she have any tablets at home?', {
    Y: someOf(4, 'Why is she not taking them?', ['Nausea', 'She forgets', 'The family is against it']),
  }),
});
const checkUp = section(
  'check-up',
  'Antenatal check-up',
  yesNo(5, 'Has she had a check-up this month?'),
  figure(6, 'float', 'Her weight', { required: false, min: 30, max: 120, unit: 'kg' }),
);
/**
 * Question 8 is a sibling of question 7, because `oneOf` gives no children. Only its `show_if`
 * ties it to the answer 'Home', so the text of that option and the condition must stay the same.
 */
const birthPlan = [
  oneOf(7, 'Where is the birth planned?', ['Hospital', 'Home']),
  after(7, 'Home', yesNo(8, 'Has a skilled attendant been arranged?')),
];

const onlyBreastMilk = yesNo(10, 'Does the baby get only breast milk?', {
  N: someOf(11, 'What else is given?', ['Water', 'Animal milk', 'Formula', 'Honey']),
});
const feeds = figure(12, 'text', 'How many feeds were there since this time yesterday?', { required: true, max: 24 });
const dangerSigns = section(
  'danger-signs',
  'Danger signs',
  yesNo(13, 'Is the baby feeding or moving less than before?', { Y: yesNo(14, 'Has the baby been referred?') }),
  yesNo(15, 'Does the mother have fever or heavy bleeding?'),
);
/**
 * The id stays 16 at every visit while the upper limit grows: 8 kg at visit 5, then 10, 14 and 20
 * at visits 6 to 8.
 */
const weight = (max: number) => figure(16, 'float', "The child's weight", { required: false, min: 1, max, unit: 'kg' });
const vaccines = yesNo(17, 'Are the vaccines up to date?');
const meals = yesNo(18, 'Does the child get food beside breast milk?', {
  Y: someOf(19, 'What did the child eat yesterday?', ['Rice or roti', 'Pulses', 'Vegetables or fruit', 'Milk or curd', 'Egg']),
});

/** The question trees of the visits 1 to 8. */
export const TREES: Question[][] = [
  [takesIron, checkUp],
  [takesIron, checkUp, ...birthPlan],
  [
    yesNo(9, 'Was the baby breastfed within the first hour?'),
    figure(20, 'float', 'Weight at birth', { required: true, min: 0.5, max: 6, unit: 'kg' }),
    dangerSigns,
  ],
  [onlyBreastMilk, feeds, dangerSigns],
  [onlyBreastMilk, feeds, dangerSigns, weight(8)],
  [onlyBreastMilk, vaccines, weight(10)],
  [meals, vaccines, weight(14)],
  [meals, yesNo(21, 'Does the child get iron syrup?'), vaccines, weight(20)],
];
