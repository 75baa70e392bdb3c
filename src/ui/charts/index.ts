export { BAR_COLORS, getTensDecimal, ProgressBar } from './ProgressBar';
export { SliceRing, type Slice } from './SliceRing';
export { Ring } from './Ring';
