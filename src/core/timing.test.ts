import { readSession, removeSession, writeSession, type UserSession } from './session';
import { inSession, withLimit } from './timing';
import { aWhile } from '../platform/waitForTests';

jest.mock('../platform/keyValueStore', () => ({
  keyValueStore: { getItem: async () => null, setItem: async () => undefined, removeItem: async () => undefined },
}));

test('work that began before the phone had read its session goes on', async () => {
  const next = jest.fn();
  await Promise.race([inSession(readSession()).then(next), aWhile()]);
  expect(next).toHaveBeenCalled();
});

const session = { mobile_number: 9000000001, signInId: 'first' } as UserSession;

test.each([
  ['goes on in the same session', () => undefined, 2],
  ['goes on when a token is renewed', () => writeSession({ ...session, token: 'new' }), 2],
  ['is not followed once a sign-out has come between', removeSession, 0],
  ['is not followed by the same worker’s next session', () => writeSession({ ...session, signInId: 'second' }), 0],
])('work %s', async (_, meanwhile, times) => {
  await writeSession(session);
  const next = jest.fn();
  void inSession(new Promise(resolve => setTimeout(resolve))).then(next);
  void withLimit(new Promise(() => undefined), 1).then(next);
  await meanwhile();
  await aWhile();
  expect(next).toHaveBeenCalledTimes(times);
});
