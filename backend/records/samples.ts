/*
 * Gives the sample people body measurements for their profiles, derived from the id so that they
 * stay the same on every run.
 */
import { samples } from '../samples';

export default samples({
  title: 'Profile',
  everybody: ({ id, beneficiary_type: type, birth_weight }) => {
    // Steps of 0.5 from 9.8 to 12.8: id 70033 leaves 5, so (98 + 25) / 10 gives 12.3.
    const hb = (98 + (id % 7) * 5) / 10;
    if (type === 'adolescent_girl') return { hb };
    if (birth_weight) return { birth_height: 49 };
    const infant = type === 'lactating_mother' && { infant_birth_height: 49, infant_birth_weight: 2.9 };
    return { hb, height: 148 + (id % 9), weight: 46 + (id % 11), ...infant };
  },
  people: [
    { name: 'Rohan Verma', note: 'has an Aadhaar number of his own, and so can get an APAAR ID' },
    { name: 'Usha Devi', note: 'has neither eKYC nor face: "Complete Now" leads through both' },
    { name: 'Manju Devi', note: 'was verified a month ago: her face can be recaptured' },
  ],
});
