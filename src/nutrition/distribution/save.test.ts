import { network } from '../../core/network';
import { postSealed, savesUnderWay } from '../../core/request';
import { resetUser } from '../../core/signOut';
import { appStore } from '../../core/store/appStore';
import { systemAlert } from '../../platform/alert';
import { hideApp } from '../../platform/appInFrontForTests';
import { queueDistribution } from '../../storage/cache/distributionQueue';
import { keepSentEntries, renewRationList, showSavedEntries, whileListsChange } from '../../storage/cache/lists';
import type { ThrHcmEntry } from '../entry';
import { saveEntries } from './save';

jest.mock('../../core/request', () => ({ ...jest.requireActual('../../core/request'), postSealed: jest.fn() }));
jest.mock('../../platform/alert');
jest.mock('../../platform/appInFront', () => require('../../platform/appInFrontForTests'));
jest.mock('../../storage/cache/distributionQueue');
jest.mock('../../storage/cache/lists');
jest.mock('../../storage/day/rationRecords', () => ({ noteRations: async () => undefined }));
jest.mock('../../storage/sync/unsentRecords');
jest.mock('../../ui/headers', () => ({ closeOverlay: jest.fn() }));
jest.useFakeTimers();

const entries = [{ beneficiary_id: 1, data_entered_date: '2026-07-15' }] as ThrHcmEntry[];
const after = (ms: number, data: object) => () => new Promise(resolve => setTimeout(() => resolve({ error: 'message' in data, data }), ms));
const broken = () => Promise.reject(new Error());
const signedOut = async () => {
  void resetUser();
  return new Promise(() => undefined);
};

test.each<[string, boolean | 'hidden', () => Promise<unknown>, (() => Promise<never>) | undefined, object]>([
  ['an answer in time', true, after(4999, {}), undefined, { queued: 0, closed: 1, told: undefined }],
  ['an answer too late', true, after(5001, {}), undefined, { queued: 1, closed: 1, told: 'Network is not reachable.' }],
  [
    'a refusal',
    true,
    after(10, { status_code: 422, message: '', errors: { a: { message: 'A' }, b: { message: 'B' } } }),
    undefined,
    { queued: 0, closed: 0, told: 'A,B' },
  ],
  [
    'a line that breaks',
    true,
    after(10, { status_code: 899, message: 'x' }),
    undefined,
    { queued: 1, closed: 1, told: 'Network is not reachable.' },
  ],
  ['a post that fails on the phone', true, broken, undefined, { queued: 1, closed: 1, told: 'unable to save data' }],
  ['no network', false, broken, undefined, { queued: 1, closed: 1, told: 'Data saved successfully' }],
  ['another app in front', 'hidden', after(10, {}), undefined, { queued: 1, closed: 1, told: 'Data saved successfully' }],
  ['no network and a full phone', false, broken, broken, { queued: 1, closed: 0, told: 'unable to save data' }],
  ['the end of her session', true, signedOut, undefined, { queued: 1, closed: 1, told: undefined }],
  // It may have arrived, and nothing on the phone would tell.
  ['a line that breaks and a full phone', true, after(10, { status_code: 899, message: 'x' }), broken, { queued: 1, renewed: 1 }],
])('a save with %s', async (_, isOnline, post, queue, outcome) => {
  jest.resetAllMocks();
  network.set(!!isOnline);
  hideApp(isOnline === 'hidden');
  jest.mocked(postSealed).mockImplementation(post as any);
  jest.mocked(queueDistribution).mockImplementation(queue);
  jest.mocked(whileListsChange).mockImplementation((_, give) => give());

  void saveEntries('pregnant_woman', entries, 5000);
  await jest.advanceTimersByTimeAsync(6000);

  expect({
    queued: jest.mocked(queueDistribution).mock.calls.length,
    closed: jest.mocked(showSavedEntries).mock.calls.length,
    renewed: jest.mocked(renewRationList).mock.calls.length,
    told: jest.mocked(systemAlert).mock.lastCall?.[0] ?? appStore.getState().user.apiInfo.errorMsg,
  }).toMatchObject(outcome);
});

test('a meal is called given only once the phone has stored that', async () => {
  jest.resetAllMocks();
  network.set(true);
  jest.mocked(postSealed).mockResolvedValue({ error: false, data: {} } as any);
  jest.mocked(whileListsChange).mockImplementation((_, give) => give());
  let stored = () => {};
  jest.mocked(keepSentEntries).mockReturnValue(new Promise(resolve => (stored = resolve)));
  const saving = saveEntries('pregnant_woman', entries);
  await jest.advanceTimersByTimeAsync(3000);
  expect(appStore.getState().user.apiInfo).toMatchObject({ apicall: true });
  // So a logout waits.
  expect(savesUnderWay()).toBeDefined();
  stored();
  expect(await saving).toEqual({ type: 'sent' });
  expect(appStore.getState().user.apiInfo).toMatchObject({ apicall: false, isSuccess: 'dataUpdated' });
});
