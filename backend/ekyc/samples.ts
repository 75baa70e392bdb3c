/*
 * Describes two sample people without a finished eKYC, for trying out both the plain case and that
 * of a child whose parent passes it.
 */
import { aadhaarNumber } from '../data/beneficiaries';
import { samples } from '../samples';

export default samples({
  title: 'eKYC',
  people: [
    { name: 'Usha Devi', note: 'has no eKYC yet' },
    {
      name: 'Muskan Maurya',
      note: 'is under 3, on her own Aadhaar and without eKYC, so a parent passes it: any 12 digits but her own will do',
      // The number is derived from the id, so the child has one of her own to be refused.
      fields: ({ id, name, dob }) => ({ aadhar_flag: 'S', aadhar_number: aadhaarNumber(id), aadhaar_name: name, aadhaar_dob: dob }),
    },
  ],
  notes: () => ['A message to BeneficiaryEkyc opens the pending eKYCs, one to CapturePhotoList the photos still to take.'],
});
