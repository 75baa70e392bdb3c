import { useState } from 'react';
import { tellFault } from '../../../core/tellFault';
import { askEkycAddress, askEkycStatus, askFaceStatus, useProfilePhotoCapture, type EkycEnd, type FaceCheckEnd } from '../../../identity';
import { refreshPerson, type ListRecord } from '../../../storage/cache/lists';
import { useLoad, useTimeout, useWhenShown } from '../../../ui/hooks';
import type { Profile } from '../profile';
import { flowsOf, isFaceVerified, lacksMatch, noticeOf, type Flow, type Held } from './rules';

/** How long the two statuses get at least before it is decided what is missing. */
const STATUS_WAIT_MS = 5000;

/** A status that can't be had counts as none. */
async function askWhatIsHeld(record: ListRecord): Promise<Held> {
  const [ekyc, faces] = await Promise.all([askEkycStatus(record.id), askFaceStatus(record.id)]);
  const face = faces?.[0];
  if (lacksMatch(record, face)) await refreshPerson(record.beneficiary_type, record.id);
  return { hasEkyc: !!ekyc?.length, face };
}

/** The flows that are still due, the one in front first, and what they begin with. */
interface Way {
  flows: Flow[];
  ekycAddress?: string;
  isRecapture?: boolean;
  /** Her face has matched: nothing is missing, though her record may not say so yet. */
  isMatched?: boolean;
}

/** The stages of "Complete Now": it waits its least time, then until both statuses are here, and then asks where the eKYC begins. */
type Check = 'waiting' | 'due' | 'deciding';

/** Finds out what is missing of her eKYC and face, and chooses the flows that make up for it. */
export function useVerification({ record, isOnline }: Profile) {
  const offlineCapture = useProfilePhotoCapture('BeneficiaryCapturePhoto');
  const [way, setWay] = useState<Way | Check>({ flows: [] });
  const isChecking = typeof way === 'string';
  const { flows, ekycAddress, isRecapture = false, isMatched }: Way = isChecking ? { flows: [] } : way;

  // The server drops both as soon as her face has matched.
  const { data, isBusy, reload } = useLoad(() => askWhatIsHeld(record), { on: 'mount', enabled: isOnline, key: record.face_verified });
  const held = data ?? { hasEkyc: false };

  const whenShown = useWhenShown();
  const tellWhenShown = (error: unknown): undefined => void whenShown(() => tellFault(error));
  const decide = async () => {
    setWay('deciding');
    const due = flowsOf(record, held);
    const address = due.includes('ekyc') ? await askEkycAddress(record).catch(tellWhenShown) : undefined;
    // With a photo on file the instructions show in any case; they ask for the address again.
    const hasEkyc = !!address || (record.is_profile_self_photo === 'Y' && !held.hasEkyc);
    setWay({ flows: due.filter(flow => flow !== 'ekyc' || hasEkyc), ekycAddress: address });
  };
  useTimeout(() => setWay('due'), STATUS_WAIT_MS, way === 'waiting');
  // Without them she would pass an eKYC again that is done, or give another photo while hers is being judged.
  useTimeout(decide, 0, way === 'due' && !isBusy);

  /** Also who leaves may have got as far as a finished eKYC or a judged photo. */
  const goOn = (next: Flow[], end?: FaceCheckEnd) => {
    setWay({ flows: next, ekycAddress, isRecapture, isMatched: end === 'matched' });
    void refreshPerson(record.beneficiary_type, record.id);
  };

  return {
    notice: isMatched ? '' : noticeOf(record, held),
    isFaceVerified: isFaceVerified(record, held),
    isChecking,
    flow: flows.at(0),
    ekycAddress,
    isRecapture,
    offlineConsent: offlineCapture.consent,
    complete() {
      if (!isOnline) return offlineCapture.startCapture(record);
      setWay('waiting');
      void reload();
    },
    recapture: () => setWay({ flows: ['consent'], isRecapture: true }),
    endEkyc: (end: EkycEnd) => goOn(end === 'faceNeeded' ? ['consent'] : flows.slice(1)),
    endFaceCheck(end: FaceCheckEnd) {
      goOn(end === 'left' ? flows.slice(1) : [], end);
      void reload();
    },
  };
}

export type Verification = ReturnType<typeof useVerification>;
