/** What a supervisor is asked at a visit. */

const optionsOf = (...names: string[]) => names.map((name, place) => ({ id: `${place + 1}`, name, value: place + 1 }));

const OPTIONS = {
  Likert: optionsOf('Excellent', 'Good', 'Fair', 'Poor', 'Very Poor'),
  yesNo: optionsOf('Yes', 'No'),
  radio: optionsOf('Always', 'Sometimes', 'Never'),
};

/** Any other answer of a checklist is a point of improvement. */
export const GOOD_ANSWERS = ['Excellent', 'Good', 'Yes', 'Always'];

interface Check {
  kind: keyof typeof OPTIONS;
  question: string;
  /** What the debrief offers after a poor answer. */
  problem: string;
  below?: string[];
}

const check = (kind: Check['kind'], question: string, problem: string, below?: string[]): Check => ({ kind, question, problem, below });

export const CHECKS = {
  greeting: check('Likert', 'How does the worker talk with the family?', 'The worker does not listen to the family.'),
  card: check('yesNo', 'Is the mother and child card up to date?', 'The mother and child card is not kept.'),
  feeding: check('yesNo', 'Was the mother counselled on feeding?', 'The counselling on feeding is incomplete.', ['washing', 'chart']),
  washing: check('yesNo', 'Was hand washing explained?', 'Hand washing was not explained.'),
  chart: check('yesNo', 'Was the growth chart explained?', 'The growth chart was not explained.'),
  tablets: check('radio', 'Does she take her iron tablets?', 'The iron tablets are not taken.'),
  room: check('Likert', 'How clean is the centre?', 'The centre is not clean.'),
  water: check('yesNo', 'Is there safe drinking water?', 'There is no safe drinking water.'),
  rations: check('radio', 'Are the rations stored off the floor?', 'Rations lie on the floor.'),
  scale: check('yesNo', 'Does the weighing scale work?', 'The weighing scale does not work.'),
  toys: check('yesNo', 'Are the play materials in use?', 'The play materials are not used.'),
  event: check('Likert', 'How well was the event led?', 'The event was not prepared.'),
} as Record<string, Check>;

const subItem = (_id: string) => ({ _id, question: CHECKS[_id].question, options: OPTIONS[CHECKS[_id].kind] });

function item(_id: string, label: string) {
  const { kind, below = [] } = CHECKS[_id];
  const question_type = below.length > 0 ? 'multi' : 'single';
  return { ...subItem(_id), options_type: kind, question_type, question_parent_id: label, multiQuestion: below.map(subItem) };
}

type Question = [_id: string, options_type: string, question: string, ...options: string[]];

const AGE: Question = ['age', 'input', 'What is the age of the child?'];
const START: Question = ['start', 'dateTime', 'When did the visit begin?'];
const PRESENT: Question = ['present', 'checkBox', 'Who is present?', 'Mother', 'Father', 'Grandmother', 'ASHA'];
const ANNOUNCED: Question = ['announced', 'yesNo', 'Did the family know of the visit?', 'Yes', 'No'];
const BUILDING: Question = ['building', 'radio', 'Whose building is it?', 'Its own', 'Rented', 'A school'];
const COUNT: Question = ['count', 'input', 'How many are present?'];

type Kind = [short: string, title: string, questions: Question[], steps: Record<string, string[]>];

const category = (id: string, category_title: string, kinds: Kind[]) => ({
  category_short_title: id,
  category_title,
  category_parent_id: id,
  SubCategoryData: kinds.map(([short, title, questions, steps], place) => ({
    sub_category_title: title,
    sub_category_short_title: short,
    sub_category_parent_id: id,
    sub_category_id: `${id}-${place + 1}`,
    checklistData: questions.map(([_id, options_type, question, ...names]) => ({
      _id,
      question,
      options_type,
      parent_id: `${id}-${place + 1}`,
      options: optionsOf(...names),
    })),
    questionData: Object.entries(steps).map(([label, ids]) => ({ label, checklistQuestiondata: ids.map(one => item(one, label)) })),
  })),
});

export const CATEGORIES = [
  category('home', 'Home Visit', [
    ['child', 'Child (6-24 Months)', [AGE, START, PRESENT], { Quality: ['greeting'], Monitoring: ['card'], Counselling: ['feeding'] }],
    ['pw', 'Pregnant Women', [START, ANNOUNCED], { Quality: ['greeting'], Supplementation: ['tablets'] }],
    [
      'lw',
      'Lactating Mothers',
      [AGE, ANNOUNCED, PRESENT],
      { Quality: ['greeting'], Counselling: ['feeding'], Supplementation: ['tablets'] },
    ],
    ['Adolescent Girl', 'Adolescent Girl', [AGE, ANNOUNCED], { Quality: ['greeting'], Supplementation: ['tablets'] }],
  ]),
  category('infra', 'Infra Visit', [
    [
      'infra',
      'Infrastructure',
      [BUILDING],
      { Infra: ['room', 'water'], SNP: ['rations'], 'Growth-monitoring': ['scale'], 'Pre-school': ['toys'] },
    ],
  ]),
  category('cbe', 'CBE', [['cbe', 'Community Based Event', [START, COUNT], { Quality: ['event'] }]]),
];
