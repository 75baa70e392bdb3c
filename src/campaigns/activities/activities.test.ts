import dayjs from 'dayjs';
import type { UserSession } from '../../core/session';
import type { DayActivity, DayRecord } from './activity';
import { participation } from './participation';
import { practices } from './practices';
import { rally } from './rally';
import { water } from './water';
import { yoga } from './yoga';

jest.mock('./DayRecordScreen', () => ({}));

const day = '2026-07-15';
const centre = { awc_code: 'C1', awc_name: 'Rampur', state_id: 9, district_id: 0, project_id: 3, sector_id: 4 };
const session = { ...centre, awc_id: 1001, id: 7, velora_zovorad_id: 5001, name: 'Sunita' } as unknown as UserSession;
const report = {
  ...centre,
  data_entered_date: day,
  aww_id: 7,
  aww_name: 'Sunita',
  cdpo_name: '',
  state_name: '',
  district_name: '',
  project_name: 'project_name',
  sector_name: 'sector_name',
};
const created = (created_by: number) => ({ created_by, created_by_type: 'AWW' });
const updated = (updated_by: number) => ({ updated_by, updated_by_type: 'AWW' });

const counts = { adult_male: 2, adult_female: 0, children_male: 0, children_female: 0, adolescent_girl: 0 };
const focus = {
  activity_category: 'Yoga',
  focus_of_activity_children_0_3y: 0,
  focus_of_activity_children_3y_6y: 0,
  focus_of_activity_children_adolescent_girl: 0,
  focus_of_activity_children_pregnant_women: 1,
  focus_of_activity_children_lactating_mother: 1,
};
const story = {
  is_traditional_or_tribal_attire_showcase: 0,
  is_storytelling: 1,
  is_traditional_food_preparation_or_display: 0,
  is_traditional_folk_dance_or_arts: 0,
  others_specify: '',
};
const answers = {
  sanction_of_new_drinking_water_scheme: '500',
  augmentation_of_existing_drinking_water_facility: '',
  is_water_sample_testing_undertaken: '0',
  awarness_on_safe_source_of_drinking_water: 0,
  household_level_water_purification_techniques: 0,
  demonstration_of_handwashing_with_soap: 0,
  rainwater_harvesting: 1,
};

/** The stored record has an `id`, which shows who sends the whole of it back. */
test.each<[DayActivity<any>, DayRecord, object, object]>([
  [
    participation,
    { adult_male: '2' },
    { ...counts, current_date: day, data_entered_date: day, ...centre, ...created(5001) },
    { ...counts, current_date: day, data_entered_date: day, ...updated(5001) },
  ],
  [yoga, focus, { ...focus, ...report, ...created(7) }, { id: 1, ...focus, ...report, ...created(7), ...updated(7) }],
  [
    practices,
    story,
    { ...story, is_water_sample_testing_undertaken: '0', data_entered_date: day, ...centre, ...created(5001) },
    { id: 1, ...story, data_entered_date: day, ...updated(5001) },
  ],
  [
    water,
    answers,
    { ...answers, is_drinking_water_connection_available: '0', ...report, ...created(7), ...updated(7) },
    { id: 1, ...answers, ...report, ...created(7), ...updated(7) },
  ],
  [
    rally,
    { total_participants: '40' },
    {
      rally_date: '2026-07-14',
      total_participants: 40,
      created_at: expect.stringMatching(/^2026-07-15T00:05:00[+-]\d\d:\d\d$/),
      ...centre,
      ...created(5001),
    },
    { rally_date: day, total_participants: 40, ...updated(5001) },
  ],
])('the bodies of activity %#, on a screen that was opened before midnight', (activity, stored, save, update) => {
  const photo_path = activity.photoName && 'key';
  const sending = { values: activity.valuesOf(stored, '2026-07-14'), session, now: dayjs(`${day} 00:05`), photo_path };
  expect(activity.saveBody(sending)).toEqual({ awc_id: 1001, photo_path, ...save });
  expect(activity.updateBody({ ...sending, record: { id: 1, ...stored } })).toEqual({ awc_id: 1001, photo_path, ...update });
});

test('a loaded record chooses its options in its own order, and only by the number 1', () => {
  const record = { ...focus, focus_of_activity_children_0_3y: '1' };
  expect(yoga.valuesOf(record, day).focus).toEqual(['Lactating Mothers', 'Pregnant Women']);
});

test.each<[string, DayActivity<any>, DayRecord, object, object, boolean]>([
  ['a changed count', participation, counts, { adult_male: 3 }, {}, true],
  ['a count changed back, stored as text', participation, { adult_male: '2' }, { adult_male: 2 }, {}, false],
  ['all zeros', participation, counts, { adult_male: 0 }, {}, false],
  ['touched yoga', yoga, focus, {}, {}, true],
  ['untouched yoga', yoga, focus, {}, { touched: false }, false],
  ['yoga without a photo', yoga, focus, {}, { hasPhoto: false }, false],
  ['yoga without a category', yoga, focus, { activity_category: '' }, {}, false],
  ['practices without a photo', practices, story, {}, { hasPhoto: false }, true],
  ['another practice that is not named', practices, story, { chosen: ['Others-Specify'] }, {}, false],
  ['water answered with no', water, answers, {}, {}, true],
  ['water unanswered', water, answers, { is_water_sample_testing_undertaken: '' }, {}, false],
  ['water without a topic', water, answers, { topics: [] }, {}, false],
])('the button with %s', (_, activity, record, edits, state, enabled) => {
  const values = { ...activity.valuesOf(record, day), ...edits };
  expect(activity.canSend({ values, record, touched: true, hasPhoto: true, ...state })).toBe(enabled);
});
