import type { Feature } from '../../core/feature';
import { childrenSlice } from '../childrenSlice';

export default {
  lastingSlices: [childrenSlice],
} satisfies Feature;
