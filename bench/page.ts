import 'expo'; // sets up the fetching of code that comes later
import type { Figure } from './compare';

/** Every file in `lines/` measures something inside the app's own engine. */
const lines = require.context('./lines', false, /\.tsx?$/);

const measure = (file: string): Promise<Figure[]> => lines(`./${file}`).default();

Object.assign(globalThis, { measure });
