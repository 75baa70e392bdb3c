/*
 * Describes the sample referrals in one note, with the names taken from the sample data.
 */
import { SAMPLE_REFERRALS } from '../data/referrals';
import { samples } from '../samples';

export default samples({
  title: 'Referrals',
  notes: () => [
    `${SAMPLE_REFERRALS.admitted} has been referred and admitted, ${SAMPLE_REFERRALS.referred} referred. The other undernourished children have no referral.`,
  ],
});
