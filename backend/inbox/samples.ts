/*
 * Describes the registration inbox for people who try the samples.
 */
import { requests } from '../data/requests';
import { SAMPLE_CENTRE, samples } from '../samples';

export default samples({
  title: 'Requests to be registered',
  // A function, so the count is taken when the notes are asked for.
  notes: () => [
    `${requests().filter(({ status }) => status === 'PENDING').length} wait in the inbox of centre ${SAMPLE_CENTRE}.`,
    "One that is accepted stands in her category's list 20 seconds later.",
  ],
});
