import { aadhaarNumber, beneficiariesOf } from '../data/beneficiaries';
import { samples } from '../samples';
import { birthNumberOf } from './birthNumbers';

const mistyped = (number: string) => number.slice(0, -1) + ((Number(number.at(-1)) + 1) % 10);

export default samples({
  title: 'Checks of Aadhaar, mobile and birth number',
  people: [
    { name: 'Shivani Nishad', note: 'neither her mobile number nor her Aadhaar is verified' },
    {
      name: 'Vivek Pasi',
      note: 'the Aadhaar number on his record has a wrong check digit',
      fields: ({ aadhar_number }) => ({ aadhar_number: mistyped(aadhar_number) }),
    },
    { name: 'Jyoti Pasi', note: 'her Aadhaar verification is in progress', fields: () => ({ verified_status: 'InProgress' }) },
    {
      name: 'Muskan Yadav',
      note: 'her Aadhaar details must be corrected',
      fields: () => ({ verified_status: 'UpdateProfile', aadhar_verified: 'verified_error' }),
    },
    {
      name: 'Sonu Pasi',
      note: "verified on his father's Aadhaar",
      fields: ({ id, father_name }) => ({
        aadhar_flag: 'G',
        aadhar_number: aadhaarNumber(id),
        aadhaar_name: father_name,
        aadhaar_gender: 'M',
      }),
    },
    {
      name: 'Muskan Verma',
      note: "verified on her guardian's Aadhaar",
      fields: ({ id }) => ({
        aadhar_flag: 'G',
        aadhar_number: aadhaarNumber(id),
        aadhaar_name: 'Chandrakanta Kumari Verma',
        aadhaar_gender: 'F',
      }),
    },
    {
      name: 'Anmol Nishad',
      centre: 1002,
      note: 'his birth number is on his record, so for anybody else it is a duplicate',
      fields: person => ({ birth_registration_number: birthNumberOf(person) }),
    },
  ],
  notes: () => beneficiariesOf(1002).map(person => `Birth number of ${person.name} (centre 1002): ${birthNumberOf(person)}`),
});
