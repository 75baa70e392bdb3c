/*
 * Connects the event endpoints with the functions that check, keep and list health days, themes,
 * yoga days and trainings. Handlers wrapped in `atOwnCentre` have the request's centre checked
 * before they run; the tracking lists and the event form go by the signed-in user alone. What is
 * missing is answered differently too: single records are refused as not found, while the tracking
 * lists come back empty.
 */
import { checkCentre, ownCentre } from '../access';
import { area, refuseFields, type Call, type Handler } from '../area';
import { found } from './checks';
import { fullRecord, healthDayOf, saveFull, saveShort, shortRecord } from './healthDay';
import { communityEventOf, saveTheme, themeRecord, trackedThemes } from './themes';
import { listTrainings, saveTraining } from './trainings';
import { saveYogaDay, YOGA_FORM, yogaDayOf } from './yoga';

// Three generations of endpoints read and write the same two records of a centre's month.

const atOwnCentre =
  (handler: Handler): Handler =>
  call => {
    checkCentre(call);
    return handler(call);
  };

/** The event form adds through one endpoint and changes through another. */
const fromEventForm = (isChange: boolean) => (call: Call) => {
  ownCentre(call.user);
  const { event_type, step } = call.body;
  if (event_type !== 'vhsnd' && event_type !== 'cbe') throw refuseFields({ event_type: 'There is no such kind of event.' });

  // Anything but 2, as a number or as text, counts as the first step, also a step that is missing.
  const isFirst = `${step}` !== '2';
  const event = communityEventOf(call);
  // The record that this request is about. A second theme is held inside the event, so without an
  // event there is none.
  const held = event_type === 'vhsnd' ? healthDayOf(call) : isFirst ? event : event?.second;
  // A change needs a record and an addition needs its absence. The saves below do either, so the
  // difference between the two endpoints is kept here.
  if (isChange) found(held);
  else if (held) throw refuseFields({ event_date: 'This event is already recorded.' });

  if (event_type === 'vhsnd') saveShort(call, 'event_date');
  else saveTheme(call, isFirst, 'theme', 'event_date');
};

/**
 * Gives the tracking screens a list of one or none, where `found` would refuse.
 */
const listOf = <Kept>(record: Kept | undefined): Kept[] => (record ? [record] : []);

export default area({
  NEW_GET_VHSND: atOwnCentre(call => fullRecord(found(healthDayOf(call)))),
  NEW_SAVE_VHSND: atOwnCentre(saveFull),

  EVENT_VHSND_LIST: atOwnCentre(call => shortRecord(found(healthDayOf(call)))),
  EVENT_VHSND_SAVE: atOwnCentre(call => saveShort(call, 'vhsnd_event_date')),
  EVENT_CBE_LIST: atOwnCentre(call => themeRecord(found(communityEventOf(call)))),
  EVENT_CBE_SAVE: atOwnCentre(call => {
    // The mere presence of `first_theme` decides, even when it is empty. The date is then read
    // from the field of the same name with `_date` added, such as `second_theme_date`.
    const theme = 'first_theme' in call.body ? 'first_theme' : 'second_theme';
    saveTheme(call, theme === 'first_theme', theme, `${theme}_date`);
  }),

  VHSND_TRACKING: call => listOf(healthDayOf(call)).map(shortRecord),
  CBE_TRACKING: call => listOf(communityEventOf(call)).map(trackedThemes),
  CBEVHSND_EVENT_SAVE: fromEventForm(false),
  EDIT_EVENT_TRACKING: fromEventForm(true),

  EVENT_FORM: () => YOGA_FORM,
  EVENTS_TRACKING: yogaDayOf,
  EVENTS_TRACKING_SAVE: saveYogaDay,

  GET_TRAINING_INFO: listTrainings,
  SAVE_TRAINING_INFO: saveTraining,
});
