/*
 * Provides the checklist and the beneficiaries due for a visit, and ends a meeting with the
 * answers sent. On saving, each answered question becomes a finding whose title joins the type of
 * visit and the label, and an answer that isn't good carries the problem of its check. The visits
 * are stored as sent beside the findings, so that a repeated request can be told from a different
 * one.
 */
import { isDeepStrictEqual } from 'node:util';
import { centreInCharge } from '../access';
import { area, refuse } from '../area';
import { findBeneficiary } from '../data/beneficiaries';
import { findCentre } from '../data/centres';
import { homeVisits, stateOf } from '../data/homeVisits';
import type { Finding } from '../data/meetings';
import { assignedWorker } from '../supervision/charge';
import { isHeld } from '../supervision/meetings';
import { CATEGORIES, CHECKS, GOOD_ANSWERS } from './checklist';
import { ownMeeting } from './ownMeeting';

type Chosen = { name: string }[];

interface SentVisit {
  type: string;
  beneficiary_name?: string | null;
  data?: {
    checklist_data?: {
      label: string;
      checklistQuestiondata: { question_id: string; answer: Chosen; multipleQuestion?: { id: string; multiQuestionAnswer: Chosen }[] }[];
    }[];
  };
}

function findingsOf({ type, beneficiary_name, data }: SentVisit): Finding[] {
  const finding = (label: string, id: string, [chosen]: Chosen): Finding => {
    // Object.hasOwn keeps inherited names such as 'toString' from passing as questions. An empty
    // answer leaves `chosen` undefined and is refused too; of several answers only the first
    // counts.
    if (!Object.hasOwn(CHECKS, id) || !chosen) throw refuse(403, 'The answers do not fit the checklist.');
    const { question, problem } = CHECKS[id];
    const text = `${question} ${chosen.name}${beneficiary_name ? ` (${beneficiary_name})` : ''}`;
    // Spreading false adds nothing, so a good answer has no `problem` key at all.
    return { title: `${type}: ${label}`, text, ...(!GOOD_ANSWERS.includes(chosen.name) && { problem }) };
  };
  // A question with two further ones gives three findings, its own answer first.
  return (data?.checklist_data ?? []).flatMap(({ label, checklistQuestiondata }) =>
    checklistQuestiondata.flatMap(({ question_id, answer, multipleQuestion = [] }) => [
      finding(label, question_id, answer),
      ...multipleQuestion.map(({ id, multiQuestionAnswer }) => finding(label, id, multiQuestionAnswer)),
    ]),
  );
}

export const meetingRoutes = area({
  GET_CHECKLIST: call => {
    assignedWorker(call);
    return { categoryData: CATEGORIES };
  },

  /** Above the sector a meeting is with an area's officer, who makes no home visits. */
  BeneficiaryListingApiForMeeting: ({ user, body }) => {
    // An id without a centre gives an empty list and never gets to the check of the charge.
    if (!findCentre(body.awc_id)) return [];
    const { awc_id } = centreInCharge(user, body.awc_id);
    const due = homeVisits().filter(visit => visit.awc_id === awc_id && stateOf(visit) === 'due');
    // The Map leaves one row for each beneficiary. If visits 4 and 9 are due for the same one, the
    // row has the id of 9, in the place where 4 stood.
    return [...new Map(due.map(visit => [visit.beneficiary_id, visit])).values()].map(
      ({ id, beneficiary_id, beneficiary_name, beneficiary_type }) => {
        // Each due visit must name a registered beneficiary, since undefined can't be taken apart
        // here.
        const { gender, dob } = findBeneficiary(beneficiary_id)!;
        return { id, beneficiary_id, beneficiary_name, beneficiary_type, gender, dob };
      },
    );
  },

  /** It refuses with 403, whose message the phone shows. */
  save_visit_data: call => {
    const meeting = ownMeeting(call, call.body.visit_id);
    // Anything but an array counts as no visits, which can't end a meeting for want of the Infra
    // Visit.
    const visits: SentVisit[] = Array.isArray(call.body.visit_data) ? call.body.visit_data : [];
    if (isHeld(meeting)) {
      // A phone that never got the answer sends the same again.
      if (isDeepStrictEqual(visits, meeting.visits)) return;
      throw refuse(403, 'This meeting has ended already.');
    }
    const count = (type: string) => visits.filter(visit => visit.type === type).length;
    if (count('Infra Visit') === 0) throw refuse(403, 'A meeting cannot end without the Infra Visit.');
    if (count('Home Visit') > 5) throw refuse(403, 'You can submit upto 5 Home Visits');
    // The findings are built before the meeting is touched, so one refused answer leaves it
    // unchanged.
    Object.assign(meeting, { findings: visits.flatMap(findingsOf), visits, state: 'done' });
  },
});
