import { sharedValue } from './store/sharedValue';
import { limited } from './timing';

/** How many of the worker's entries are being written onto the phone. */
export const beingStored = sharedValue(0);

/** A cheap phone takes some 12 s right after a sign-in. What takes twice as long may never end, and must not lock the app. */
const LONGEST_MS = 25_000;

/**
 * For a record that only the phone holds. Nobody leaves the form before it is written: she would enter it once more, or never
 * hear that it was lost.
 */
export function whileStoring<Outcome>(writing: Promise<Outcome>): Promise<Outcome> {
  beingStored.set(beingStored.get() + 1);
  const release = () => beingStored.set(beingStored.get() - 1);
  void limited(writing, LONGEST_MS).then(release, release);
  return writing;
}
