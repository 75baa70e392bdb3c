import { distance, type Point, type Range, type Series } from '../../ui/charts';

type Figure = number | string | null;
type Flag = boolean | 'true' | 'false';

export interface SeriesConfig {
  /** Stands in the legend in place of the series' own. */
  label?: string;
  color?: string;
  lineWidth?: Figure;
  drawCircles?: Flag;
  circleColor?: string;
  circleHoleColor?: string;
  circleRadius?: Figure;
  drawFilled?: Flag;
  fillColor?: string;
  /** 0 to 255 */
  fillAlpha?: Figure;
}

/** One line of a chart, as the server draws it up. */
export interface ChartSeries {
  label?: string;
  color?: string;
  values?: { x?: Figure; y?: Figure }[];
  config?: SeriesConfig;
}

interface MinMax {
  axisMinimum?: Figure;
  axisMaximum?: Figure;
}

/** The chart of a woman's weight gain, or of a BMI. */
export interface Graph {
  dataSets?: ChartSeries[];
  xMinMax?: MinMax;
  yMinMax?: MinMax;
}

export interface LegendEntry {
  label: string;
  color: string | undefined;
  /** Makes the dot a ring. */
  holeColor?: string;
}

const numberOf = (figure: Figure | undefined) => parseFloat(`${figure}`);
export const numberOr = (figure: Figure | undefined, otherwise: number) =>
  Number.isFinite(numberOf(figure)) ? numberOf(figure) : otherwise;

const pointsOf = (series: ChartSeries | undefined): Point[] =>
  (series?.values ?? []).map(({ x, y }) => ({ x: numberOf(x), y: numberOf(y) })).filter(({ x, y }) => Number.isFinite(x + y));

/** `fixed` holds the settings in which a screen doesn't follow the server. */
export function readSeries(series: ChartSeries, fixed?: SeriesConfig): Series {
  const config = { ...series.config, ...fixed };
  const color = config.color ?? series.color ?? 'black';
  return {
    points: pointsOf(series),
    color,
    lineWidth: numberOr(config.lineWidth, 1),
    circles:
      `${config.drawCircles}` === 'false'
        ? undefined
        : { color: config.circleColor ?? color, holeColor: config.circleHoleColor ?? 'white', radius: numberOr(config.circleRadius, 3.5) },
    fill:
      `${config.drawFilled}` === 'true' ? { color: config.fillColor ?? color, opacity: numberOr(config.fillAlpha, 85) / 255 } : undefined,
  };
}

/** The number 0 counts as no bound; the text "0" is one. */
export const rangeOf = (given: MinMax | null | undefined, [from, to]: Range): Range => [
  numberOr(given?.axisMinimum || null, from),
  numberOr(given?.axisMaximum || null, to),
];

/** The last series is the person's own and has no entry; the bands before it are named from the lowest up. */
export const bandLegend = (
  dataSets: ChartSeries[],
  labelOf = (series: ChartSeries) => series.config?.label ?? series.label,
): LegendEntry[] =>
  dataSets
    .slice(0, -1)
    .map(series => ({ label: labelOf(series) ?? '', color: series.config?.color ?? series.color }))
    .reverse();

/** In a child's charts her own line is called "Line 4", and is the fourth or the sixth. Only those two show values. */
export function mayShowMarker(dataSets: ChartSeries[], { x, y }: Point): boolean {
  const candidates = [dataSets.at(3), dataSets.at(5)];
  const tapped = { x: Number(x.toFixed(1)), y: Number(y.toFixed(1)) };
  return (
    candidates.some(series => series?.label === 'Line 4') && candidates.flatMap(pointsOf).some(point => distance(point, tapped) <= 0.1)
  );
}
