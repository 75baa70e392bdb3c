import { remembered } from '../memory';
import { aadhaarNumber, samplePeople } from './beneficiaries';

/** A record shows the last four digits of its nominee's number, as `nominee_pin`. */
function numberEndingIn(pin: string): string {
  let id = 600_000 + Number(pin.slice(0, 3));
  while (!aadhaarNumber(id).endsWith(pin)) id += 1000;
  return aadhaarNumber(id);
}

/** The nominees' whole Aadhaar numbers by their beneficiary's id. They are no part of a record, which every list carries. */
export const nomineeNumbers = remembered(
  () => new Map(samplePeople().flatMap(({ id, nominee_pin }) => (nominee_pin ? [[id, numberEndingIn(`${nominee_pin}`)] as const] : []))),
);
