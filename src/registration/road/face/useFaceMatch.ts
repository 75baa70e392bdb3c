import { useEffect, useRef, useState } from 'react';
import { NOT_OFFLINE } from '../../../core/offline';
import { dataOf, faultText, isOutage, postSealed } from '../../../core/request';
import { sessionIds } from '../../../core/sessionIds';
import { tellFault } from '../../../core/tellFault';
import { sleep } from '../../../core/timing';
import { useFaceCapture, type VerifyStep } from '../../../identity';
import { systemAlert } from '../../../platform/alert';
import { useFailure, useIsOnline, useLoad, useSubmit, useTimeout } from '../../../ui/hooks';
import { askService } from '../requests';
import type { Road, RoadDraft } from '../roads';
import { fieldsOf } from './captured';

/** So long the worker looks at the two photos before she can act. */
const LOOK_FIRST_MS = 5000;

/** The draft with its capture, which can be taken again. A video is turned into a photo by the server. */
function useCapturedFace(road: Road) {
  const { captureFace } = useFaceCapture();
  // Of two conversions the one started last counts, and none that outlasts the screen.
  const newest = useRef(0);
  useEffect(() => () => void (newest.current += 1), []);

  const { data: draft, setData, isLoading } = useLoad(road.draft.read, { onLoaded: stored => convertIfVideo(stored) });
  const [fault, setFault] = useState<string>();
  useFailure({ fault, reload: () => draft && convertIfVideo(draft) });

  function convertIfVideo(held: RoadDraft) {
    const mine = (newest.current += 1);
    setFault(undefined);
    if (held.base64_capture_img || !held.bytes_capture_vid) return;
    askService<{ base64_image: string; vector_data: number[] }>(road.api.convertVideo, {
      ...road.idsOf(held),
      base64_video: held.bytes_capture_vid,
    })
      .then(async frame => {
        if (mine !== newest.current) return;
        const face = { base64_capture_img: frame?.base64_image, vector_capture_img: frame?.vector_data };
        const merged = await road.draft.mergeInto(held.transaction_id, face);
        if (merged) setData(() => merged);
      })
      .catch(error => {
        if (mine !== newest.current) return;
        setFault(faultText(error));
        tellFault(error);
      });
  }

  async function recapture() {
    const got = await captureFace({ method: draft?.whichMethod ?? 'image' });
    if (got.type === 'nothing' || got.type === 'failed') return;
    newest.current += 1;
    const merged = await road.draft.mergeInto(draft?.transaction_id, fieldsOf(got));
    if (!merged) return;
    setData(() => merged);
    convertIfVideo(merged);
  }

  const isConverting = !draft?.base64_capture_img && !!draft?.bytes_capture_vid && fault === undefined;
  return { draft, isLoading, isConverting, recapture: () => void recapture().catch(tellFault) };
}

/** The comparison of a road's captured face with its eKYC photo. `page` is all that `VerifyPhoto` needs. */
export function useFaceMatch(road: Road) {
  const isOnline = useIsOnline();
  const { draft, isLoading, isConverting, recapture } = useCapturedFace(road);
  const [step, setStep] = useState<VerifyStep>('compare');
  const [showsSuccess, setShowsSuccess] = useState(false);
  const [isNew, setNew] = useState(true);
  useTimeout(() => setNew(false), LOOK_FIRST_MS);

  const { submit, isSending } = useSubmit(
    async (held: RoadDraft) => {
      await sleep(1000);
      setStep('verifying');
      const { awc_id, district_id } = sessionIds();
      const body = {
        awc_id,
        district_id,
        ekyc_photo_path: held.ekycData?.ekyc_photo_path,
        profile_image: held.base64_capture_img,
        vector_image: held.vector_capture_img,
        ...road.idsOf(held),
      };
      const reply = await postSealed(road.api.matchFace, body, { lang: 'en' });
      // An outage says nothing about the face.
      setStep(isOutage(reply) ? 'compare' : reply.error ? 'failed' : 'submitted');
      dataOf(reply);
    },
    { savesNothing: true, after: () => setShowsSuccess(true), reopens: 'atOnce' },
  );

  const photo = draft?.base64_capture_img;
  const isLocked = isNew || isSending;
  return {
    draft,
    showsSuccess,
    closeSuccess: () => setShowsSuccess(false),
    /** For a match that nothing has come of: the page must not say that anything was submitted. */
    startOver() {
      setShowsSuccess(false);
      setStep('compare');
    },
    page: {
      ekyc: { photo: draft?.ekyc_img, isLoading },
      captured: { photo, isLoading: isLoading || isConverting },
      step,
      canRecapture: !isLocked && !!draft,
      canVerify: !isLocked && !!photo,
      onRecapture: recapture,
      onVerify: () => (isOnline ? draft && submit(draft) : systemAlert(NOT_OFFLINE)),
      onBack: () => road.leave(draft),
    },
  };
}

export const FACE_VERIFIED = 'Face Verification Successful';
