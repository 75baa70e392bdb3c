/*
 * Keeps the job aids as plain text and publishes each as a PDF under its path.
 */
import { publicFiles } from '../cdn';
import { pdfOf } from '../pdf';

export const JOB_AIDS = [
  {
    path: 'job-aids/centre-visit.pdf',
    title: 'Visiting a centre',
    lines: ['1. Look at the building, the water and the kitchen.', '2. Go on home visits with the worker.', '3. Agree on what to mend.'],
  },
  {
    path: 'job-aids/weighing.pdf',
    title: 'Checking a weighing',
    lines: ['1. The scale stands level and shows zero.', '2. The child wears light clothes.', '3. Weigh again, and compare.'],
  },
];

/**
 * Each path maps to a function, so a PDF is made only when that function is called.
 */
export default publicFiles(Object.fromEntries(JOB_AIDS.map(({ path, title, lines }) => [path, () => pdfOf(title, lines)])));
