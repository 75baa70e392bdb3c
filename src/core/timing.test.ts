import { forgetSessionValues } from './store/sharedValue';
import { inSession } from './timing';

test.each([
  ['goes on in the same session', () => undefined, 1],
  ['is not followed once a sign-out has come between', forgetSessionValues, 0],
])('work %s', async (_, meanwhile, times) => {
  const next = jest.fn();
  void inSession(Promise.resolve()).then(next);
  meanwhile();
  await new Promise(resolve => setTimeout(resolve));
  expect(next).toHaveBeenCalledTimes(times);
});
