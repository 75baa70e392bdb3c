/*
 * Sets up three people of centre 1002 with one mobile number, so that a single search from centre
 * 1001 finds them together and each shows another course of a transfer.
 */
import { samplePerson, type Beneficiary } from '../data/beneficiaries';
import { LEFT } from '../data/past';
import { samples } from '../samples';

const SHARED_MOBILE = '9876520333';

/**
 * The fields are laid over the shared mobile number and make the difference; an empty object
 * changes nothing more.
 */
const CANDIDATES: [name: string, note: string, fields: Partial<Beneficiary>][] = [
  ['Anju Devi', 'can be transferred at once', {}],
  ['Priya Verma', 'needs her mobile number verified for a transfer', { mobile_verified: 'not_verified' }],
  ['Shivani Prajapati', "can't be transferred: her Aadhaar is unverified", { aadhar_verified: 'not_verified' }],
];

export default samples({
  title: 'Migration',
  people: CANDIDATES.map(([name, note, fields]) => ({ name, centre: 1002, note, fields: () => ({ mobile: SHARED_MOBILE, ...fields }) })),
  notes: () => [
    `Mobile number to search for from centre 1001: ${SHARED_MOBILE}`,
    ...CANDIDATES.map(([name]) => `Aadhaar of ${name} (1002): ${samplePerson(name, 1002).aadhar_number}`),
    `${LEFT.migrated} was migrated out of centre 1001, and ${LEFT.arrived} has come to it from 1002.`,
  ],
});
