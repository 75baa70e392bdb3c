import dayjs from 'dayjs';
import { findingOf, preconditionOf, type Answers } from './checks/answers';
import { daysOffered, holdsStep, isReady, questionFor, stepFields, withEntry, type Entries } from './timeline/entries';
import { stepsOf, type ReferralHistoryEntry, type TimelineChoice } from './timeline/steps';

const day = '2026-07-15';

test.each<[Answers, string]>([
  [{ appetite_test: 'refused' }, 'no appetite'],
  [{ appetite_test: 'good', medical_condition: 'No', oedema: 'Yes' }, 'condition'],
  [{ appetite_test: 'good', medical_condition: 'Not Known', oedema: 'Yes' }, 'condition'],
  [{ appetite_test: 'good', medical_condition: 'No', oedema: 'No' }, 'no condition'],
  [{ appetite_test: 'good', medical_condition: 'Not Known', oedema: 'No' }, 'unknown'],
  [{ medical_condition: 'Yes' }, 'condition'],
  [{ medical_condition: 'Not Known' }, 'unknown'],
])('%j is "%s", and is sent without what was not asked', (answers, finding) => {
  expect(findingOf(answers)).toBe(finding);
  const road = { theProfileData: {}, health_condition: 'SAM', health_condition_date: '' };
  expect(preconditionOf(road, { oedema: undefined, ...answers })).toStrictEqual({
    health_condition: 'SAM',
    ...answers,
    ...(finding === 'unknown' && { medical_assessment: 'Medical Assessment' }),
  });
});

const tested = { appetite_date: day, medical_condition: 'Yes', health_status: 'Appetite is poor' };
const assessed = {
  medical_condition: 'Not Known',
  medical_condition_date: day,
  medical_assessment: 'Medical Assessment',
  medical_assessment_date: day,
};
const advised = { ...assessed, medical_assessment_recommendations: 'Refer to Health Center', medical_assessment_recommendations_date: day };
const admitted = { refer_date: day, admission_status: 'Admitted', admission_date: day, treatment_date: null };
const afterTest = { appetite: true, appetiteNoCondition: true, medicalValue: 'Yes' };
const partly = { treatment: 'Partially Recovered' } as const;

test.each<[string, ReferralHistoryEntry[] | null, TimelineChoice, Entries, string]>([
  ['a new referral', null, { sam_3_month: true }, {}, '[centre]'],
  ['a poor appetite, which wins over the medical answer', [tested], afterTest, {}, 'Appetite Test, [centre]'],
  ['the same with a flag that came since', [tested], { sam_3_month: true }, {}, 'Appetite Test, [centre]'],
  ['an infant who has grown older', [{}, { refer_date: day, admission_status: 'Not Admitted' }], {}, {}, 'Refer To, [admission]'],
  [
    'an assessment',
    [{ ...assessed, medical_assessment_recommendations: '' }],
    { medicalValue: 'Not Known' },
    {},
    'Medical condition, Referred for, [recommendation]',
  ],
  [
    'its advice to refer',
    [{ ...advised, health_status: 'Medical assessment - Refer to Health Center' }],
    { medicalValue: 'Not Known' },
    {},
    'Medical condition, Referred for, Medical Assessment recommendations , [centre]',
  ],
  ['a partial recovery', [{}, admitted], {}, partly, 'Refer To, Admission Status, [treatment], [onward], [centre]'],
  ['one that ends here', [{}, admitted], {}, { ...partly, onward: 'No' }, 'Refer To, Admission Status, [treatment], [onward]'],
])('the steps of %s', (_, history, choice, entries, shown) => {
  const steps = stepsOf(history, choice, false, entries);
  expect(steps.map(({ label, input }) => (input ? `[${input}]` : label)).join(', ')).toBe(shown);
});

const centre = { center_id: 2, center_name: 'PHC' };
const referred = { ...centre, status: 'Open', refer_date: day };
const ended = (treatment_status: string, status = '') => ({
  treatment_status,
  referOtherCenter: false,
  center_id: '',
  center_name: '',
  status,
});

test.each<[Entries[], string | undefined, object | undefined]>([
  [[{ centre }], undefined, undefined],
  [[{ refer_date: day }, { centre }], 'date', referred],
  [[{ admission_date: day }, { admission: 'Not Admitted' }], undefined, { admission_status: 'Not Admitted', admission_date: '' }],
  [[{ admission: 'Not Admitted' }, { admission: 'Admitted' }], undefined, undefined],
  [[partly], undefined, undefined],
  [[partly, { centre }, { refer_date: day }], 'date', { ...ended('Partially Recovered'), ...referred }],
  [[partly, { centre }, { refer_date: day }, { onward: 'No' }], undefined, ended('Partially Recovered')],
  [[partly, { centre }, { refer_date: day }, { treatment: 'No Change' }], undefined, ended('No Change', 'Close')],
  [[{ treatment: 'Child Died' }], 'death', ended('Child Died')],
  [
    [{ recommendation_date: day }],
    'date',
    { medical_assessment_recommendations: 'Refer to Health Center', medical_assessment_recommendations_date: day },
  ],
])('after %j the question is %s and the step %j', (presses, question, fields) => {
  const entries = presses.reduce(withEntry, {});
  expect(isReady(entries) ? [questionFor(entries), stepFields(entries)] : [undefined, undefined]).toEqual([question, fields]);
});

test.each<[string, ReferralHistoryEntry[], Entries, boolean]>([
  ['no history', [], { centre, refer_date: day }, false],
  ['another centre', [{}, { center_id: 3, refer_date: day }], { centre, refer_date: day }, false],
  ['the centre', [{}, { center_id: '2', refer_date: day }], { centre, refer_date: day }, true],
  [
    'an outcome without its onward referral',
    [{}, { ...admitted, treatment_status: 'Partially Recovered' }],
    { ...partly, centre, refer_date: day },
    false,
  ],
  ['an admission', [{}, admitted], { admission: 'Admitted', admission_date: day }, true],
  ['an admission on another day', [{}, admitted], { admission_date: '2026-07-14' }, false],
  ['the other advice', [advised], { recommendation: 'Continue SNP', recommendation_date: day }, false],
  ['the advice', [advised], { recommendation_date: day }, true],
])('a step that may have arrived is looked up in %s', (_, history, entries, expected) =>
  expect(holdsStep(history, entries)).toBe(expected),
);

test.each([
  ['2026-07-12 22:00:00', 3],
  ['2026-07-12', 4],
  ['2026-05-01', 30],
  ['2026-07-16', 1],
  ['', 30],
])('since "%s" a calendar offers %i days', (since, days) => expect(daysOffered(since, dayjs(`${day} 10:00`), 30)).toBe(days));
