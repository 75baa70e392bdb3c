import { Api } from '../../../core/request';
import { scheduleChanges } from '../../charge';
import { ageFault, areAllAnswered, firstAnswers, subCategoryFor, toggleSelection, visitEntry, withAnswer } from './about/visitAnswers';
import { checklistData, checklistSteps, isStepComplete, withChoice } from './checklist/checklistAnswers';
import { endMeeting } from './endMeeting';
import { isFull, stillToVisit } from './limits';
import type { ChecklistAnswer, ChecklistItem, ChecklistSubItem, VisitCategory, VisitQuestion, VisitSubCategory } from './types';
import { storeVisit, visitsOf } from './visitStore';

jest.mock('../../../platform/openSqlite', () => jest.requireActual('../../../storage/sqliteForTests'));
jest.mock('../../../core/request/calls', () => ({ ...jest.requireActual('../../../core/request/calls'), postSupervision: jest.fn() }));
const postSupervision: jest.Mock = jest.requireMock('../../../core/request/calls').postSupervision;

const [YES, NO] = [
  { id: '1', name: 'Yes', value: 1 },
  { id: '2', name: 'No', value: 2 },
];
const [yes, no] = [
  { id: '1', name: 'Yes' },
  { id: '2', name: 'No' },
];

const asked = (_id: string, options_type: string, question = ''): VisitQuestion => ({ _id, options_type, question, parent_id: 'p' });
const QUESTIONS = [
  asked('age', 'input', 'Age Of The Child?'),
  asked('time', 'dateTime'),
  asked('radio', 'yesNo'),
  asked('who', 'checkBox'),
];
const [AGE, TIME, RADIO, WHO] = QUESTIONS;

const SUB: ChecklistSubItem = { _id: 'sub', question: '' };
const SINGLE: ChecklistItem = { _id: 'single', question: '', options_type: 'Likert', question_type: 'single', question_parent_id: 'q' };
const MULTI: ChecklistItem = { ...SINGLE, _id: 'multi', options_type: 'yesNo', question_type: 'multi', multiQuestion: [SUB] };

const CHILD: VisitSubCategory = {
  sub_category_title: 'Child',
  sub_category_short_title: 'child',
  sub_category_parent_id: 'parent',
  sub_category_id: 'id',
  checklistData: QUESTIONS,
  questionData: [{ label: 'Quality', checklistQuestiondata: [SINGLE, MULTI] }, { checklistQuestiondata: [SINGLE] }, { label: 'SNP' }],
};
const HOME: VisitCategory = {
  category_short_title: 'hv',
  category_title: 'Home Visit',
  category_parent_id: 'home',
  SubCategoryData: [CHILD],
};
const INFRA: VisitCategory = { ...HOME, category_title: 'Infra Visit', category_parent_id: 'infra' };
const RAVI = { beneficiary_id: 7, beneficiary_name: 'Ravi', beneficiary_type: 'children_6m_3y' };

const entryOf = (meetingId: number, category: VisitCategory, answers = firstAnswers(CHILD, undefined)) =>
  visitEntry({ meetingId, category, subCategory: CHILD, person: category === HOME ? RAVI : null }, answers);

beforeEach(() => postSupervision.mockReset().mockResolvedValue({ failed: false, status: 200 }));

test("the end sends a meeting's answers as they were given, and only that meeting's", async () => {
  let answers = firstAnswers(CHILD, { value: 14, unit: 'months' });
  answers = withAnswer(answers, CHILD, RADIO, YES);
  answers = withAnswer(answers, CHILD, WHO, [YES, NO, YES, YES].reduce(toggleSelection, []));
  answers = withAnswer(answers, CHILD, TIME, '9:30:00 am');
  answers = withAnswer(answers, CHILD, RADIO, NO);
  let ticks = withChoice([], MULTI, YES, SUB);
  ticks = withChoice(withChoice(withChoice(ticks, SINGLE, YES), MULTI, YES), MULTI, NO, SUB);
  const entry = entryOf(12, HOME, answers);

  await storeVisit(entryOf(1, HOME));
  await storeVisit({ ...entry, data: { ...entry.data, checklist_data: checklistData(checklistSteps(CHILD), { Quality: ticks }) } });
  await storeVisit(entryOf(12, INFRA));
  await endMeeting(12);

  const { visit_id, visit_data } = postSupervision.mock.calls[0][1];
  expect(visit_id).toBe(12);
  expect(visit_data).toHaveLength(2);
  expect(visit_data[1]).toMatchObject({ type: 'Infra Visit', beneficiary_id: null, beneficiary_name: null });
  expect(visit_data[0]).toStrictEqual({
    visit_id: '12',
    type: 'Home Visit',
    beneficiary_id: '7',
    beneficiary_name: 'Ravi',
    categoryParentId: 'home',
    data: {
      category_data: [
        {
          sub_category_parent_id: 'parent',
          sub_category_id: 'id',
          sub_category_title: 'Child',
          sub_category_data: [
            { question_id: 'age', options_type: 'input', question_parent_id: 'p', answer: '14' },
            { question_id: 'radio', options_type: 'yesNo', question_parent_id: 'p', answer: NO },
            { question_id: 'who', options_type: 'checkBox', question_parent_id: 'p', answer: [no, yes] },
            { question_id: 'time', options_type: 'dateTime', question_parent_id: 'parent', answer: '9:30:00 am' },
          ],
        },
      ],
      checklist_data: [
        {
          label: 'Quality',
          checklistQuestiondata: [
            {
              question_id: 'multi',
              options_type: 'yesNo',
              question_type: 'multi',
              question_parent_id: 'q',
              answer: [yes],
              multipleQuestion: [{ id: 'sub', multiQuestionAnswer: [no] }],
            },
            { question_id: 'single', options_type: 'Likert', question_type: 'single', question_parent_id: 'q', answer: [yes] },
          ],
        },
        { label: 'SNP', checklistQuestiondata: [] },
      ],
    },
  });

  expect(areAllAnswered(answers, QUESTIONS)).toBe(true);
  expect(areAllAnswered(withAnswer(answers, CHILD, AGE, ''), QUESTIONS)).toBe(false);
  expect(areAllAnswered(withAnswer(answers, CHILD, WHO, []), QUESTIONS)).toBe(false);
  expect(areAllAnswered([], [])).toBe(false);
});

test('five home visits fill a meeting, and nobody is visited twice', async () => {
  for (let count = 0; count < 4; count++) await storeVisit(entryOf(5, HOME));
  expect(isFull(HOME, await visitsOf(5))).toBe(false);
  await storeVisit(entryOf(5, HOME));
  const visits = await visitsOf(5);
  expect([HOME, INFRA].map(category => isFull(category, visits))).toEqual([true, false]);

  const others = ['Ravina', 'Gita', null].map((beneficiary_name, beneficiary_id) => ({ ...RAVI, beneficiary_id, beneficiary_name }));
  expect(stillToVisit([RAVI, ...others], visits, 'AVI')).toEqual([others[0]]);
  expect(subCategoryFor(HOME, { ...RAVI, beneficiary_type: 'children_3y_6y' })).toBeUndefined();
});

test.each([
  ['1', 'Age cannot be less than 14 months'],
  ['15', 'Age cannot exceed 14 months'],
  ['14', undefined],
  ['', undefined],
])('the age "%s"', (typed, fault) => expect(ageFault(typed, { value: 14, unit: 'months' })).toBe(fault));

test.each<[string, ChecklistItem[], [ChecklistItem, ChecklistSubItem?][], boolean]>([
  ['no questions', [], [], true],
  ['all answered', [SINGLE, MULTI], [[MULTI, SUB], [SINGLE], [MULTI]], true],
  ['one answered twice', [SINGLE, { ...SINGLE, _id: 'other' }], [[SINGLE], [SINGLE]], false],
  ['only the sub-question', [MULTI], [[MULTI, SUB]], false],
  ['only the question above it', [MULTI], [[MULTI]], false],
  ["a question that can't be drawn", [SINGLE, { ...MULTI, options_type: 'slider' }], [[SINGLE]], false],
])('a step with %s', (_, items, presses, isComplete) => {
  const answers = presses.reduce<ChecklistAnswer[]>((held, [item, subItem]) => withChoice(held, item, YES, subItem), []);
  expect(isStepComplete({ label: 'Quality', items }, answers)).toBe(isComplete);
});

test.each([
  [{ status: 200, isError: true }, 'Said by the server'],
  [{ status: 403 }, 'Said by the server'],
  [{ status: 200 }, 'An error occurred. Please try again.'],
  [{ status: 500 }, 'An error occurred. Please try again.'],
  // What stands for a message that the server hasn't sent.
  [{ status: 500, isError: true, message: 'Something went wrong' }, 'An error occurred. Please try again.'],
])('an end that is refused with %o', async (reply, text) => {
  scheduleChanges.set(1);
  postSupervision.mockResolvedValue({ failed: true, message: 'Said by the server', ...reply });
  await expect(endMeeting(13)).rejects.toThrow(text);
  expect(scheduleChanges.get()).toBe(1);
});

test('an end is sent once, however often it is pressed, and the home learns of it', async () => {
  scheduleChanges.set(1);
  await Promise.all([endMeeting(14), endMeeting(14)]);
  await endMeeting(14);
  expect(postSupervision).toHaveBeenCalledTimes(1);
  expect(scheduleChanges.get()).toBeGreaterThan(1);
});

test.each([
  ['what was sent', 15, undefined, 'ended'],
  ['a visit that was stored since', 16, entryOf(16, HOME), 'It has ended already.'],
])('after a lost answer the server, which has the end, is asked about %s', async (_, meetingId, added, outcome) => {
  const lost = { failed: true, status: 899, message: 'Network is not reachable.' };
  const replies: Record<string, object> = {};
  postSupervision.mockImplementation(async url => replies[url] ?? lost);
  const press = () =>
    endMeeting(meetingId).then(
      () => 'ended',
      error => error.message,
    );
  await storeVisit(entryOf(meetingId, INFRA));
  expect(await press()).toBe(lost.message);

  const getScheduledVisitData = [{ meeting_id: meetingId, meeting_date: '2026-07-15', is_meeting_done: 1 }];
  replies[Api.SS_SECHEDULE_VISIT_CALENDAR_EVENT] = { failed: false, status: 200, data: { getScheduledVisitData } };
  replies[Api.save_visit_data] = { failed: true, status: 403, message: 'It has ended already.' };
  if (added) await storeVisit(added);
  expect(await press()).toBe(outcome);
});
