/*
 * Pins version order piece by piece; missing or unreadable pieces are 0.
 */
import { compareVersions } from './appAge';

test.each([
  ['7.9', '7.10', -1],
  ['7.1', '7.1.0', 0],
  ['7.1.0-beta', '7.1', 0],
  ['8', '7.99.3', 1],
  ['7.1.0', '', 1],
])('%s against %s is %i', (a, b, result) => expect(compareVersions(a, b)).toBe(result));
