import type { Feature } from '../core/feature';

/** Every feature of the app, found by its `feature.ts`. */
const found = require.context('..', true, /^\.\/(?!core\/).*\/feature\.ts$/);

export const features: Feature[] = found.keys().map((file: string) => (found(file) as { default: Feature }).default);
