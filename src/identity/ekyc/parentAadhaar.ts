import { sessionValue } from '../../core/store/sharedValue';
import type { ListRecord } from '../../storage/cache/lists';

export type Relation = 'MOTHER' | 'FATHER' | 'GUARDIAN';

/** The adult who passes eKYC and face match for a child that is registered on its own Aadhaar. It stays in memory. */
export interface ParentAadhaarEntry {
  relation_with_child: Relation;
  aadhar_number: string;
  /** The child's `beneficiary_id`, not its `id`. */
  beneficiary_id: number | string;
}

export const selfAadhaarData = sessionValue<ParentAadhaarEntry[]>([]);

/** Servers send an id as a number or as its text. */
const isOf =
  ({ beneficiary_id }: ListRecord) =>
  (entry: ParentAadhaarEntry) =>
    `${entry.beneficiary_id}` === `${beneficiary_id}`;

export const parentAadhaarOf = (child: ListRecord): ParentAadhaarEntry | undefined => selfAadhaarData.get().find(isOf(child));

/** A child has one entry, the latest. */
export function keepParentAadhaar(entry: ParentAadhaarEntry): void {
  selfAadhaarData.set([...selfAadhaarData.get().filter(other => `${other.beneficiary_id}` !== `${entry.beneficiary_id}`), entry]);
}
