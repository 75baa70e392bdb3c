/*
 * Turns each of SAMPLE_OPT_OUTS into a sample person who accepts nutrition only if the status is
 * ACCEPT.
 */
import { SAMPLE_OPT_OUTS } from '../data/optOuts';
import { samples } from '../samples';

export default samples({
  title: 'THR/HCM option',
  people: SAMPLE_OPT_OUTS.map(({ name, centre, status, note }) => ({
    name,
    centre,
    note,
    fields: () => ({ accept_nutrition: status === 'ACCEPT' ? 1 : 0 }),
  })),
});
