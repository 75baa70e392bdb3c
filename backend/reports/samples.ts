/*
 * Supplies the monthly report's title and notes for the sample listing, with the numbers of people
 * taken from `LEFT`.
 */
import { LEFT } from '../data/past';
import { samples } from '../samples';

export default samples({
  title: 'Monthly report',
  notes: () => [
    `Centre 1001 has a past of three months. Last month ${LEFT.arrived} came from centre 1002 and ${LEFT.migrated} migrated out; in the month before, ${LEFT.dead} died.`,
    'The growth register of last month is ready. Any other is ready five seconds after it is asked for.',
  ],
});
