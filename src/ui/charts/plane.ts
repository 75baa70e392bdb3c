export interface Point {
  x: number;
  y: number;
}

export type Range = [from: number, to: number];

/** The part of a chart that is on show. */
export interface Frame {
  x: Range;
  y: Range;
}

/** Where the fingers lie: their middle as shares of the plot from its lower left corner, and how far they are apart. */
export interface Grip extends Point {
  spread: number;
}

const CLOSEST_ZOOM = 10;

/** About `count` round values inside the range, at least `leastStep` apart. */
export function ticksOf([from, to]: Range, count: number, leastStep = 0): number[] {
  const rough = (to - from) / count;
  const unit = 10 ** Math.floor(Math.log10(rough));
  const step = Math.max(leastStep, unit * (rough < 1.5 * unit ? 1 : rough < 3.5 * unit ? 2 : rough < 7.5 * unit ? 5 : 10));
  const [first, last] = [Math.ceil(from / step - 1e-9), Math.floor(to / step + 1e-9)];
  return Array.from({ length: last - first + 1 }, (_, place) => Number(((first + place) * step).toFixed(6)));
}

const within = (value: number, least: number, most: number) => Math.max(least, Math.min(most, value));

/** What lay under the fingers stays under them, as far as the whole chart allows. */
export function frameAfter(frame: Frame, whole: Frame, before: Grip, now: Grip): Frame {
  const zoom = before.spread > 0 && now.spread > 0 ? now.spread / before.spread : 1;
  const along = (axis: keyof Frame): Range => {
    const [[from, to], [least, most]] = [frame[axis], whole[axis]];
    const length = Math.max((to - from) / zoom, (most - least) / CLOSEST_ZOOM);
    if (length >= most - least) return whole[axis];
    const start = within(from + before[axis] * (to - from) - now[axis] * length, least, most - length);
    return [start, start + length];
  };
  return { x: along('x'), y: along('y') };
}

export const distance = (one: Point, other: Point): number => Math.hypot(one.x - other.x, one.y - other.y);

export const isInside = ({ x, y }: Point, frame: Frame): boolean =>
  x >= frame.x[0] && x <= frame.x[1] && y >= frame.y[0] && y <= frame.y[1];
