import { md5Encrypt } from '../core/envelope';
import { sessionValue } from '../core/store/sharedValue';

interface Write {
  key: string;
  outcome: Promise<unknown>;
  endedAt: number;
}

const writes = sessionValue<readonly Write[]>([]);

/** Whoever enters the same person again gets others of these. */
const FRESH_IDS = ['b_uniqueid', 'transaction_id'];

/** So long the toast stands that tells of a write. */
const TOLD_MS = 4000;

/**
 * Stores what was entered in a form once, however often it is entered: it joins an equal record that is still being
 * written, or of which she had barely been told when she opened this form (`enteredSince`). Gives the outcome of the write
 * that counts.
 */
export function writeOnce<Outcome>(entered: object, enteredSince: number, write: () => Promise<Outcome>): Promise<Outcome> {
  const key = md5Encrypt(JSON.stringify(entered, (name, value) => (FRESH_IDS.includes(name) ? undefined : value)));
  const earlier = writes.get().find(one => one.key === key && one.endedAt + TOLD_MS > enteredSince);
  if (earlier) return earlier.outcome as Promise<Outcome>;

  const own: Write = { key, outcome: write(), endedAt: Infinity };
  writes.set([...writes.get().filter(one => one.key !== key), own]);
  own.outcome.then(
    () => (own.endedAt = Date.now()),
    () => writes.set(writes.get().filter(one => one !== own)),
  );
  return own.outcome as Promise<Outcome>;
}
