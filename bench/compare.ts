/** What something costs, beside the least that it could cost: the same work without anything of ours around it. */
export interface Figure {
  what: string;
  floorIs: string;
  milliseconds: number;
  floor: number;
}

/** What `prepare` does isn't timed; the work that it gives is. */
type Work = (() => unknown) | { prepare: () => Promise<() => unknown> };

const median = (values: number[]) => values.sort((a, b) => a - b)[Math.floor(values.length / 2)];

async function timed(work: Work, rest: number): Promise<number> {
  if (rest > 0) await new Promise(done => setTimeout(done, rest));
  const run = typeof work === 'function' ? work : await work.prepare();
  const began = performance.now();
  await run();
  return performance.now() - began;
}

/**
 * Runs both in turn, so that whatever else the machine does meets both. `rest` is a pause in milliseconds before each,
 * for work that goes on in the background afterwards.
 */
export async function compare(what: string, work: Work, floorIs: string, floor: Work, runs = 21, rest = 0): Promise<Figure> {
  const [ours, least]: [number[], number[]] = [[], []];
  for (let run = -3; run < runs; run++) {
    const times = [await timed(work, rest), await timed(floor, rest)];
    // The first runs only warm up.
    if (run < 0) continue;
    ours.push(times[0]);
    least.push(times[1]);
  }
  return { what, floorIs, milliseconds: median(ours), floor: median(least) };
}

/** For work that has no floor of its own, and is warm already. */
export async function alone(what: string, work: Work, runs = 5): Promise<Pick<Figure, 'what' | 'milliseconds'>> {
  const times: number[] = [];
  while (times.length < runs) times.push(await timed(work, 0));
  return { what, milliseconds: median(times) };
}

/** Above 1, a row costs more in a long list than in a short one. */
export const perRow = ({ what, milliseconds }: Pick<Figure, 'what' | 'milliseconds'>, atHundred: Figure): Figure => ({
  what,
  milliseconds,
  floorIs: 'ten times the same with 100',
  floor: 10 * atHundred.milliseconds,
});
