/*
 * Pins down the rules by which a row gets its age, colour, facts and badge, and how the name
 * search treats what is typed. Most tests are tables of a screen, a record and the expected
 * result, with values chosen on either side of a limit.
 */
import dayjs from 'dayjs';
import type { ListRecord } from '../../storage/cache/lists';
import { rowsMatching, searchText } from '../../ui/search/nameSearch';
import { COLOR } from '../../ui/tokens';
import { ageText, badgeOf, factsOf, NAME_SEARCH, signalOf } from './rowRules';

/**
 * A fixed day keeps the results the same whenever the tests run. As it is the 15th, going back by
 * months always lands on a 15th, so `ago(3)` is exactly three whole months.
 */
const today = dayjs('2026-07-15');
const ago = (months: number) => today.subtract(months, 'month').format('YYYY-MM-DD');
const [RED, AMBER, GREEN] = ['rgb(255, 96, 89)', COLOR.SUNGLOW, COLOR.JUNGLE_GREEN];

// An orphan's stored age of 28 wins over a birth date 30 months back. A birth date wins over a
// birth year, and one day before the birthday still counts as 25. A child with only a birth year
// gets no age.
test.each<[string, ListRecord, string]>([
  ['Childrend_6m_3y', { dob: ago(11) }, '11M'],
  ['Childrend_6m_3y', { dob: ago(12) }, '1Y'],
  ['Childrend_6m_3y', { dob: ago(24) }, '2Y 0M'],
  ['Children_0m_6m', { yob: '2026' }, ''],
  ['Orphan', { dob: ago(30), age: 28 }, '28M'],
  ['LactatingWoman', { dob: '2000-07-16', yob: '1990' }, '25Y'],
  ['LactatingWoman', { yob: 1990 }, '36Y'],
])('the age in %s of %j is %j', (screenName, row, text) => expect(ageText(row, screenName, today)).toBe(text));

// The two lists run in opposite directions: a pregnancy turns red late, at month 7, while a mother
// is red early, before month 3. A missing date is red in both.
test.each<[string, ListRecord, string | undefined]>([
  ['PregnantWomen', { lmp: ago(3) }, GREEN],
  ['PregnantWomen', { lmp: ago(4) }, AMBER],
  ['PregnantWomen', { lmp: ago(6) }, AMBER],
  ['PregnantWomen', { lmp: ago(7) }, RED],
  ['PregnantWomen', {}, RED],
  ['LactatingWoman', { delivery_date: ago(2) }, RED],
  ['LactatingWoman', { delivery_date: ago(3) }, AMBER],
  ['LactatingWoman', { delivery_date: ago(6) }, GREEN],
  ['LactatingWoman', {}, RED],
  ['Childrend_3y_6y', { child_sam_mam_type: 'sam' }, COLOR.RED],
  ['Childrend_3y_6y', { child_sam_mam_type: null }, undefined],
])('the colour in %s of %j is %s', (screenName, row, colour) => expect(signalOf(row, screenName, today)).toBe(colour));

test('the month of a pregnancy is left empty without a last period', () => {
  const monthOf = (row: ListRecord) => factsOf(row, 'PregnantWomen', today)[1];
  expect([monthOf({ lmp: ago(5) }), monthOf({})]).toEqual([
    ['Pregnancy Month', '5'],
    ['Pregnancy Month', ''],
  ]);
});

// An absent Aadhaar status reads as unverified, whereas null and a pending check give no badge.
// The last row shows that an orphan gets none even when the status is absent.
test.each<[string, ListRecord, string | undefined]>([
  ['PregnantWomen', { aadhar_verified: 'verified_success' }, 'Verified'],
  ['PregnantWomen', { aadhar_verified: 'verified_error', mobile_verified: 'verified' }, 'Partially Verified'],
  ['PregnantWomen', {}, 'Unverified'],
  ['PregnantWomen', { aadhar_verified: null }, undefined],
  ['PregnantWomen', { aadhar_verified: 'verify_pending' }, undefined],
  ['Orphan', {}, undefined],
])('the badge in %s of %j is %s', (screenName, row, badge) => expect(badgeOf(row, screenName)).toBe(badge));

test.each([
  [' RA', 'RA', [1, 2]],
  ['a.a', 'a.a', [3]],
  ["d's", "d's", [2]],
  ['ra(1', 'ra', [1, 2]],
])('searching %j leaves %j in the field and shows %j', (typed, text, ids) => {
  // The native name 'asa' would fit 'a.a', yet only Sapana is found, which shows that just the
  // Latin name is searched. The fourth row has no name and must not make the search throw.
  const rows = [{ id: 1, name: 'Rani', name_native: 'asa' }, { id: 2, name: "Meera D'Souza" }, { id: 3, name: 'Sapana' }, { id: 4 }];
  const entered = searchText(typed, NAME_SEARCH);
  expect([entered, rowsMatching<ListRecord>(rows, entered, NAME_SEARCH).map(({ id }) => id)]).toEqual([text, ids]);
});
