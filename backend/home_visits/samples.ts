/*
 * Names the sample person with whom late home visits can be tried.
 */
import { NEVER_VISITED } from '../data/homeVisits';
import { samples } from '../samples';

export default samples({
  title: 'Home visits',
  people: [{ name: NEVER_VISITED, note: 'has missed every visit since the birth: one late row with several dates' }],
});
