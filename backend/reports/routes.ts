/*
 * Answers the requests about one centre's monthly report. Each handler is wrapped in `monthly`,
 * which checks the centre and the month before anything is computed. A section's lines are then
 * summed into one card, summed by group, or turned into rows of names, so the answers of one
 * section rest on the same derivation.
 */
import dayjs, { type Dayjs } from 'dayjs';
import { area, refuse, refuseFields, type Call } from '../area';
import { registerPdf, registersOf, requestRegister } from './registers';
import { BENEFICIARIES, GROWTH, NUTRITION, PRESCHOOL, SUPPLEMENTS, VISITS, type Section } from './sections';

/** An answer about the worker's own centre in one month. */
const monthly =
  (answer: (awcId: number, month: Dayjs, reportType: string) => unknown) =>
  ({ user, body, now }: Call) => {
    if (Number(body.awc_id) !== user.awcId) throw refuse(403, 'This is not your centre.');
    const first = `${body.year}-${body.month}-01`;
    const month = dayjs(first);
    // Dayjs moves an impossible date on or calls it invalid, so only text that survives the round
    // trip is taken: month "7" gives 2026-7-01 against 2026-07-01 and is refused. The current
    // month passes.
    if (month.format('YYYY-MM-DD') !== first || month.isAfter(now)) throw refuseFields({ month: 'The month is not valid.' });
    return answer(user.awcId, month, body.report_type);
  };

/**
 * `Number` makes a condition that holds count as 1. Without lines each field is still there, at 0.
 */
const sums = ({ counts }: Section, lines: object[], names: Record<string, string> = {}) =>
  Object.fromEntries(
    Object.entries(counts).map(([field, adds]) => [names[field] ?? field, lines.reduce((sum, line) => sum + Number(adds(line)), 0)]),
  );

const card = (section: Section) => monthly((awcId, month) => [sums(section, section.lines(awcId, month), section.onCard)]);

const details = (section: Section) =>
  monthly((awcId, month) => {
    const lines = section.lines(awcId, month);
    // Each listed group gets its sums, at 0 where it has no line; a line of an unlisted group is
    // left out.
    return Object.fromEntries(
      section.groups.map(group => [
        group,
        sums(
          section,
          lines.filter(line => line.group === group),
        ),
      ]),
    );
  });

/**
 * The empty array makes `flatMap` drop a line of another group, or one that has no row.
 */
const names = (section: Section, group?: string) =>
  monthly((awcId, month) => section.lines(awcId, month).flatMap(line => ((group ?? line.group) === line.group && section.row(line)) || []));

export default area({
  MPR_DASHBOARD_COUNT: card(BENEFICIARIES),
  MPR_BENEFICIARY_VIEWDETAILS: details(BENEFICIARIES),
  MPR_BENEFICIARY_DATA: names(BENEFICIARIES),

  MPR_SUPPNUTRITION_COUNT: card(NUTRITION),
  MPR_SUPPNUTRITION_VIEWDETAILS: details(NUTRITION),
  MPR_SUPPLEMENTARYNUTRITION_DATA: names(NUTRITION),

  MPR_PRESCHOOL_COUNT: card(PRESCHOOL),
  MPR_PRESCHOOL_DATA: names(PRESCHOOL),

  MPR_HOMEVISIT_COUNT: card(VISITS),
  MPR_HOMEVISIT_VIEWDETAILS: details(VISITS),
  MPR_HOMEVISIT_DATA: names(VISITS),

  MPR_GROWTHMONITORING_COUNT: card(GROWTH),
  MPR_GROWTHMONITORING_VIEWDETAILS: details(GROWTH),
  MPR_GRWOTH_0m5y_DATA: names(GROWTH, 'children_0m_5y'),
  MPR_GROWTH_5y6y_DATA: names(GROWTH, 'children_5y_6y'),

  MPR_NUTRITIONALSUPPLEMENT_COUNT: card(SUPPLEMENTS),
  MPR_NUTRITIONALSUPPLEMENT_VIEWDETAILS: details(SUPPLEMENTS),
  MPR_NUTRITION_DATA: names(SUPPLEMENTS),

  LIST_OF_REGISTERS: monthly((awcId, month) => registersOf(awcId, month).map(({ report_type, status }) => ({ report_type, status }))),
  REQUEST_REGISTER: monthly(requestRegister),
  DOWNLOAD_REGISTER: monthly(registerPdf),
});
