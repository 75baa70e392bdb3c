import { useRecord, type ListRecord } from '../../storage/cache/lists';

/** Her record as the list has it now: a mobile number verified or an Aadhaar changed meanwhile counts at once. */
export function useLiveRecord(given: ListRecord | undefined): ListRecord | undefined {
  const listed = useRecord(given?.beneficiary_type, given?.id);
  return listed ?? given;
}
