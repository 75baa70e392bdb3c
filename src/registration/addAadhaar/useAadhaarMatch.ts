import { useState } from 'react';
import { NOT_OFFLINE } from '../../core/offline';
import { showError } from '../../core/toast';
import { compressPhoto, type FacePhoto } from '../../identity';
import { systemAlert } from '../../platform/alert';
import type { ListRecord } from '../../storage/cache/lists';
import { dropFacePhoto } from '../../storage/day/photos';
import { useFailure, useIsOnline, useLoad, useSubmit } from '../../ui/hooks';
import { FACE_VERIFIED } from '../road/face/useFaceMatch';
import { useStillPhoto } from '../road/face/useStillPhoto';
import { matchWithEkyc, NOT_VERIFIED, useEkyc, type FaceToMatch } from './requests';
import type { HandedOver } from './routes';
import { loadStoredPhoto, loadStoredVector } from './storedFace';

/** The face to be matched: the last one captured, else her stored one. Photo and vector are always of the same. */
function useFace(record: ListRecord, { capturedPhoto, photoVector = [] }: HandedOver, isOnline: boolean) {
  const [recaptured, setRecaptured] = useState<FacePhoto>();
  const fresh = recaptured ?? (capturedPhoto ? { photo: capturedPhoto, vector: photoVector } : undefined);
  const stored = (path: string | undefined) => ({ on: 'mount', enabled: !fresh && !!path, onFault: showError }) as const;
  const photo = useLoad(() => loadStoredPhoto(record, isOnline), stored(record.profile_self_photo_path));
  const vector = useLoad(() => loadStoredVector(record), stored(record.profile_self_vector_path));

  const face: FaceToMatch = fresh ? { ...fresh, isStored: false } : { photo: photo.data, vector: vector.data, isStored: true };
  return { face, isLoading: photo.isLoading, setRecaptured };
}

/** The comparison of her face with her eKYC photo: `page` is what `VerifyPhoto` draws. */
export function useAadhaarMatch(record: ListRecord, given: HandedOver) {
  const isOnline = useIsOnline();
  const takePhoto = useStillPhoto();
  const { face, isLoading, setRecaptured } = useFace(record, given, isOnline);
  const loaded = useEkyc(record.id, !given.ekycPhoto);
  useFailure({ ...loaded, fault: loaded.data?.fault });
  const ekyc = loaded.data ?? { photo: given.ekycPhoto, path: given.ekycPhotoPath };
  const [step, setStep] = useState<'compare' | 'verifying' | 'matched' | 'failed'>('compare');
  const [showsSuccess, setShowsSuccess] = useState(false);

  const recapture = useSubmit(
    async () => {
      const taken = await takePhoto();
      if (taken) setRecaptured({ photo: await compressPhoto(taken.photo), vector: taken.vector });
    },
    { savesNothing: true, reopens: 'atOnce' },
  );

  const verify = useSubmit(
    async () => {
      setStep('verifying');
      const { verdict, fault } = await matchWithEkyc(record, face, ekyc.path);
      setStep(verdict ?? 'compare');
      if (verdict !== 'matched') throw new Error(fault);
      void dropFacePhoto(record.id).catch(() => undefined);
    },
    {
      about: record.name,
      success: FACE_VERIFIED,
      after: () => setShowsSuccess(true),
      reopens: 'atOnce',
      // The page says that itself.
      onFault: fault => fault !== NOT_VERIFIED && showError(fault),
    },
  );

  const canRecapture = !!ekyc.photo && !verify.isSending;
  const page = {
    ekyc: { photo: ekyc.photo, isLoading: loaded.isLoading },
    captured: { photo: face.photo, isLoading },
    step,
    canRecapture,
    canVerify: canRecapture && !!face.photo && !!face.vector?.length && !recapture.isSending,
    onRecapture: recapture.submit,
    onVerify: () => (isOnline ? verify.submit() : systemAlert(NOT_OFFLINE)),
    onTryAgain() {
      setStep('compare');
      return recapture.submit();
    },
  };
  return { page, showsSuccess, closeSuccess: () => setShowsSuccess(false) };
}
