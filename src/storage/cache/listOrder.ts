import { cache, type ListRecord, type Write } from './cacheDatabase';
import { isForgotten, type ListState } from './listState';

/** A question about a list, or a change of it. */
export interface Step {
  /** Writes its answer, once that has come. */
  write?: Write;
  hasEnded?: boolean;
}

/**
 * Asks, and writes the answer into the list. On a slow line answers overtake each other and the worker's changes, so what was
 * begun later is written over a late one once more: in the same transaction, since the app may be closed at any moment. Gives the
 * list as it then stands; rejects when it was forgotten meanwhile.
 */
export async function inOrder<Answer>(
  list: ListState,
  ask: () => Promise<Answer>,
  write: (answer: Answer) => Write,
): Promise<ListRecord[]> {
  const { steps } = list;
  const step: Step = {};
  steps.push(step);
  try {
    const answer = await ask();
    if (isForgotten(list)) throw new Error('forgotten');
    step.write = write(answer);
    const writes = steps.slice(steps.indexOf(step)).flatMap(one => one.write ?? []);
    return await cache.transaction(async statements => {
      let rows: ListRecord[] = [];
      for (const one of writes) rows = await one(statements);
      return rows;
    });
  } finally {
    step.hasEnded = true;
    // The others are kept while something older may still come late.
    while (steps[0]?.hasEnded) steps.shift();
  }
}
