import { sharedValue } from './store/sharedValue';

/** How many of the worker's entries are being written onto the phone. */
export const beingStored = sharedValue(0);

/**
 * For a record that only the phone holds. Nobody leaves the form before it is written: she would enter it once more, or never
 * hear that it was lost.
 */
export async function whileStoring<Outcome>(writing: Promise<Outcome>): Promise<Outcome> {
  beingStored.set(beingStored.get() + 1);
  try {
    return await writing;
  } finally {
    beingStored.set(beingStored.get() - 1);
  }
}
