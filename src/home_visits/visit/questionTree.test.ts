import {
  answered,
  drawnEntries,
  errorsOf,
  filterNumber,
  payloadOfAnswers,
  type Answer,
  type HomeVisitQuestion,
  type Sheet,
} from './questionTree';
import { cardInView, counsellingVideoId } from './videos';

const required = { required: true };
const when = (question_id: string, equals: unknown) => ({ show_if: { question_id, equals } });
const entry = (question_id: string, type: HomeVisitQuestion['type'], more: Partial<HomeVisitQuestion> = {}) => ({
  question_id,
  type,
  ...more,
});

const why = entry('why', 'multi_select', { validations: required });
const has = entry('has', 'single_select', { ...when('iron', 'N'), children: [why] });
const iron = entry('iron', 'single_select', { validations: required, children: [has] });
const kg = entry('kg', 'float', { validations: { min: 1, max: 10, unit: 'kg' } });
const top = entry('top', 'number', { ...when('kg', '5'), validations: required });
const never = [entry('number', 'text', when('kg', 5)), entry('list', 'text', when('why', ['a']))];
const tree = [iron, entry('body', 'section', { validations: required, children: [kg] }), top, ...never];

type Steps = [HomeVisitQuestion, Answer][];
const after = (steps: Steps) => steps.reduce<Sheet>((sheet, step) => answered(sheet, ...step), { answers: {}, errors: {} });

test.each<[string, Steps, string, string, object]>([
  ['nothing answered', [], 'iron body kg', 'iron', {}],
  ['a required follow-up two levels down', [[iron, 'N']], 'iron has why body kg', 'why', { iron: 'N' }],
  [
    'a list that was emptied',
    [
      [iron, 'N'],
      [why, []],
    ],
    'iron has why body kg',
    'why',
    { iron: 'N', why: [] },
  ],
  [
    'a list that opens nothing',
    [
      [iron, 'N'],
      [why, ['a']],
    ],
    'iron has why body kg',
    '',
    { iron: 'N', why: ['a'] },
  ],
  [
    'follow-ups hidden and shown again',
    [
      [iron, 'N'],
      [has, 'Y'],
      [why, ['a']],
      [iron, 'Y'],
      [iron, 'N'],
    ],
    'iron has why body kg',
    'why',
    { iron: 'N' },
  ],
  [
    'a typed figure, which is text',
    [
      [iron, 'Y'],
      [kg, '5'],
    ],
    'iron body kg top',
    'top',
    { iron: 'Y', kg: '5' },
  ],
  [
    'an answer hidden from afar',
    [
      [iron, 'Y'],
      [kg, '5'],
      [top, '1'],
      [kg, '6'],
    ],
    'iron body kg',
    '',
    { iron: 'Y', kg: '6' },
  ],
  [
    'that answer shown again',
    [
      [kg, '5'],
      [top, '1'],
      [kg, '6'],
      [kg, '5'],
    ],
    'iron body kg top',
    'iron',
    { kg: '5', top: '1' },
  ],
  [
    'a lone point',
    [
      [iron, 'Y'],
      [kg, '5'],
      [top, '.'],
    ],
    'iron body kg top',
    'top',
    { iron: 'Y', kg: '5', top: '' },
  ],
])('%s', (_, steps, drawn, atFault, payload) => {
  const { answers } = after(steps);
  expect(
    drawnEntries(tree, answers)
      .map(one => one.question_id)
      .join(' '),
  ).toBe(drawn);
  expect(Object.keys(errorsOf(tree, answers)).join(' ')).toBe(atFault);
  expect(payloadOfAnswers(tree, answers)).toStrictEqual(payload);
});

test('a hidden follow-up loses its message too', () =>
  expect(
    after([
      [iron, 'N'],
      [why, []],
      [iron, 'Y'],
    ]).errors,
  ).toEqual({}));

test.each([
  [{ min: 1, max: 10, unit: 'kg' }, '10', undefined],
  [{ min: 1, max: 10, unit: 'kg' }, '10.01', 'Value should be between 1 and 10 kg'],
  [{ min: 1, unit: 'kg' }, '', 'Value should be at least 1 kg'],
  [{ max: 0 }, '1', 'Value should be at most 0'],
  [{ required: true, min: 1 }, '', 'This field is required'],
])('with %j, "%s" is told: %s', (validations, typed, message) =>
  expect(after([[entry('q', 'text', { validations }), typed]]).errors.q).toBe(message),
);

test.each([
  ['12.345', '12.34'],
  ['12.3.', '12.3'],
  ['1.2.3', '1.23'],
  ['1.2.3.4', '1.2'],
  ['-4,5 kg', '45'],
  ['.', '.'],
])('the input "%s" becomes "%s"', (typed, kept) => expect(filterNumber(typed)).toBe(kept));

const links = { en: 'https://videos.example/watch?v=one&t=3', hi: 'https://videos.example/watch?v=ek' };
test.each([
  [{ links }, 'ur', 'ek'],
  [{ links }, 'ne', 'one&t=3'],
  [{ links }, 'fr', undefined],
  [{ links: { en: 'https://videos.example/one' } }, 'en', undefined],
  [{}, 'en', undefined],
])('%j in %s plays %s', (video, lang, id) => expect(counsellingVideoId(video, lang)).toBe(id));

test.each([
  [0, 0, 0],
  [656, 1400, 2],
  [1400, 1400, 4],
  [800, 800, 4],
])('scrolled by %d of %d, card %d of five is in view', (scrolled, scrollable, place) =>
  expect(cardInView({ scrolled, scrollable, count: 5 })).toBe(place),
);
