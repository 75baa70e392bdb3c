import type { ListRecord, ScreenKey } from './cacheDatabase';

interface Written {
  order: number;
  write: () => Promise<ListRecord[]>;
}

/** A question about a list, or a change of it, that isn't written yet. */
export interface Step {
  screen: ScreenKey;
  order: number;
  /** What was asked or changed after it and is written already. */
  later: Written[];
}

let begun = 0;

/**
 * Asks, and writes the answer into its list. On a slow line answers overtake each other and the worker's changes, so what
 * was begun later is written over a late one once more. Gives the list as it then stands; rejects when nothing was written.
 */
export async function inOrder<Answer>(
  steps: Set<Step>,
  screen: ScreenKey,
  ask: () => Promise<Answer>,
  write: (answer: Answer) => Promise<ListRecord[]>,
): Promise<ListRecord[]> {
  begun += 1;
  const step: Step = { screen, order: begun, later: [] };
  steps.add(step);
  try {
    const answer = await ask();
    const written = { order: step.order, write: () => write(answer) };
    for (const other of steps) if (other.screen === screen && other.order < step.order) other.later.push(written);

    // All at once: the database keeps the order in which it is asked, and nothing comes between.
    const all = [written, ...step.later.sort((one, other) => one.order - other.order)];
    const outcomes = await Promise.allSettled(all.map(one => one.write()));
    const list = outcomes.findLast(outcome => outcome.status === 'fulfilled');
    if (!list || outcomes[0].status === 'rejected') throw (outcomes[0] as PromiseRejectedResult).reason;
    return list.value;
  } finally {
    steps.delete(step);
  }
}
