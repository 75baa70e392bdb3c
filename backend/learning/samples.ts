/*
 * Gives the samples of this area their title and the notes that tell a tester what the data can
 * show.
 */
import { samples } from '../samples';

export default samples({
  title: 'Learning and help',
  notes: () => [
    'Activities 1 and 2 have a video of a few seconds. The online video of activity 3 has a made-up id, so it plays only in the journeys.',
    'Ticket 100001 is that of 9000000001. Centre 1001 has 23 issues of beneficiaries, centre 1002 none.',
    'Only a message opens the screens Introduction, KnowMore and CSCFeedback.',
  ],
});
