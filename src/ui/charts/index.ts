export { LineChart, type Axis, type LineChartProps, type Series } from './LineChart';
export { distance, type Point, type Range } from './plane';
export { BAR_COLORS, shareOfBar, ProgressBar } from './ProgressBar';
export { SliceRing, type Slice } from './SliceRing';
export { Ring } from './Ring';
