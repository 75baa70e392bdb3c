import { forgetSessionValues } from './store/sharedValue';
import { inSession, withLimit } from './timing';

test.each([
  ['goes on in the same session', () => undefined, 2],
  ['is not followed once a sign-out has come between', forgetSessionValues, 0],
])('work %s', async (_, meanwhile, times) => {
  const next = jest.fn();
  void inSession(Promise.resolve()).then(next);
  void withLimit(new Promise(() => undefined), 1).then(next);
  meanwhile();
  await new Promise(resolve => setTimeout(resolve, 10));
  expect(next).toHaveBeenCalledTimes(times);
});
