/**
 * Lets what is under way go on for this long, and for longer on a busy machine: there a single timer of so many milliseconds
 * may end before the work has had its turn.
 */
export async function aWhile(ms = 10): Promise<void> {
  for (let turn = 0; turn < ms; turn += 1) await new Promise(resolve => setTimeout(resolve, 1));
}

/** Lets others have so many turns, for work that needs no time but its turn. */
export async function pass(turns: number): Promise<void> {
  for (let turn = 0; turn < turns; turn += 1) await new Promise(setImmediate);
}
