import { useState } from 'react';
import { tellFault } from '../../../core/tellFault';
import { askEkycAddress, askEkycStatus, askFaceStatus, useProfilePhotoCapture, type EkycEnd, type FaceCheckEnd } from '../../../identity';
import { refreshPerson } from '../../../storage/cache/lists';
import { useLoad, useTimeout, useWhenShown } from '../../../ui/hooks';
import type { Profile } from '../profile';
import { flowsOf, isFaceVerified, lacksMatch, noticeOf, type Flow, type Held } from './rules';

/** How long the two statuses get before it is decided what is missing. */
const STATUS_WAIT_MS = 5000;

/** A status that can't be had counts as none. */
function useHeld({ record, isOnline }: Profile) {
  // The server drops it as soon as her face has matched.
  const ekyc = useLoad(async () => (await askEkycStatus(record.id)) ?? [], {
    on: 'mount',
    enabled: isOnline,
    key: record.face_verified,
  });
  const askForMatch = async () => {
    const latest = (await askFaceStatus(record.id)) ?? [];
    if (lacksMatch(record, latest[0])) await refreshPerson(record.beneficiary_type, record.id);
    return latest;
  };
  const face = useLoad(askForMatch, { on: 'mount', enabled: isOnline });
  const held: Held = { hasEkyc: !!ekyc.data?.length, face: face.data?.[0] };
  return {
    held,
    /** Her photo may have been judged: until that is known, no other is asked for. */
    isUnsure: face.isBusy && lacksMatch(record, undefined),
    askAgain: () => void Promise.all([ekyc.reload(), face.reload()]),
  };
}

/** Finds out what is missing of her eKYC and face, and chooses the flows that make up for it. */
export function useVerification(profile: Profile) {
  const { record, isOnline } = profile;
  const { held, isUnsure, askAgain } = useHeld(profile);
  const offlineCapture = useProfilePhotoCapture('BeneficiaryCapturePhoto');
  const [isChecking, setChecking] = useState(false);
  const [flows, setFlows] = useState<Flow[]>([]);
  const [ekycAddress, setEkycAddress] = useState<string>();
  const [isRecapture, setRecapture] = useState(false);

  const whenShown = useWhenShown();
  const tellWhenShown = (error: unknown): undefined => void whenShown(() => tellFault(error));

  const decide = async () => {
    const due = flowsOf(record, held);
    const address = due.includes('ekyc') ? await askEkycAddress(record).catch(tellWhenShown) : undefined;
    // With a photo on file the instructions show in any case; they ask for the address again.
    const hasEkyc = !!address || (record.is_profile_self_photo === 'Y' && !held.hasEkyc);
    setEkycAddress(address);
    setFlows(due.filter(flow => flow !== 'ekyc' || hasEkyc));
    setChecking(false);
  };
  useTimeout(decide, STATUS_WAIT_MS, isChecking && !isUnsure);

  const refetch = () => void refreshPerson(record.beneficiary_type, record.id);

  return {
    notice: noticeOf(record, held),
    isFaceVerified: isFaceVerified(record, held),
    isChecking,
    flow: flows.at(0),
    ekycAddress,
    isRecapture,
    offlineConsent: offlineCapture.consent,
    complete() {
      if (!isOnline) return offlineCapture.startCapture(record);
      setChecking(true);
      askAgain();
    },
    recapture() {
      setRecapture(true);
      setFlows(['consent']);
    },
    // Also who leaves may have got as far as a finished eKYC or a judged photo.
    endEkyc(end: EkycEnd) {
      setFlows(end === 'faceNeeded' ? ['consent'] : flows.slice(1));
      refetch();
    },
    endFaceCheck(end: FaceCheckEnd) {
      setFlows(end === 'left' ? flows.slice(1) : []);
      refetch();
      askAgain();
    },
  };
}

export type Verification = ReturnType<typeof useVerification>;
