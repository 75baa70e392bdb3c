import { nextMidnight, outdatedNoted } from '../../core/apiExpiry';
import { keyValueStore } from '../../platform/keyValueStore';
import { asksBackEnd, forgetLists, outdate, stateOf, whileChanging, type Copy, type ListState } from './listState';

jest.mock('../../platform/openSqlite', () => require('../sqliteForTests'));

const screen = 'beneficiaryList_pregnant_woman';
const midnight = nextMidnight();
const inSeconds = (seconds: number) => Date.now() + seconds * 1000;
const copies = {
  outdated: { stage: 'outdated', midnight, restsUntil: 0 },
  good: { stage: 'good', midnight, restsUntil: 0 },
  "yesterday's": { stage: 'good', midnight: inSeconds(-1), restsUntil: 0 },
  faceless: { stage: 'lacksFaces', midnight, restsUntil: inSeconds(200) },
  'faceless, fetched long ago': { stage: 'lacksFaces', midnight, restsUntil: inSeconds(-1) },
  'faceless, fetched before the clock was set back': { stage: 'lacksFaces', midnight, restsUntil: inSeconds(3600) },
} satisfies Record<string, Copy>;

test.each<[keyof typeof copies, number, 'opened' | 'wanted ahead' | 'refreshed', boolean]>([
  ['outdated', 0, 'opened', true],
  ['outdated', 1, 'opened', false],
  ['outdated', 1, 'refreshed', true],
  ['good', 0, 'opened', false],
  ['good', 0, 'refreshed', true],
  ["yesterday's", 0, 'wanted ahead', true],
  ['faceless', 0, 'opened', true],
  ['faceless', 0, 'wanted ahead', false],
  ['faceless, fetched long ago', 0, 'wanted ahead', true],
  ['faceless, fetched before the clock was set back', 0, 'wanted ahead', true],
])('a list that is %s, with %i answers on their way, is %s: the back end is asked: %s', (copy, fetches, how, asks) => {
  const opening = { refresh: how === 'refreshed', isAhead: how === 'wanted ahead' };
  expect(asksBackEnd({ copy: copies[copy], fetches }, opening)).toBe(asks);
});

test.each<[string, boolean, (list: ListState) => unknown]>([
  ['a change that ends', true, () => whileChanging([screen], async () => undefined)],
  ['a change that goes on', false, () => void whileChanging([screen], () => new Promise(() => undefined))],
  ['word that it is wrong', false, outdate],
])('%s while the phone still reads its note leaves the list noted as good: %s', async (_, isNoted, happens) => {
  await keyValueStore.setItem(`api_expiry_${screen}`, String(midnight));
  forgetLists();
  const list = stateOf(screen);
  await happens(list);
  await list.isRead;
  await outdatedNoted();
  expect((await keyValueStore.getItem(`api_expiry_${screen}`)) !== null).toBe(isNoted);
});
