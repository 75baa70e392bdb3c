/*
 * Two holds overlap as when one screen opens over another: the first release must leave `resize`,
 * and only the second brings `pan` back.
 */
import { holdAdjustResize } from './keyboardMode';

let mockMode = 'pan';
jest.mock('expo', () => ({
  requireOptionalNativeModule: () => ({ setAdjustResize: () => (mockMode = 'resize'), setAdjustPan: () => (mockMode = 'pan') }),
}));

test('a screen that is left does not take the mode from the one that has opened above it', () => {
  const [leaveFirst, leaveSecond] = [holdAdjustResize(), holdAdjustResize()];
  leaveFirst();
  expect(mockMode).toBe('resize');
  leaveSecond();
  expect(mockMode).toBe('pan');
});
