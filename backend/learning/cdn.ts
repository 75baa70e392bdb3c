/*
 * Publishes the learning files under the paths that the app is given.
 */
import { join } from 'node:path';
import { publicFiles } from '../cdn';
import { fileAt } from '../files';
import { pdfOf } from '../pdf';
import { ACTIVITIES, guidePath, keyOf, VOICE_OVER } from './activities';
import { VACCINATIONS, VACCINATION_CHART, WEIGHT_CHART } from './helpTexts';

/**
 * Returns a function, so the file is looked up only when that function is called.
 */
const stored = (name: string) => () => fileAt(join(__dirname, 'files', name));

/**
 * Each activity gets two guides: the English one is made from its steps, the Hindi one is a stored
 * file such as `activity-1.hi.pdf`. Both go by the activity's place, so reordering the activities
 * means renaming the files.
 */
const guides = ACTIVITIES.flatMap(({ name, domain, minutes, steps }, place) => [
  [guidePath(place, 'en'), () => pdfOf(name.en, [`${domain}, ${minutes} minutes`, '', ...steps.map((step, at) => `${at + 1}. ${step}`)])],
  [guidePath(place, 'hi'), stored(`${keyOf(place)}.hi.pdf`)],
]);

export default publicFiles({
  ...Object.fromEntries(guides),
  [VOICE_OVER]: stored('voiceover.mp3'),
  'learning/leaves.webm': stored('leaves.webm'),
  'learning/clap.webm': stored('clap.webm'),
  [WEIGHT_CHART]: stored('underweight.svg'),
  [VACCINATION_CHART]: () => pdfOf('Vaccination chart', VACCINATIONS),
});
