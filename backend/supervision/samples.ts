import { join } from 'node:path';
import { OPENING_PHOTO } from '../data/days';
import { fileAt } from '../files';
import { samples } from '../samples';

export default samples({
  title: 'Supervision',
  notes: () => [
    "9000000004 meets Bhawanipur 1 today; last month's visit there has issues and a voice note, that to Rampur Khas waits for its debrief.",
    'Bhawanipur 2 has no worker.',
  ],
  objects: () => ({ [OPENING_PHOTO]: fileAt(join(__dirname, 'opening.jpg')) }),
});
