/*
 * Describes the yoga day form and stores what is sent from it. The table of counts drives both
 * sides: its entries become the numeric fields of the form and the names that a save accepts.
 * Records belong to a centre by its awc_code, and reading, changing and the check for duplicates
 * look only at the caller's own.
 */
import { refuse, refuseFields, type Call } from '../area';
import { findCentre } from '../data/centres';
import { counter, remembered } from '../memory';
import { dayOf, found, wholeNumber } from './checks';

/** Their labels by their names. The last one is not in the app's own form. */
const COUNTS = {
  pregnant_woman: 'Pregnant Women',
  lactating_mother: 'Lactating Mothers',
  children_3y_6y: 'Children 3Y-6Y',
  adolescent_girl: 'Adolescent Girls',
  awws: 'AWWs',
  awhs: 'AWHs',
  anms: 'ANMs',
  asha_workers: 'ASHA Workers',
  lady_supervisors: 'Lady Supervisors',
  dcpo: 'CDPO',
  yoga_instructors: 'Yoga Instructors',
};

const REQUIRED = { type: 'required', params: ['This field is required.'] };
const COUNT_RULES = [REQUIRED, { type: 'max', params: [3, 'This field cannot be more than 3 digit numbers.'] }];
const DATE_RULES = [
  REQUIRED,
  { type: 'test', params: ['date', 'Invalid date'] },
  { type: 'test', params: ['minDate', 'DD/MM/YYYY', 'The date must be greater than from {0}', 3, 'months'] },
  { type: 'test', params: ['maxDate', 'DD/MM/YYYY', 'The date must be less than from {0}', 0, 'years'] },
];

export const YOGA_FORM = [
  {
    heading: 'Event',
    form_fields: [
      { type: 'text', name: 'awc_code', label: 'Awc Code', validations: [REQUIRED] },
      { type: 'date', name: 'event_date', label: 'Date of Event', validations: DATE_RULES },
      ...Object.entries(COUNTS).map(([name, label]) => ({ type: 'numeric', name, label, validations: COUNT_RULES })),
    ],
  },
];

const yogaDays = remembered((): { id: number; awc_code: string; event_id: string }[] => []);
const nextId = counter(1);

const codeOf = ({ user }: Call) => findCentre(user.awcId)?.awc_code;
const ownDays = (call: Call) => yogaDays().filter(({ awc_code }) => awc_code === codeOf(call));

export const yogaDayOf = (call: Call) => found(ownDays(call).find(({ event_id }) => event_id === call.rest));

export function saveYogaDay(call: Call): void {
  const { id, awc_code, event_id = '' } = call.body;
  const message = 'This is not your centre.';
  // The first test matters when no centre is found: codeOf is then undefined and would equal a
  // missing awc_code.
  if (!awc_code || awc_code !== codeOf(call)) throw refuse(403, message, { errors: { awc_code: { message } } });

  // Only the counts that were sent are taken, so a change leaves the others as they were.
  const counts = Object.keys(COUNTS).filter(name => name in call.body);
  // The bound is the day after the date three months back: on 15 July it is 16 April.
  const fields = {
    event_date: dayOf(call, 'event_date', call.now.subtract(3, 'month').add(1, 'day')),
    ...Object.fromEntries(counts.map(name => [name, wholeNumber(call.body[name], name)])),
  };
  // The id is looked up among the centre's own days, and awc_code and event_id stay as first
  // recorded.
  if (id) return void Object.assign(found(ownDays(call).find(day => day.id === Number(id))), fields);

  // Event ids are compared and stored as text, so 7 and "7" are the same event.
  if (ownDays(call).some(day => day.event_id === `${event_id}`)) throw refuseFields({ event_id: 'This event is already recorded.' });
  yogaDays().push({ id: nextId(), awc_code, event_id: `${event_id}`, ...fields });
}
