import dayjs from 'dayjs';
import { Api } from '../core/request';
import { KINDS } from './details/kinds';
import { cbeOffer, vhsndOffer } from './month/records';
import { SECTIONS } from './vhsnd/catalogue';
import { bodyOfVhsnd, hasActivities, hasParticipants, totalOfSection, vhsndEntryOf } from './vhsnd/entry';

const today = dayjs('2026-07-15');
const TODAY = '2026-07-15 00:00:05';
const EARLIER = '2026-07-14 23:59:59';

describe('a health day', () => {
  const entry = vhsndEntryOf({
    actual_date: '',
    vhsnd_event_date: '2026-07-05',
    field_functionaries_present: { aww: 1, anm: '1', dpo: 0 },
    beneficiaries_total: { pw: '12', lm: '', children: 3 },
    vaccination_total: { pw: '0' },
    suppliment_total: { 'Iron Syrup': '007', unknown: 2 },
    testing_total: { anc: 0 },
    growth_monitoring_total: { ag: '4' },
    councelling_total: { ANC: 1, fi: 0 },
    thr_distribution_total: { lm: '5' },
  });

  test.each([
    [{}, true, true],
    [{ actualDate: null }, false, false],
    [{ field_functionaries_present: { aww: 0, anm: '0' } }, false, true],
    [{ beneficiaries_total: { pw: '', unknown: 4 } }, false, true],
    [{ beneficiaries_total: { pw: 0 } }, true, true],
    [{ supplement: { iaf: '', calcium: null } }, true, false],
    [{ counsellingServices: { ANC: 0 } }, true, false],
    [{ thrDistribution: {} }, true, false],
  ])('with %j "Next" passes: %s, "Proceed": %s', (change, next, proceed) => {
    expect([hasParticipants({ ...entry, ...change }), hasActivities({ ...entry, ...change })]).toEqual([next, proceed]);
  });

  test('is summed up, and sent under other names as it was typed', () => {
    expect(SECTIONS.map(section => totalOfSection(entry, section))).toEqual([2, 15, 0, 9, 0, 4, 1, 5]);
    expect(bodyOfVhsnd(entry)).toEqual({
      actual_date: '2026-07-05',
      field_functionaries_present: { aww: 1, anm: '1', dpo: 0 },
      beneficiaries: { pw: '12', lm: '', children: 3 },
      vaccination: { pw: '0' },
      suppliment: { 'Iron Syrup': '007', unknown: 2 },
      testing: { anc: 0 },
      growth_monitoring: { ag: '4' },
      councelling: { ANC: 1, fi: 0 },
      thr_distribution: { lm: '5' },
    });
  });

  test.each([
    [TODAY, true],
    [EARLIER, false],
    ['', false],
  ])('recorded at "%s" can be changed: %s', (created_at, canEdit) => {
    const { cards, add } = vhsndOffer({ vhsnd_event_date: '2026-07-15', number_of_participants: 0, created_at }, today);
    expect([Boolean(cards[0].edit), add]).toEqual([canEdit, undefined]);
  });
});

test.each([
  [TODAY, undefined, ['fisrtThemeEdit'], undefined],
  [EARLIER, undefined, [undefined], 'secondTheme'],
  [EARLIER, TODAY, [undefined, 'secondThemeEdit'], undefined],
  [EARLIER, EARLIER, [undefined, undefined], undefined],
])('themes recorded at %s and %s offer the edits %j and the addition %s', (first, second, edits, addition) => {
  const { cards, add } = cbeOffer(
    {
      first_theme: 'One',
      first_theme_date: '2026-07-05',
      second_theme: second ? 'Two' : '',
      second_theme_date: second ? '2026-07-09' : '',
      created_at: first,
      updated_at: second ?? first,
    },
    today,
  );
  const modeOf = (way?: { params?: any }) => way?.params.themeEdit;
  expect([cards.map(({ edit }) => modeOf(edit)), modeOf(add)]).toEqual([edits, addition]);
});

describe('the event form', () => {
  test.each([
    [undefined, undefined, { inForm: undefined, listed: [], isFull: false, step: '1', isEdit: false }],
    [TODAY, undefined, { inForm: 'One', listed: [], isFull: false, step: '1', isEdit: true }],
    [EARLIER, undefined, { inForm: undefined, listed: ['One'], isFull: false, step: '2', isEdit: false }],
    [EARLIER, TODAY, { inForm: 'Two', listed: ['One'], isFull: false, step: '2', isEdit: true }],
    [EARLIER, EARLIER, { listed: ['One', 'Two'], isFull: true }],
  ])('with themes recorded at %s and %s opens as %j', (first, second, expected) => {
    const kind = KINDS.get('CBE')!;
    const record = {
      cbe_event_first_theme: 'One',
      theme_one_created_at: first,
      cbe_event_second_theme: second ? 'Two' : '',
      theme_two_created_at: second,
    };
    const opening = kind.open(first ? [record] : [], today, []);
    expect({
      ...kind.bodyOf({}, opening),
      inForm: opening.start.cbe_theme,
      listed: opening.earlier.map(({ event_theme }) => event_theme),
      isFull: opening.isFull,
      isEdit: kind.saveUrl(opening) === Api.EDIT_EVENT_TRACKING,
    }).toMatchObject(expected);
  });

  test.each([
    [TODAY, { isEdit: true, isFull: false, earlier: [], start: { vhs_organized_date: '05/07/2026', number_of_participants: '' } }],
    [EARLIER, { isEdit: false, isFull: true, earlier: [{ event_date: '2026-07-05' }] }],
  ])('with a health day recorded at %s opens as %j', (created_at, expected) => {
    const record = { vhsnd_event_date: '2026-07-05', number_of_participants: 0, created_at };
    expect(KINDS.get('VHSND')!.open([record], today, [])).toMatchObject(expected);
  });

  test.each(['', '../cbe/list', '7?all=1', '7#', '%2e%2e'])('asks nothing about the yoga day "%s"', id => {
    expect(KINDS.get('Yoga Day')!.loadUrl(id)).toBeUndefined();
  });
});
