/*
 * Serves an officer's meetings with those she looks after: the visit lists, the findings of the
 * last debriefed visit, its recording and a summary of her performance. Requests first settle who
 * is assigned, then meetingsWith narrows the stored meetings to the caller's own with those
 * entries, sorted by date. Handlers rely on that order when they take the last match as the
 * latest. A meeting counts as held once it leaves the planned state, but its findings are shown
 * from the debriefed state on.
 */
import { area, raw, refuse, type Call } from '../area';
import { isIn } from '../clock';
import { meetings, type IssueAction, type Meeting } from '../data/meetings';
import { assignedTo, assignedWorker, entryFields, type Assigned } from './charge';

/** The caller's meetings with these, oldest first. */
export const meetingsWith = ({ user }: Call, assigned: Assigned[]) =>
  meetings()
    .filter(meeting => meeting.user_id === user.id && assigned.some(({ zone_id }) => zone_id === meeting.zone_id))
    .sort((one, other) => one.date.localeCompare(other.date));

/**
 * Both done and debriefed meetings pass.
 */
export const isHeld = ({ state }: Meeting) => state !== 'planned';

/**
 * The list must contain the meeting's zone, or entryFields fails on undefined. Callers keep to
 * this by passing the same list that they gave to meetingsWith.
 */
export const meetingRow = (meeting: Meeting, assigned: Assigned[]) => ({
  ...entryFields(assigned.find(({ zone_id }) => zone_id === meeting.zone_id)!),
  id: meeting.id,
  meeting_id: meeting.id,
  meeting_date: meeting.date,
  user_id: meeting.user_id,
  is_meeting_done: Number(isHeld(meeting)),
  is_response_submitted: Number(isHeld(meeting)),
  is_response_debriefed: Number(meeting.state === 'debriefed'),
  is_rollout: 1,
});

/**
 * A planned meeting from an earlier day does not match, so a missed visit does not show up as
 * today's.
 */
const isDueToday = (call: Call) => (meeting: Meeting) => !isHeld(meeting) && meeting.date === call.now.format('YYYY-MM-DD');

export const isHeldThisMonth = (call: Call) => (meeting: Meeting) => isHeld(meeting) && isIn(call.now, meeting.date);

/** Issues and a voice note come with the debrief. */
const lastVisit = (call: Call) => meetingsWith(call, [assignedWorker(call)]).findLast(({ state }) => state === 'debriefed');

/**
 * Flattens meetings to observations and then to issues, so no meetings, or none with observations,
 * give zeros throughout.
 */
function issueCounts(of: Meeting[]) {
  const issues = of.flatMap(({ observations }) => observations).flatMap(observation => observation.issues);
  const count = (action: IssueAction) => issues.filter(issue => issue.action === action).length;
  return { total: issues.length, resolved: count('Resolved'), pending: count('Pending'), escalated: count('Escalated') };
}

export const meetingRoutes = area({
  TODAYS_SECHUDLED_VISIT_v3: call => {
    const assigned = assignedTo(call);
    const rows = (wanted: (meeting: Meeting) => boolean) =>
      meetingsWith(call, assigned)
        .filter(wanted)
        .map(meeting => meetingRow(meeting, assigned));
    // The lists can overlap: a meeting held this month and not yet debriefed is in the first and
    // the third. The first has no limit to the month, so older ones stay there until their
    // debrief.
    return {
      getDebriefingPendingData: rows(({ state }) => state === 'done'),
      getTodaysScheduledVisitData: rows(isDueToday(call)),
      getCompletedMeetingThisMonth: rows(isHeldThisMonth(call)),
    };
  },

  TODAYS_SECHEDULE_AND_LAST_COMPLETED_VISIT: call => {
    const assigned = [assignedWorker(call)];
    // Searches from the end of the oldest-first list, and gives an empty object, not null, when
    // nothing matches.
    const lastRow = (wanted: (meeting: Meeting) => boolean) => {
      const meeting = meetingsWith(call, assigned).findLast(wanted);
      return meeting ? meetingRow(meeting, assigned) : {};
    };
    return { getTodaysScheduledVisitData: lastRow(isDueToday(call)), getLastCompletedVisitData: lastRow(isHeld) };
  },

  GET_LAST_VISIT_ISSUE_ACTION_RECORDING: call => {
    // Without a debriefed visit the defaults take over, and both lists go out empty. The ids of
    // observations, positives and issues below are just their places in the lists, counted from 0.
    const { id: visit_id, observations = [], recording } = lastVisit(call) ?? {};
    return {
      issuesAndActionData: observations.map(({ title, positives, issues }, id) => ({
        id,
        points_of_observation: title,
        summaryList: positives.map((name, _id) => ({ _id, name })),
        identifiedIssueCount: issues.length,
        identifiedIssueList: issues.map(({ name }, place) => ({ id: place, name })),
      })),
      recordingDocData: recording ? [{ id: recording.doc_id, visit_id, doc_id: recording.doc_id, file_name: recording.file_name }] : [],
    };
  },

  GET_RECORDING: ({ user, body }) => {
    // Looks among the caller's own meetings, so another officer's visit ends in the same 404 as
    // one that does not exist.
    const recording = meetings().find(({ id, user_id }) => id === Number(body.visit_id) && user_id === user.id)?.recording;
    // Also catches a missing recording: its undefined id never equals the result of Number, not
    // even NaN. Past this line the recording is known to exist.
    if (recording?.doc_id !== Number(body.doc_id)) throw refuse(404, 'The recording was not found.');
    return raw(recording.file.type, recording.file.bytes);
  },

  ISSUE_IDENTIFIED_DURING_LAST_vISIT: call => {
    const visit = lastVisit(call);
    // With no debriefed visit the answer holds the zero total alone, without the breakdown.
    if (!visit) return { totalIdentifiedIssueCount: 0 };
    const { total, resolved, pending, escalated } = issueCounts([visit]);
    return {
      totalIdentifiedIssueCount: total,
      issuesAndActionData: {
        resolvedIssue: { resolvedIssuesCount: resolved },
        pendingIssue: { pendingIssuesCount: pending },
        escalatedIssue: { escalatedIssuesCount: escalated },
      },
    };
  },

  My_PERFORMANCE: call => {
    const assigned = assignedTo(call);
    // Both ends are included, and the dates compare as text, so the bounds need the same
    // year-first form as the meeting dates. Without a bound nothing matches and the visit and
    // issue counts are 0.
    const planned = meetingsWith(call, assigned).filter(({ date }) => date >= call.body.start_date && date <= call.body.end_date);
    const { total, resolved, pending, escalated } = issueCounts(planned);
    return {
      visit_count: {
        assignedWorkerCount: assigned.length,
        plannedVisitCount: planned.length,
        completedVisitCount: planned.filter(isHeld).length,
      },
      totalIdentifiedIssueCount: total,
      resolveIssueCount: resolved,
      pendingIssueCount: pending,
      escalatedIssueCount: escalated,
    };
  },
});
