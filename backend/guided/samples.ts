/*
 * Prepares people and notes for trying guided registration: a mobile number that four share, and
 * Aadhaar numbers that are free, in use or a nominee's.
 */
import { aadhaarNumber, samplePerson } from '../data/beneficiaries';
import { nomineeNumbers } from '../data/nominees';
import { samples } from '../samples';

const FULL_MOBILE = '9876520444';
const onFullMobile = {
  centre: 1002,
  note: `is one of four with the mobile number ${FULL_MOBILE}`,
  fields: () => ({ mobile: FULL_MOBILE }),
};

export default samples({
  title: 'Guided registration and nominee',
  people: [
    ...['Rohan Maurya', 'Nandini Nishad', 'Anmol Nishad', 'Pari Prajapati'].map(name => ({ name, ...onFullMobile })),
    {
      name: 'Pari Prajapati',
      centre: 1002,
      note: 'is the third child on the Aadhaar of Kiran Devi, who is at the other centre',
      // Looked up by name, so the child's number follows if that of Kiran Devi changes.
      fields: (_, { named }) => ({ aadhar_number: named('Kiran Devi').aadhar_number }),
    },
  ],
  // A function, so that the nominees' numbers are read when the notes are asked for. The free
  // numbers come from 500001 to 500006.
  notes: () => [
    `Free Aadhaar numbers: ${[1, 2, 3, 4, 5, 6].map(id => aadhaarNumber(500_000 + id)).join(', ')}`,
    `Aadhaar of a pregnant woman (Sarita Devi): ${samplePerson('Sarita Devi').aadhar_number}`,
    `Aadhaar of a mother with three dependants (Kiran Devi): ${samplePerson('Kiran Devi').aadhar_number}`,
    `Aadhaar of a nominee: ${[...nomineeNumbers().values()].join(', ')}`,
    `Mobile number with four beneficiaries: ${FULL_MOBILE}`,
  ],
});
