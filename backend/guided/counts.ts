import { refuseFields } from '../area';
import { isAadhaarNumber } from '../data/beneficiaries';
import { everybodyOnRecord } from '../data/departures';
import { waitingPeople } from '../data/nonAadhaarRequests';

export function validAadhaar(sent: unknown): string {
  if (!isAadhaarNumber(`${sent}`)) throw refuseFields({ aadhaar_number: 'Aadhaar number is not valid.' });
  return `${sent}`;
}

export function validMobile(sent: unknown): string {
  if (!/^[6-9]\d{9}$/.test(`${sent}`)) throw refuseFields({ mobile_number: 'Mobile number is not valid.' });
  return `${sent}`;
}

/** Who waits for a supervisor's decision counts too. */
export const mobileCounts = (number: string) => ({
  count: [...everybodyOnRecord(), ...waitingPeople()].filter(one => one.mobile === number).length,
});

/** Who is registered on an Aadhaar number, in all centres: as her own, or as that of a parent or guardian. */
export function aadhaarCounts(number: string) {
  const linked = everybodyOnRecord().filter(one => one.aadhar_number === number);
  const own = linked.filter(one => one.aadhar_flag === 'S');
  const [self_details = null] = own.map(({ id, beneficiary_type, name, dob }) => ({ beneficiary_type, beneficiary_id: id, name, dob }));
  return { count: { self: own.length, dependent: linked.length - own.length }, self_details };
}
