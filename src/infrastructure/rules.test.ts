import dayjs from 'dayjs';
import { field } from '../core/forms/build';
import { bodyOfBuilding as buildingBody, lastUnlocked, mayPress, startOfBuilding } from './building/rules';
import { bodyOfChecklist, hasNews, isReadOnly } from './checklist/rules';

describe('the building', () => {
  const saved = {
    building_ownership: 'owned',
    site_availability: 0,
    store_room: '0',
    building_already_repaired: 1,
    building_upgraded: '1',
  };

  test.each([
    [{}, 2],
    [{ ...saved, store_room: '' }, 2],
    [saved, Infinity],
  ])('with %j saved and two panels continued, panels open up to place %s', (record, last) => {
    expect(lastUnlocked(2, record)).toBe(last);
  });

  test.each([
    [{ isChanged: true, isLast: false }, true],
    [{ isLast: false, record: { rent: '5' } }, false],
    [{ record: { rent: '5' } }, true],
    [{ record: { rent: '5' }, isPosting: true }, false],
    [{ record: { awc_code: '1', site_availability: '0' } }, false],
  ])('with %j the button works: %s', (state, works) => {
    expect(mayPress({ isChanged: false, isLast: true, isPosting: false, record: saved, saved, ...state })).toBe(works);
  });

  test('a saved 0 reopens as "No", a rent with two decimals, and no position goes as 0', () => {
    const fields = ['site_availability', 'rent', 'category'].map(name => field('text', name, null));
    expect(startOfBuilding(fields, { ...saved, rent: '12.345' })).toEqual({ site_availability: '0', rent: '12.34', category: '' });
    expect(buildingBody({ awc_code: '' }, dayjs('2026-01-31'))).toEqual({ date: '2026-01-31', month: 1, year: 2026, latitude: 0, long: 0 });
  });
});

describe('the checklist', () => {
  const FIRST = 'awc_cleaned_everyday';
  const yes = { [FIRST]: 1 };

  test.each([
    ['a new one, unanswered', { answers: { [FIRST]: '' } }, false],
    ['a first "No" in a new one', { answers: { [FIRST]: '0' } }, true],
    ['a first "No" in a saved one', { answers: { [FIRST]: '0' }, saved: {} }, false],
    ['a first "Yes" in a saved one', { answers: { [FIRST]: '1' }, saved: {} }, true],
    ['the saved answer chosen again', { answers: { [FIRST]: '1' }, continued: yes, saved: yes }, false],
    ['a saved answer changed', { answers: { [FIRST]: '0' }, continued: yes, saved: yes }, true],
    ['an answer inside a group', { open: 1, answers: { oil_as_per_guideline: '1' } }, true],
    ['the last section, reached by its header', { open: 3, answers: yes }, false],
    ['the last section, after a CONTINUE', { open: 3, answers: yes, continued: yes }, true],
  ])('%s', (_, progress, isNews) => expect(hasNews({ open: 0, continued: {}, ...progress })).toBe(isNews));

  test('only answered questions are sent, as numbers', () => {
    const answers = { id: 4, [FIRST]: '0', received_FCI: 1, utensil_clean: '', cooking_area_clean: null };
    expect(bodyOfChecklist('2026-07-15', answers)).toStrictEqual({ date: '2026-07-15', [FIRST]: 0, received_FCI: 1 });
  });

  test('it closes after 89 days', () => {
    expect(['2026-04-17', '2026-04-16'].map(day => isReadOnly(day, dayjs('2026-07-15')))).toEqual([false, true]);
  });
});
