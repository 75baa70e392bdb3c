import { Alert } from 'react-native';
import { systemAlert } from '../platform/alert';
import { readSession, removeSession, writeSession, type UserSession } from './session';
import { inSession, saveAfter, withLimit } from './timing';
import { hideApp } from '../platform/appInFrontForTests';
import { aWhile } from '../platform/waitForTests';

jest.mock('../platform/keyValueStore', () => ({
  keyValueStore: { getItem: async () => null, setItem: async () => undefined, removeItem: async () => undefined },
}));

jest.mock('../platform/appInFront', () => require('../platform/appInFrontForTests'));

test('work that began before the phone had read its session goes on', async () => {
  const next = jest.fn();
  await Promise.race([inSession(readSession()).then(next), aWhile()]);
  expect(next).toHaveBeenCalled();
});

const session = { mobile_number: 9000000001, signInId: 'first' } as UserSession;

test.each([
  ['goes on in the same session', () => undefined, 3],
  ['goes on when a token is renewed', () => writeSession({ ...session, token: 'new' }), 3],
  ['is not followed once a sign-out has come between', removeSession, 0],
  ['is not followed by the same worker’s next session', () => writeSession({ ...session, signInId: 'second' }), 0],
])('work, and what an alert has asked, %s', async (_, meanwhile, times) => {
  await writeSession(session);
  const next = jest.fn();
  void inSession(new Promise(resolve => setTimeout(resolve))).then(next);
  void withLimit(new Promise(() => undefined), 1).then(next);
  const alert = jest.spyOn(Alert, 'alert').mockImplementation();
  systemAlert('Are you sure?', undefined, [{ text: 'Yes', onPress: next }]);
  await meanwhile();
  alert.mock.lastCall![2]![0].onPress!();
  await aWhile();
  expect(next).toHaveBeenCalledTimes(times);
});

test.each<[string, (begin: () => () => void) => unknown, number]>([
  ['waits while it is being shown', begin => (begin(), jest.advanceTimersByTime(4999)), 0],
  ['is done once when it has been shown', begin => (begin(), jest.advanceTimersByTime(5000), hideApp()), 1],
  ['doesn’t wait once the app is hidden', begin => (begin(), hideApp()), 1],
  ['doesn’t wait in an app that is hidden already', begin => (hideApp(), begin()), 1],
  ['that is called off is never done', begin => (begin()(), jest.advanceTimersByTime(5000), hideApp()), 0],
])('a save that %s', (_, happens, times) => {
  jest.useFakeTimers();
  const save = jest.fn();
  happens(() => saveAfter(5000, save));
  expect(save).toHaveBeenCalledTimes(times);
  hideApp(false);
  jest.useRealTimers();
});
