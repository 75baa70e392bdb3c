export { LineChart, type LineChartProps, type Series } from './LineChart';
export { distance, type Point, type Range } from './plane';
export { BAR_COLORS, shareOfBar, ProgressBar } from './ProgressBar';
export { SliceRing } from './SliceRing';
export { Ring } from './Ring';
