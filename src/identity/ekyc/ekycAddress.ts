import { Api } from '../../core/config';
import { dataOf, postSealed } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import type { ListRecord } from '../../storage/cache/lists';
import { aadhaarHolder, CHILDREN } from '../guide/instructions';
import { parentAadhaarOf } from './parentAadhaar';

interface Place {
  /** The categories for whom a parent proves the identity. */
  childTypes: readonly string[];
  okayText: 'OKAY' | 'RETRY';
  /** What is told when a reply has no address. */
  noAddress: string;
  /** A step that is given up leads back to the instructions, not out. */
  keepsInstructions: boolean;
  idField: 'id' | 'beneficiary_id';
  /** The parent's relation and number where none has been entered. */
  parentOnRecord: (child: ListRecord) => [relation: string, number: string];
}

/** Where a beneficiary's eKYC can begin, and what differs there. */
export const EKYC_PLACES = {
  profile: {
    childTypes: CHILDREN,
    okayText: 'OKAY',
    noAddress: 'URL not found',
    keepsInstructions: false,
    idField: 'id',
    parentOnRecord: child => (child.nb_aadhaar_flag ? [child.relation_with_child ?? '', `${child.aadhar_number ?? ''}`] : ['', '']),
  },
  ration: {
    childTypes: ['children_0m_6m', 'children_6m_3y'],
    okayText: 'RETRY',
    noAddress: 'eKYC URL not found',
    keepsInstructions: true,
    idField: 'beneficiary_id',
    parentOnRecord: child => [child.nb_aadhaar_flag || '', ''],
  },
} satisfies Record<string, Place>;

export type EkycPlace = keyof typeof EKYC_PLACES;

type EkycStart = { ekyc_url?: string; ekyc_status?: string } | null | undefined;

function addressIn(start: EkycStart, place: EkycPlace): string {
  if (!start?.ekyc_url) throw new Error(EKYC_PLACES[place].noAddress);
  return start.ekyc_url;
}

/** Whether her eKYC is done and where it begins; for a child on its own Aadhaar, the parent's. Rejects with the toast's text. */
export async function askEkycStart(record: ListRecord, place: EkycPlace): Promise<EkycStart> {
  const { childTypes, idField, parentOnRecord }: Place = EKYC_PLACES[place];
  const entry = parentAadhaarOf(record);
  const parent = entry ? [entry.relation_with_child, entry.aadhar_number] : parentOnRecord(record);
  const [nb_aadhaar_flag, parent_aadhaar_number] = aadhaarHolder(record, childTypes) === 'child' ? parent : [null, null];
  const body = { beneficiary_id: record[idField], awc_id: sessionIds().awc_id, nb_aadhaar_flag, parent_aadhaar_number };
  return dataOf(await postSealed<EkycStart>(Api.EKYC_BENEFICIARY_STATUS_V2, body));
}

/** Also rejects when the reply has no address. */
export const askEkycAddress = async (record: ListRecord, place: EkycPlace = 'profile'): Promise<string> =>
  addressIn(await askEkycStart(record, place), place);

/** The same for a row of the list of pending eKYCs, which knows of no parents. */
export const askListEkycAddress = async (beneficiary_id: unknown): Promise<string> =>
  addressIn(dataOf(await postSealed<EkycStart>(Api.EKYC_BENEFICIARY_STATUS, { beneficiary_id, awc_id: sessionIds().awc_id })), 'profile');
