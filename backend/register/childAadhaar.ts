import { ownBeneficiary } from '../access';
import { refuse, type Call } from '../area';
import { addUidHash, isAadhaarNumber } from '../data/beneficiaries';
import { everybodyOnRecord } from '../data/departures';
import { faultsOf, refuseFaults } from '../registration/checks';

/** A child that stood on a parent's Aadhaar gets its own, with the name and the date of birth that are printed on it. */
export function saveChildAadhaar({ user, body, now }: Call): void {
  const child = ownBeneficiary(user, body.id);
  if (!child.beneficiary_type.startsWith('children')) throw refuse(422, 'This beneficiary is not a child.');
  const own = {
    aadhar_number: `${body.aadhar_number}`,
    name: `${body.name ?? ''}`.trim(),
    dob: body.dob,
    gender: child.gender || body.gender,
  };

  const faults = faultsOf({ ...child, ...own }, now);
  refuseFaults(isAadhaarNumber(own.aadhar_number) ? faults : { ...faults, aadhar_number: 'Aadhaar number is not valid.' });
  // A parent holds the number on which a child stands, also where only the child is registered.
  const isHeld = everybodyOnRecord().some(one => one.aadhar_number === own.aadhar_number && !(one === child && one.aadhar_flag === 'S'));
  if (isHeld) throw refuse(409, 'A beneficiary with this Aadhaar number is already registered.');

  const holder = { aadhar_flag: 'S', aadhaar_name: own.name, aadhaar_dob: own.dob, aadhaar_gender: own.gender };
  addUidHash(Object.assign(child, own, holder, { updated_at: now.format('YYYY-MM-DD HH:mm:ss') }));
}
