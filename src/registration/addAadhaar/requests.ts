import type { FilteredResponse } from '../../core/envelope';
import { Api, errorText, isOutage, lastCounts, postSealed } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { textOf } from '../../core/text/filters';
import { showError } from '../../core/toast';
import { beneficiaryFromBackEnd, type ListRecord } from '../../storage/cache/lists';
import { savePerson } from '../../storage/cache/savePerson';
import { useLoad, useWhenShown } from '../../ui/hooks';
import { aadhaarHasRoom, type AadhaarCounts } from '../road/eligibility/countRules';
import { isAnswered } from '../road/requests';
import { centreAndWorker, parentRelationOf } from '../road/transaction';

/** The eKYC and face service spells it with a hyphen, unlike a record's `registration_mode`. */
const MODULE = 'NON-AADHAAR';

/** Whether this number may serve her too. Rejects with the toast's text. */
export async function isEligible({ id, beneficiary_type = '' }: ListRecord, aadhaar_number: string): Promise<boolean> {
  const body = { ...centreAndWorker(), beneficiary_type, aadhaar_number, beneficiary_id: id };
  const reply = await postSealed<AadhaarCounts>(Api.NON_AADHAAR_AADHAAR_CHECK, body);
  if (!isAnswered(reply)) throw new Error(errorText(reply));
  return aadhaarHasRoom(beneficiary_type, reply.data.data ?? undefined);
}

/** This service's `errors` hold texts, objects with a message, or lists of either. */
function whyNoAddress({ data, errors }: FilteredResponse): string {
  const entries = Object.values<string | { message?: string } | null>(errors ?? {}).flat();
  const texts = entries.flatMap(entry => (typeof entry === 'string' ? entry : (entry?.message ?? [])));
  return texts.join('\n') || data.message || 'URL not found';
}

/** Where her eKYC begins. Rejects with the toast's text. */
export async function askEkycOfNumber(record: ListRecord, aadhaar_number: string): Promise<string> {
  const { awc_id, aww_id } = sessionIds();
  const beneficiary_type = textOf(record.beneficiary_type);
  const parent_relation = parentRelationOf(record.aadhar_flag) || textOf(record.relation_with_child) || 'MOTHER';
  const reply = await postSealed<{ ekyc_url?: string }>(Api.NON_AADHAAR_EKYC_INITIATE, {
    beneficiary_id: textOf(record.id),
    aadhaar_number,
    awc_id: textOf(awc_id),
    aww_id: textOf(aww_id),
    beneficiary_type,
    module: MODULE,
    ...(beneficiary_type.startsWith('children') && { parent_relation }),
  });
  const address = reply.data.data?.ekyc_url;
  if (reply.error || !isAnswered(reply) || !address) throw new Error(whyNoAddress(reply));
  return address;
}

interface Ekyc {
  name?: string;
  photo?: string;
  /** Only when the photo's request has succeeded. */
  path?: string;
  /** Why the rest is missing. */
  fault?: string;
}

async function loadEkyc(id: ListRecord['id']): Promise<Ekyc> {
  const body = { beneficiary_id: `${id}`, module: MODULE };
  const status = await postSealed<{ name?: string; photo_path?: string }>(Api.NON_AADHAAR_EKYC_STATUS, body, { lang: 'en' });
  if (status.error) return { fault: status.data.message || 'Failed to load eKYC status' };
  if (!isAnswered(status)) return {};
  const { name, photo_path } = status.data.data ?? {};
  if (!photo_path) return { name };

  const picture = await postSealed<{ base64_image?: string; ekyc_photo_path?: string }>(
    Api.DOWNLOAD_BASE64,
    { image_path: photo_path },
    { lang: 'en' },
  );
  const { message, data } = picture.data;
  if (picture.error) return { name, fault: message || 'Failed to load eKYC photo' };
  return !data ? { name } : { name, photo: data.base64_image, path: data.ekyc_photo_path || photo_path };
}

/** As much of her eKYC as can be had. An error toast tells of the rest, on this screen alone. */
export function useEkyc(id: ListRecord['id'], enabled = true) {
  const whenShown = useWhenShown();
  const tell = ({ fault }: Ekyc) => fault && whenShown(() => showError(fault));
  return useLoad(() => loadEkyc(id), { key: id, on: 'mount', enabled, onLoaded: tell });
}

/** A fresh vector travels as a list, that of her stored face as JSON text. */
export type FaceToMatch = { photo?: string } & ({ isStored: false; vector?: number[] } | { isStored: true; vector?: string });

const MATCHED = 40105;
const VERIFIED = 'verified_success';
export const NOT_VERIFIED = 'Face verification failed';

interface Match {
  /** An outage says nothing about the face. */
  verdict: 'matched' | 'failed' | undefined;
  /** Why it isn't "matched". */
  fault?: string;
}

/** The match is what adds the number to her record. */
export async function matchWithEkyc(record: ListRecord, face: FaceToMatch, ekyc_photo_path = ''): Promise<Match> {
  const { awc_id, district_id } = sessionIds();
  const body = {
    beneficiary_id: `${record.id}`,
    module: MODULE,
    profile_image: face.photo,
    vector_image: face.vector,
    ekyc_photo_path,
    awc_id: textOf(awc_id),
    district_id: textOf(district_id),
    beneficiary_type: record.beneficiary_type,
    frs_exists: face.isStored ? 1 : 0,
    ...(face.isStored && { profile_image_path: record.profile_self_photo_path, vector_image_path: record.profile_self_vector_path }),
  };
  const findVerified = async () => {
    const held = await beneficiaryFromBackEnd(record.id);
    return held?.aadhar_verified === VERIFIED ? held : undefined;
  };
  const isMatch = ({ error, data }: FilteredResponse<ListRecord>) =>
    !error && (Number(data.code) === MATCHED || data.data?.aadhar_verified === VERIFIED);
  const reply = await savePerson<ListRecord>(record, Api.NON_AADHAAR_FACE_MATCH, body, findVerified, {
    // Her newborns get the number too.
    alsoIn: record.beneficiary_type === 'lactating_mother' ? ['children_0m_6m'] : [],
    ...lastCounts(`Aadhaar number of ${record.id}`),
    isAccepted: isMatch,
    lang: 'en',
  });

  if (isMatch(reply)) return { verdict: 'matched' };
  return { verdict: isOutage(reply) ? undefined : 'failed', fault: (reply.error && reply.data.message) || NOT_VERIFIED };
}
