import type { Feature } from '../core/feature';
import { ecceSlice } from './ecceSlice';

export default { slices: [ecceSlice] } satisfies Feature;
