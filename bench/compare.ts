/** What something costs, beside the least that it could cost: the same work without anything of ours around it. */
export interface Figure {
  what: string;
  floorIs: string;
  milliseconds: number;
  floor: number;
}

type Work = () => unknown;

const median = (values: number[]) => values.sort((a, b) => a - b)[Math.floor(values.length / 2)];

async function timed(work: Work): Promise<number> {
  const began = performance.now();
  await work();
  return performance.now() - began;
}

/** Runs both in turn, so that whatever else the machine does meets both. */
export async function compare(what: string, work: Work, floorIs: string, floor: Work, runs = 21): Promise<Figure> {
  const [ours, least]: [number[], number[]] = [[], []];
  for (let run = -3; run < runs; run++) {
    const times = [await timed(work), await timed(floor)];
    // The first runs only warm up.
    if (run < 0) continue;
    ours.push(times[0]);
    least.push(times[1]);
  }
  return { what, floorIs, milliseconds: median(ours), floor: median(least) };
}
