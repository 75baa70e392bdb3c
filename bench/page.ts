import type { Figure } from './compare';

/** Every file in `lines/` measures something inside the app's own engine. */
const lines = require.context('./lines', false, /\.tsx?$/);

async function measure(): Promise<Figure[]> {
  const figures: Figure[] = [];
  for (const file of lines.keys()) figures.push(...(await lines(file).default()));
  return figures;
}

Object.assign(globalThis, { measure });
