/*
 * Keeps what centres report about their buildings and their monitoring checklists, in memory only.
 * A building report must be complete and replaces the one before. A checklist can be saved in
 * parts during its day, and a centre has at most one for each day it saves.
 */
import { checkCentre, ownCentre } from '../access';
import { area, refuseFields } from '../area';
import { clock } from '../clock';
import { counter, remembered } from '../memory';
import { SAMPLE_CENTRE } from '../samples';
import { CHECKLIST_QUESTIONS, REQUIRED_ANSWERS } from './questions';

/** By centre. */
const buildings = remembered(() => new Map<number, object>());

const nextId = counter(1);
const newChecklist = (awc_id: number, data_entered_date: string) => ({ id: nextId(), awc_id, data_entered_date });

/**
 * The zeros move with the day: 90 days ago gives 0 at places 2, 6, 10 and so on, since (2 + 90) %
 * 4 is 0, and 89 days ago at places 3, 7, 11.
 */
const checklists = remembered(() =>
  [90, 89, 30].map(daysAgo => ({
    ...newChecklist(SAMPLE_CENTRE, clock.now().subtract(daysAgo, 'day').format('YYYY-MM-DD')),
    ...Object.fromEntries(CHECKLIST_QUESTIONS.map((name, place) => [name, (place + daysAgo) % 4 ? 1 : 0])),
  })),
);

const checklistsOf = (awcId: number) => checklists().filter(({ awc_id }) => awc_id === awcId);

function refuseAny(names: string[], message: string): void {
  if (names.length > 0) throw refuseFields(Object.fromEntries(names.map(name => [name, `${message}: ${name}`])));
}

export default area({
  SET_AWC_INFO: call => {
    checkCentre(call);
    // Null, a missing field and an empty string count as unanswered, but 0 and false are answers.
    const missing = REQUIRED_ANSWERS.filter(name => (call.body[name] ?? '') === '');
    refuseAny(missing, 'An answer is missing');
    buildings().set(call.user.awcId, call.body);
  },

  GET_MONITORING_CHECKLIST: ({ user }) => checklistsOf(ownCentre(user)),

  SAVE_MONITORING_CHECKLIST: ({ user, body, now }) => {
    const awcId = ownCentre(user);
    if (body.date !== now.format('YYYY-MM-DD')) throw refuseFields({ date: "Only today's checklist can be saved." });
    // Only known questions are taken over, so other fields of the body are never stored.
    const answered = CHECKLIST_QUESTIONS.filter(name => name in body);
    // The comparison is strict: '1', true and null are refused.
    const unreadable = answered.filter(name => body[name] !== 0 && body[name] !== 1);
    refuseAny(unreadable, 'An answer must be 1 or 0');

    const answers = Object.fromEntries(answered.map(name => [name, body[name]]));
    const kept = checklistsOf(awcId).find(({ data_entered_date }) => data_entered_date === body.date);
    // Changes the stored checklist itself, since filtering copies no entries. Answers given
    // earlier that day stay unless they are sent again.
    if (kept) Object.assign(kept, answers);
    else checklists().push({ ...newChecklist(awcId, body.date), ...answers });
  },
});
