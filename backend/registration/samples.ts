/*
 * Adjusts the sample people so that corrections and a verified ABHA number can be tried out. The
 * fields for everybody set a neutral state, and the named people get the fields that set them
 * apart.
 */
import { samples } from '../samples';

/**
 * Shared by the people who await a correction; a finished correction sets verified_status to null.
 */
const TO_BE_CORRECTED = { aadhar_verified: 'not_verified', verified_status: 'UpdateProfile' } as const;

export default samples({
  title: 'Corrections',
  everybody: ({ beneficiary_type }) => ({
    verified_status: null,
    ...(beneficiary_type === 'pregnant_woman' && { first_pregnancy: 0, miscarried_before: 0 }),
  }),
  people: [
    { name: 'Kiran Devi', note: 'is a mother whose Aadhaar details must be corrected', fields: () => TO_BE_CORRECTED },
    { name: 'Shivani Nishad', note: 'is a girl whose Aadhaar details must be corrected', fields: () => TO_BE_CORRECTED },
    {
      name: 'Manju Devi',
      note: 'is in her 41st week, and her Aadhaar details must be corrected',
      // Counted back from the current day, so she stays in the same week whenever the samples are
      // made: 283 days are 40 weeks and 3 days, which falls in the 41st week.
      fields: (_, { now }) => ({ ...TO_BE_CORRECTED, lmp: now.subtract(283, 'day').format('YYYY-MM-DD') }),
    },
    {
      name: 'Gudiya Maurya',
      note: 'has a verified ABHA number',
      fields: () => ({ health_id: '91000000070052', abha_address: 'gudiya.maurya@sbx', abha_verified: 'verified_success' }),
    },
  ],
});
