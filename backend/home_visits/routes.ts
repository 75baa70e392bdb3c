/*
 * Answers the app's calls about home visits: lists them by state, hands out the questions, and
 * records a visit either with its answers or by its day alone. All lists pass through one filter
 * for centre, state and age. A save first finds the visit and checks its state, then checks the
 * input, and writes only after that. Refusals are thrown, so a refused save leaves the visit
 * unchanged.
 */
import { area, refuse, refuseFields, type Call } from '../area';
import { clock } from '../clock';
import { findBeneficiary } from '../data/beneficiaries';
import { homeVisits, stateOf, type HomeVisit, type VisitState } from '../data/homeVisits';
import { contentOf, unansweredIn } from './content';

/** How long a past visit stays in the lists. */
const SHOWN_DAYS = 60;

/** The past visits of somebody who has left are kept for the reports only. */
function listed({ user, now }: Call, state: VisitState): HomeVisit[] {
  // Days are compared as YYYY-MM-DD strings, which sort like dates. On 2026-07-15 the limit is
  // 2026-05-16, and a visit of that very day is still listed.
  const since = now.subtract(SHOWN_DAYS, 'day').format('YYYY-MM-DD');
  // Both the visit and the beneficiary must belong to the centre now. If the beneficiary isn't
  // found, `?.` gives undefined and the visit drops out.
  return homeVisits()
    .filter(visit => visit.awc_id === user.awcId && findBeneficiary(visit.beneficiary_id)?.awc_id === user.awcId)
    .filter(visit => stateOf(visit) === state && (visit.actual_visit_date ?? visit.visit_end_date) >= since);
}

/** One row for each beneficiary, under the id of her first visit there. */
function rowsOf(call: Call, state: VisitState) {
  const visits = listed(call, state).filter(visit => visit.beneficiary_type === call.body.beneficiary_type);
  // `find` returns the first visit of the same beneficiary, so only that one equals itself here.
  // "First" means first in the stored order; no sorting by date takes place.
  const firsts = visits.filter(visit => visits.find(other => other.beneficiary_id === visit.beneficiary_id) === visit);
  const data = firsts.map(({ id, beneficiary_id, beneficiary_type, beneficiary_name, mother_name }) => ({
    id,
    beneficiary_id,
    beneficiary_type,
    beneficiary: { name: beneficiary_name, mother_name },
    visit_dates: visits
      .filter(visit => visit.beneficiary_id === beneficiary_id)
      .map(visit => ({ visit_due_date: visit.visit_end_date, visit_actual_date: visit.actual_visit_date })),
  }));
  return { data };
}

/**
 * The type asks for an entry for every state. `due` is among the allowed states in every call of
 * `openVisit`, so its entry is never used.
 */
const NOT_NOW: Record<VisitState, string> = {
  completed: 'This home visit has already been recorded.',
  upcoming: 'This home visit is not due yet.',
  missed: 'The time for this home visit is over.',
  due: '',
};

/** The centre's own visit, if it can be recorded in the state that it is in. */
function openVisit({ user }: Call, isMeant: (visit: HomeVisit) => boolean, ...allowed: VisitState[]): HomeVisit {
  // A visit of another centre gets the same 404 as one that doesn't exist.
  const visit = homeVisits().find(one => one.awc_id === user.awcId && isMeant(one));
  if (!visit) throw refuse(404, 'This home visit is not known at this centre.');
  if (!allowed.includes(stateOf(visit))) throw refuse(409, NOT_NOW[stateOf(visit)]);
  return visit;
}

/**
 * Id, beneficiary and type must all fit the same visit. A missing id becomes NaN, which equals
 * nothing, and so ends in the 404.
 */
function recordDay(call: Call, ...allowed: VisitState[]): void {
  const { id, beneficiary_id, beneficiary_type, date } = call.body;
  const isMeant = (one: HomeVisit) =>
    one.id === Number(id) && one.beneficiary_id === Number(beneficiary_id) && one.beneficiary_type === beneficiary_type;
  const visit = openVisit(call, isMeant, ...allowed);
  // The pattern comes first because the string comparisons after it work only for this form. The
  // first day of the visit and today are both accepted, and the end date isn't checked, so a late
  // visit can be given its real day.
  if (!/^\d{4}-\d\d-\d\d$/.test(date) || date < visit.visit_start_date || date > clock.today()) {
    throw refuseFields({ date: 'The visit cannot have been made on this day.' });
  }
  visit.actual_visit_date = date;
}

export default area({
  /** One address for the three lists; `type` says which. */
  HOMEVISIT_DUE_LIST: call => {
    // `upcoming` is a state too, but this call refuses it.
    if (!['due', 'completed', 'missed'].includes(call.body.type)) throw refuse(422, 'Unknown kind of visit.');
    return listed(call, call.body.type).map(visit => ({
      ...visit,
      hv_start_date: visit.visit_start_date,
      hv_end_date: visit.visit_end_date,
    }));
  },

  GET_HV_QUESTIONS: ({ body }) => {
    const content = contentOf(Number(body.visit_number));
    if (!content) throw refuse(422, 'Unknown visit number.');
    return content;
  },

  HOMEVISIT_SAVE_ANSWERS: call => {
    const { txn_id } = call.body;
    // A request without answers is checked like one in which nothing was filled in.
    const answers = call.body.answers ?? {};
    const visit = openVisit(call, one => one.txn_id === txn_id, 'due');
    const unanswered = unansweredIn(visit.visit_number, answers);
    if (unanswered.length > 0) {
      // Each message stands under the id of its question, such as `1: 'Not answered: Is she taking
      // iron…'`.
      throw refuseFields(Object.fromEntries(unanswered.map(({ question_id, text }) => [question_id, `Not answered: ${text}`])));
    }
    // The day is today by the server's clock; unlike in `recordDay`, the app doesn't choose it.
    Object.assign(visit, { answers, actual_visit_date: clock.today() });
  },

  HOMEVISIT_DUE_SAVE: call => recordDay(call, 'due'),

  GET_HOME_VISIT_BENEFICIARY_LIST_V1: call => ({
    today: rowsOf(call, 'due'),
    upcoming: rowsOf(call, 'upcoming'),
    late: rowsOf(call, 'missed'),
  }),

  // Accepts missed visits as well, which `HOMEVISIT_DUE_SAVE` refuses with a 409.
  GET_HOME_VISIT_BENEFICIARY_SAVE: call => recordDay(call, 'due', 'missed'),
});
