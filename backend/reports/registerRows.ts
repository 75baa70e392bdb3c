/*
 * Builds the lines of each register for one centre and month. Every builder has the Rows shape, so
 * the PDF code can call them alike and print the values in the order of the fields. Most start
 * from the month's roll of people and add what was recorded for each; stock starts from the
 * receipts.
 */
import type { Dayjs } from 'dayjs';
import { isIn } from '../clock';
import { antenatalVisitsOf } from '../data/antenatal';
import { referralsOf } from '../data/referrals';
import { receipts, STOCK_CATEGORIES } from '../data/stock';
import { vaccinesGivenTo } from '../data/vaccinations';
import { rollOf } from './roll';
import type { Section } from './sections';

/** A register's lines of one month. The fields' names are its column heads. */
export type Rows = (awcId: number, month: Dayjs) => object[];

/**
 * Turns a report section into a register. A line for which the section's row gives null or
 * undefined is dropped.
 */
export const namesOf =
  (section: Section): Rows =>
  (awcId, month) =>
    section.lines(awcId, month).flatMap(line => section.row(line) ?? []);

/**
 * One receipt becomes one line for each category with a count above zero. A thr receipt with 20
 * for pregnant women and 0 elsewhere gives a single line of 20 packets.
 */
export const stockReceived: Rows = (awcId, month) =>
  receipts()
    .filter(({ awc_id, received_date }) => awc_id === awcId && isIn(month, received_date))
    .flatMap(({ received_date, snp_type, counts }) =>
      STOCK_CATEGORIES.filter(({ key }) => counts[key] > 0).map(({ key, category }) => ({
        received_date,
        category,
        quantity: `${counts[key]} ${snp_type === 'thr' ? 'packets' : 'grams'}`,
      })),
    );

/**
 * A lactating mother is listed only in the month of her delivery. Visits are counted up to the end
 * of the month, not just those within it, so a later month's register shows a running total.
 */
export const pregnancies: Rows = (awcId, month) =>
  rollOf(awcId, month)
    .filter(
      ({ category, person }) => category === 'pregnant_woman' || (category === 'lactating_mother' && isIn(month, person.delivery_date)),
    )
    .map(({ person: { id, name, lmp = '', delivery_date } }) => ({
      name,
      last_period: lmp,
      antenatal_visits: antenatalVisitsOf(id).filter(({ date }) => !month.endOf('month').isBefore(date)).length,
      delivery_date: isIn(month, delivery_date) ? delivery_date : '',
    }));

/**
 * The fields of the vaccination follow the name, so their order sets the order of the columns.
 */
export const vaccinesGiven: Rows = (awcId, month) =>
  rollOf(awcId, month).flatMap(({ person: { id, name } }) =>
    vaccinesGivenTo(id)
      .filter(({ date }) => isIn(month, date))
      .map(given => ({ name, ...given })),
  );

/**
 * The month is that of each entry's refer_date, so one referral may give lines in several months.
 * The status is the furthest known: treatment, then admission, then plain Referred when both are
 * empty.
 */
export const referralsMade: Rows = (awcId, month) =>
  rollOf(awcId, month).flatMap(({ person: { id, name } }) =>
    referralsOf(id)
      .flatMap(({ entries }) => entries.filter(({ refer_date }) => isIn(month, refer_date)))
      .map(({ refer_date, center_name, admission_status, treatment_status }) => ({
        name,
        refer_date,
        centre: center_name,
        status: treatment_status || admission_status || 'Referred',
      })),
  );
