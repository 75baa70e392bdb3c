/*
 * Answers an officer's questions about the centres in her charge, from today's opening and meals
 * to the month's growth measurements. A request either works on the entries that assignedTo
 * returns, or names one centre that goes through centreInCharge before its id is used. Many of the
 * counts come from helpers shared with the area dashboards, so a rule changed there shows in both.
 */
import { centreInCharge, centresOfArea } from '../access';
import { area, type Call } from '../area';
import { isIn } from '../clock';
import { beneficiariesOf } from '../data/beneficiaries';
import type { Centre } from '../data/centres';
import { ACTIVITIES } from '../data/days';
import { isUnderweight, WORKERS_ENTRY } from '../data/growth';
import { homeVisits, stateOf } from '../data/homeVisits';
import { rationOn } from '../data/rations';
import { assignedTo, entryFields, type Assigned } from './charge';
import { CHILDREN, childrenMeasuredIn, childrensDay, dayOf, daysFed, FED, hasLearned } from './figures';
import { isHeldThisMonth, meetingsWith } from './meetings';

/**
 * True for a centre's own entry. For a sector or project, assignedAt puts the area's id in zone_id
 * and keeps one of its centres beside it.
 */
const isCentre = ({ zone_id, centre }: Assigned) => zone_id === centre.awc_id;

/**
 * A day whose awc_opened is not 1 gets an empty opening time. The coordinates are the centre's
 * own, not the photo's, and are left out when there is no photo.
 */
function openingOf({ awc_id, latitude, longitude }: Centre, { now }: Call) {
  const { awc_opened, opened_at, opening_photo } = dayOf(awc_id, now);
  return {
    awc_opened: awc_opened ?? 0,
    awc_open_time: awc_opened === 1 ? opened_at : '',
    image_path: opening_photo?.path ?? '',
    ...(opening_photo && { lat: latitude, long: longitude }),
    verified_status: opening_photo?.verified_status ?? null,
  };
}

const namedCentre = ({ user, body }: Call) => centreInCharge(user, body.awc_id).awc_id;

export const centreRoutes = area({
  AWC_DAILY_STATUS: call => {
    const assigned = assignedTo(call);
    const ownCentres = assigned.filter(isCentre);
    return {
      dailyStatus: {
        assignedAwc: ownCentres.length,
        openedAwc: ownCentres.filter(({ zone_id }) => dayOf(zone_id, call.now).awc_opened === 1).length,
        assignedWorkerCount: assigned.length,
        compeletedMeetingCount: meetingsWith(call, assigned).filter(isHeldThisMonth(call)).length,
      },
    };
  },

  // Spreading false adds nothing, so an area's entry goes out without the opening fields.
  MY_ASSIGNED_WORKER: call => assignedTo(call).map(one => ({ ...entryFields(one), ...(isCentre(one) && openingOf(one.centre, call)) })),

  SS_ECCE_ACTIVITY_STATUS: ({ user, body, now }) => ({
    video_completed_awc: centresOfArea(user, body)
      .map(({ awc_id }) => awc_id)
      .filter(awcId => hasLearned(awcId, now)),
  }),

  /** Here `worker_id` is the centre's id. */
  SS_GET_DASHBOARD_DATA: call => {
    // The list is dropped, but the call still matters: it refuses a user_id that is not the
    // caller's and remembers the role sent, which later requests without a role rely on.
    assignedTo(call);
    const { now } = call;
    const { awc_id } = centreInCharge(call.user, call.body.worker_id);
    const { date, performed } = dayOf(awc_id, now);
    const children = childrensDay(awc_id, now);
    const measured = childrenMeasuredIn(awc_id, now).map(({ measurement }) => measurement);
    const visits = homeVisits().filter(visit => visit.awc_id === awc_id);
    return {
      countData: {
        homeVisitSsCompletedCount: visits.filter(visit => isIn(now, visit.actual_visit_date)).length,
        homeVisitSsDueCount: visits.filter(visit => stateOf(visit, date) === 'due').length,
        samChildrenCount: measured.filter(one => one.child_sam_mam_type === 'sam').length,
        underweightChildrenCount: measured.filter(isUnderweight).length,
      },
      dailyTracking: {
        Attendance: { present: children.attended, total: children.all },
        MorningSnack: { Given: children.snack, total: children.all },
        Activity: { completed: performed.size, Total: ACTIVITIES.length },
        THRHCM: { THR: beneficiariesOf(awc_id, ...FED).filter(({ id }) => rationOn(date, id)?.thr).length, HCM: children.meal },
      },
    };
  },

  // Fields that both records have take the measurement's value, because it is spread later. The id
  // is then set again, so that it stays the child's.
  GET_GROUTH_MONITRING_DATA: call =>
    childrenMeasuredIn(namedCentre(call), call.now).map(({ beneficiary, measurement }) => ({
      ...beneficiary,
      user_role: WORKERS_ENTRY,
      supervisor_entry_count: 0,
      ...measurement,
      id: beneficiary.id,
      data_entered_date: measurement.date,
    })),

  // The complement of the measured list: children of the same types who have no measurement in the
  // current month.
  GET_LIST_PENDING_GROUTH: call => {
    const awcId = namedCentre(call);
    const measured = childrenMeasuredIn(awcId, call.now).map(({ beneficiary }) => beneficiary.id);
    return beneficiariesOf(awcId, ...CHILDREN).filter(({ id }) => !measured.includes(id));
  },

  DASHBOARD_COUNT_SNP: call => {
    const counts = FED.map(type => {
      // A missing accept_nutrition still counts as eligible; an explicit 0 takes the person out of
      // both total and given.
      const eligible = beneficiariesOf(namedCentre(call), type).filter(({ accept_nutrition }) => accept_nutrition !== 0);
      // Rations and meals add up: 20 days of one and 5 of the other reach 25, while 20 and 4 do
      // not.
      return [type, { total: eligible.length, given: eligible.filter(one => daysFed(call.now, one) >= 25).length }];
    });
    return Object.fromEntries(counts);
  },
});
