/*
 * Turns the findings of an ended meeting into a debrief: they are shown grouped by title, the
 * issues chosen for them are taken back, and a voice note can be added. The same grouping serves
 * for showing and for saving, so the names sent back are checked against the stored findings.
 * Saving moves the meeting to 'debriefed', after which only the same observations are accepted.
 */
import { isDeepStrictEqual } from 'node:util';
import { area, refuse, type Call } from '../area';
import type { Finding, IssueAction, Meeting, Observation } from '../data/meetings';
import { ownMeeting } from './ownMeeting';

const ACTIONS: IssueAction[] = ['Resolved', 'Pending', 'Escalated'];

interface SentPoint {
  points_of_observation: string;
  problem?: { name: string; value?: boolean; answer?: { status: IssueAction } }[];
}

/**
 * The second parameter replaces the body that ownMeeting sees, so a handler can drop a field or
 * pass on the fields of a form.
 */
function heldMeeting(call: Call, body = call.body): Meeting {
  const meeting = ownMeeting({ ...call, body }, body.visit_id);
  if (meeting.state === 'planned') throw refuse(409, 'This meeting has not ended yet.');
  return meeting;
}

/**
 * An undefined text becomes an empty array, which flatMap drops, and the Set keeps the first of
 * equal texts in order: 'a', undefined, 'b', 'a' gives 'a', 'b'.
 */
const distinct = (texts: (string | undefined)[]) => [...new Set(texts.flatMap(text => text ?? []))];

/** The findings under their titles, each with its good ones, its poor ones, and the problems that those may mean. */
const pointsOf = (findings: Finding[] = []) =>
  distinct(findings.map(({ title }) => title)).map(title => {
    // A finding is poor when it names a problem. Two of them with the same problem give two poor
    // texts but one problem.
    const own = findings.filter(finding => finding.title === title);
    const texts = (isPoor: boolean) => own.filter(({ problem }) => Boolean(problem) === isPoor).map(({ text }) => text);
    return { title, good: texts(false), poor: texts(true), problems: distinct(own.map(({ problem }) => problem)) };
  });

/**
 * Ids count from 0 within one list: the second name under 'Infra' gets id 1 and _id 'Infra 1'.
 */
const listed = (title: string, names: string[]) => names.map((name, id) => ({ _id: `${title} ${id}`, id, name }));
const group = (title: string, names: string[]) => ({ points_of_observation: title, summary: listed(title, names) });

/**
 * It walks the stored findings and not what was sent, so a title left out is still held to its
 * problems, and an unknown title is ignored.
 */
function observationsOf(meeting: Meeting, sent: SentPoint[]): Observation[] {
  return pointsOf(meeting.findings).map(({ title, good, problems }) => {
    const paired = sent.find(point => point.points_of_observation === title)?.problem ?? [];
    // An issue counts only if its value is exactly true, it has an answer with a known status, and
    // it names a problem of this title. Others are dropped without an error.
    const issues = paired.flatMap(({ name, value, answer }) =>
      value === true && answer && problems.includes(name) && ACTIONS.includes(answer.status) ? [{ name, action: answer.status }] : [],
    );
    // One issue is enough for a title with several problems; a title without problems passes with
    // an empty list.
    if (problems.length > 0 && issues.length === 0) throw refuse(422, `Identify an issue for "${title}".`);
    return { title, positives: good, issues };
  });
}

export const debriefRoutes = area({
  GET_DATA_FOR_DEBRIEF: call => {
    // Here `role` lists all of her roles, and says nothing about the charge.
    const meeting = heldMeeting(call, { ...call.body, role: undefined });
    const points = pointsOf(meeting.findings);
    return {
      visit_id: meeting.id,
      positiveResponseData: points.filter(({ good }) => good.length > 0).map(({ title, good }) => group(title, good)),
      roomForImprovement: points
        .filter(({ poor }) => poor.length > 0)
        .map(({ title, poor, problems }) => ({
          ...group(title, poor),
          problem: listed(title, problems),
          action: ACTIONS.map((status, id) => ({ id, status })),
        })),
    };
  },

  SAVE_DEBRIEF_DATA: call => {
    const meeting = heldMeeting(call);
    // Only the first record is read. Without one the list is empty, which passes only if no
    // finding has a problem.
    const record = call.body.debriefed_data?.[0];
    const observations = observationsOf(meeting, record?.roomForImprovement ?? []);
    if (meeting.state === 'debriefed' && !isDeepStrictEqual(observations, meeting.observations)) {
      throw refuse(409, 'This meeting has been debriefed already.');
    }
    Object.assign(meeting, { state: 'debriefed', observations });
    return record;
  },

  /** A plain form. A later note takes the place of the first. */
  SAVE_RECORDING: async call => {
    const { form } = call;
    const meeting = heldMeeting(call, { user_id: form.get('user_id'), visit_id: form.get('visit_id') });
    const note = form.get('voice_recording');
    // A missing field gives null and a text field a string; both are refused here.
    if (!(note instanceof File)) throw refuse(422, 'There is no voice note.');
    const file = { type: note.type, bytes: Buffer.from(await note.arrayBuffer()) };
    meeting.recording = { doc_id: meeting.id, file_name: note.name, file };
  },
});
