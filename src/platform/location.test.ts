/*
 * Plays a phone whose permission is plain data: `accuracy` is what it allows now, `answer` what
 * the user will choose. Each row gives both, then the expected number of questions and the result.
 */
import { askForLocation } from './location';

const mockPhone = { accuracy: 'none', answer: 'none', questions: 0, whileAsked: () => {} };
jest.mock('expo-location', () => ({
  Accuracy: {},
  getForegroundPermissionsAsync: async () => ({
    granted: mockPhone.accuracy !== 'none',
    android: { accuracy: mockPhone.accuracy },
  }),
  requestForegroundPermissionsAsync: async () => {
    mockPhone.questions += 1;
    // Runs before the answer counts, so the second call finds the permission still missing and
    // must join the first.
    mockPhone.whileAsked();
    mockPhone.accuracy = mockPhone.answer;
  },
}));

test.each([
  ['none', 'fine', 1, true],
  ['coarse', 'fine', 1, true],
  ['none', 'coarse', 1, false],
  ['none', 'none', 1, false],
  ['fine', 'none', 0, true],
])('a phone that allows "%s" and is answered "%s" is asked %i times', async (accuracy, answer, questions, granted) => {
  // The question takes the app away and back, and each return asks.
  Object.assign(mockPhone, { accuracy, answer, questions: 0, whileAsked: () => void askForLocation() });
  expect(await askForLocation()).toBe(granted);
  expect(mockPhone.questions).toBe(questions);
});
