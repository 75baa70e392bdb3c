/**
 * In place of `appInFront`, for a test that hides the app: `jest.mock('../platform/appInFront', () =>
 * require('../platform/appInFrontForTests'))`.
 */
let hidden = false;
const listeners = new Set<(isHidden: boolean) => void>();

export const isHidden = (): boolean => hidden;

export function watchHidden(listener: (isHidden: boolean) => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export function hideApp(isToHide = true): void {
  hidden = isToHide;
  [...listeners].forEach(listener => listener(hidden));
}
