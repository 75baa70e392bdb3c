import { bmiOf, rounded, SHARES, usual } from '../data/growthRule';

export interface Point {
  x: number;
  y: number;
}

const [RED, ORANGE, GREEN, BROWN, BLUE] = ['#F4A6A3', '#FFD3A3', '#BFE8C3', '#E2C8AE', '#BCCDF5'];
const INK = '#223350';

/** A class, and the share of the usual up to which it reaches. The topmost reaches the chart's edge. */
type Band = [label: string, color: string, upTo?: number];

/** Whole numbers around all the values, with some room. */
export const rangeAround = (values: number[], room: number): [number, number] => [
  Math.max(0, Math.floor(Math.min(...values) - room)),
  Math.ceil(Math.max(...values) + room),
];

const steps = (from: number, to: number) => Array.from({ length: 25 }, (_, step) => rounded(from + ((to - from) * step) / 24, 2));

interface ChildChart {
  titles: [graphType: string, xAxisLabel: string, yAxisLabel: string];
  own: Point[];
  /** Where the chart lies while the child has no measurement. */
  around: number;
  usualAt: (x: number) => number;
  /** From the top down: each is painted over the one before. */
  bands: Band[];
}

function marker({ titles: [graphType, xAxisLabel, yAxisLabel], own, around, usualAt, bands }: ChildChart) {
  const [xAxisMinimum, xAxisMaximum] = rangeAround(own.length > 0 ? own.map(({ x }) => x) : [around], 2);
  // The bands pass through the child's own places, so that a point lies in the band of its class.
  const places = [...steps(xAxisMinimum, xAxisMaximum), ...own.map(({ x }) => x)].sort((one, other) => one - other);
  const shares = [1, ...bands.flatMap(([, , upTo]) => upTo ?? [])];
  const heights = [...own.map(({ y }) => y), ...places.flatMap(x => shares.map(share => share * usualAt(x)))];
  const [yAxisMinimum, yAxisMaximum] = rangeAround(heights, 1);

  const datasets = [
    ...bands.map(([label, color, upTo], index) => ({
      label: `Band ${index + 1}`,
      values: places.map(x => ({ x, y: upTo ? rounded(upTo * usualAt(x), 3) : yAxisMaximum })),
      config: { label, color, fillColor: color, fillAlpha: 255, drawFilled: 'true', drawCircles: 'false' },
    })),
    {
      label: 'Line 4',
      values: own,
      config: { color: INK, circleColor: INK, circleHoleColor: '#FFFFFF', drawCircles: 'true', lineWidth: 2 },
    },
  ];
  return { graphType, xAxisLabel, yAxisLabel, xAxisMinimum, xAxisMaximum, yAxisMinimum, yAxisMaximum, datasets };
}

/** The three charts of a child who is now `ageNow` months old. */
export function childCharts(readings: { months: number; height: number; weight: number }[], ageNow: number) {
  const { heightForAge, weightForAge, weightForHeight } = SHARES;
  return {
    markerStunted: marker({
      titles: ['Stunting', 'Age (months)', 'Height (cm)'],
      own: readings.map(({ months, height }) => ({ x: rounded(months, 2), y: height })),
      around: ageNow,
      usualAt: months => usual('cm', 'months', months),
      bands: [
        ['Normal', GREEN],
        ['Moderately Stunted', ORANGE, heightForAge.moderate],
        ['Severely Stunted', RED, heightForAge.severe],
      ],
    }),
    markerUnderweight: marker({
      titles: ['Underweight', 'Age (months)', 'Weight (kg)'],
      own: readings.map(({ months, weight }) => ({ x: rounded(months, 2), y: weight })),
      around: ageNow,
      usualAt: months => usual('kg', 'months', months),
      bands: [
        ['Normal', GREEN],
        ['Moderately Underweight', ORANGE, weightForAge.moderate],
        ['Severely Underweight', RED, weightForAge.severe],
      ],
    }),
    markerWasting: marker({
      titles: ['Wasting', 'Height (cm)', 'Weight (kg)'],
      own: readings.map(({ height, weight }) => ({ x: height, y: weight })),
      around: usual('cm', 'months', ageNow),
      usualAt: cm => usual('kg', 'cm', cm),
      bands: [
        ['Obese', BLUE],
        ['Overweight', BROWN, weightForHeight.obese],
        ['Normal', GREEN, weightForHeight.overweight],
        ['MAM', ORANGE, weightForHeight.moderate],
        ['SAM', RED, weightForHeight.severe],
      ],
    }),
  };
}

/** The servers send the figures of the two other charts as texts. */
export const asTexts = (points: Point[]) => points.map(({ x, y }) => ({ x: `${x}`, y: `${y}` }));
export const axis = ([from, to]: [number, number]) => ({ axisMinimum: `${from}`, axisMaximum: `${to}` });

/** As rough as the children's rule: shares of the usual BMI at an age, from the top down. */
const BMI_BANDS = [
  { label: 'Obese', band: BLUE, ink: '#2F55B5', upTo: Infinity },
  { label: 'Overweight', band: BROWN, ink: '#964B00', upTo: 1.42 },
  { label: 'Normal', band: GREEN, ink: '#1E8E3E', upTo: 1.19 },
  { label: 'Thin', band: ORANGE, ink: '#C75F10', upTo: 0.8 },
  { label: 'Severely Thin', band: RED, ink: '#E31217', upTo: 0.71 },
];

const usualBmi = (years: number) => bmiOf(usual('cm', 'months', years * 12), usual('kg', 'months', years * 12));

/** `own` holds her BMI by her age in years, oldest first. */
export function bmiChart(own: Point[]) {
  const ages = rangeAround([14, 19, ...own.map(({ x }) => x)], 0);
  const bmis = rangeAround([10, 34, ...own.map(({ y }) => y)], 0);
  const latest = own.at(-1);
  const verdict = latest && BMI_BANDS.findLast(({ upTo }) => latest.y < upTo * usualBmi(latest.x))!;
  const dataSets = [
    ...BMI_BANDS.map(({ label, band, upTo }) => ({
      label,
      values: asTexts(steps(...ages).map(x => ({ x, y: Math.min(bmis[1], rounded(upTo * usualBmi(x), 2)) }))),
      config: { color: band, fillColor: band },
    })),
    { label: 'BMI', values: asTexts(own), config: { color: INK, circleColor: INK, circleHoleColor: '#FFFFFF' } },
  ];
  return {
    currentStatus: verdict ? { bmi: latest.y, bmiUnit: 'Kg/m²', health: verdict.label, color: verdict.ink } : { health: 'Not Available' },
    graph: { dataSets, xMinMax: axis(ages), yMinMax: axis(bmis) },
  };
}
