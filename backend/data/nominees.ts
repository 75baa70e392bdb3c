import { remembered } from '../memory';
import { aadhaarNumber, samplePeople } from './beneficiaries';

/** The nominees' Aadhaar numbers by their beneficiary's id. They are no part of a record, which every list carries. */
export const nomineeNumbers = remembered(
  () => new Map(samplePeople().flatMap(({ id, nominee_consent }) => (nominee_consent === '1' ? [[id, aadhaarNumber(id + 3000)] as const] : []))),
);
