import { isUnderThreeType } from '../../core/constants/beneficiaryLists';
import { isOnline } from '../../core/network';
import { Api, isOutage, lastCounts } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { inSession, sleep, withLimit } from '../../core/timing';
import { refreshPerson, type ListRecord } from '../../storage/cache/lists';
import { savePerson } from '../../storage/cache/savePerson';
import { queueFacePhoto } from '../../storage/day/photos';
import { sendParentRecord } from '../../storage/parentRecords';
import { postFacePhoto } from '../../storage/sync/dayUploads';
import type { FacePhoto } from '../capture/captureFace';
import { parentAadhaarOf } from '../ekyc/parentAadhaar';
import { recordToVerify } from './photoRecord';
import { askFaceStatus, askRecaptureStatus } from './requests';

export const RETRY_SECONDS = 15;

interface Verification {
  beneficiary: ListRecord;
  face: FacePhoto;
  ekycPath: string;
  isRecapture: boolean;
  /** The first answer decided nothing; the second is asked for in `RETRY_SECONDS`. */
  onWait: () => void;
}

/**
 * Has the server compare a face with the eKYC photo. Offline the photo is queued, and judged when it arrives.
 * "notStored": neither the phone nor the server has taken it, or the record of the parent whose face it is, which says nothing
 * about the face.
 */
export async function verifyFace({ beneficiary, face, ekycPath, isRecapture, onWait }: Verification) {
  const record = await recordToVerify(beneficiary, face, ekycPath);
  if (!isOnline()) return (await queueFacePhoto(record)) ? 'queued' : 'notStored';

  const address = isRecapture ? Api.RECAPTURE_SAVE_PHOTO : Api.THR_UPLOAD_IMAGE_V1;
  const sent = postFacePhoto(record, outlivesSession =>
    savePerson(beneficiary, address, record, undefined, { ...lastCounts(`face of ${beneficiary.id}`), lang: 'en', outlivesSession }),
  );
  const upload = await withLimit(sent).catch(() => undefined);
  if (!upload || isOutage(upload)) return 'notStored';
  if (upload.error) return 'failed';
  const isParents = !isRecapture && isUnderThreeType(beneficiary.beneficiary_type) && beneficiary.aadhar_flag === 'S';
  // Its writing takes no longer than the server's answer, as a rule.
  const isParentKept = isParents ? sendParentRecord(parentRecord(beneficiary)) : true;

  const result = await askTwice(beneficiary, isRecapture, onWait);
  return result === 'failed' || (await isParentKept) ? result : 'notStored';
}

async function askTwice(beneficiary: ListRecord, isRecapture: boolean, onWait: () => void) {
  const first = await askResult(beneficiary, isRecapture);
  if (first) return first;
  onWait();
  await inSession(sleep(RETRY_SECONDS * 1000));
  return (await askResult(beneficiary, isRecapture)) ?? 'submitted';
}

/** Undefined while the match is pending, or its status can't be read. */
async function askResult({ id, beneficiary_type }: ListRecord, isRecapture: boolean) {
  const [status] = (await withLimit(isRecapture ? askRecaptureStatus(id) : askFaceStatus(id))) ?? [];
  // Her record has the photo since it arrived, and the result once there is one.
  void refreshPerson(beneficiary_type, id);
  const verified = String(status?.face_verified);
  return verified === '1' ? 'matched' : verified === '2' ? 'failed' : undefined;
}

/** Whose face it is, when a parent has passed the eKYC for a child with an Aadhaar of its own. */
function parentRecord(child: ListRecord) {
  const { id, beneficiary_type } = child;
  const parent = parentAadhaarOf(child);
  return {
    aadhar_number: parent?.aadhar_number,
    name: null,
    gender: null,
    dob: null,
    beneficiary_id: id,
    awc_id: sessionIds().awc_id,
    beneficiary_type,
    nb_aadhaar_flag: parent?.relation_with_child,
  };
}
