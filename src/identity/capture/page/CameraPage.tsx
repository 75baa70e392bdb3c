'use dom';

import type { DOMProps } from 'expo/dom';
import { useEffect, useEffectEvent, useRef } from 'react';
import type { Prompt } from '../guidance';
import type { CameraJob, CameraResult } from '../job';
import { runCamera } from './camera';

interface Props {
  job: CameraJob;
  onPrompt: (prompt: Prompt) => void;
  onEnd: (result: CameraResult) => void;
  dom?: DOMProps;
}

/** The camera's picture, and the work on it: in a web view on the phone, as part of the page in a browser. */
export default function CameraPage({ job, onPrompt, onEnd }: Props) {
  const video = useRef<HTMLVideoElement>(null);
  const tellPrompt = useEffectEvent(onPrompt);
  const tellEnd = useEffectEvent(onEnd);
  // A web view gets all its inputs anew whenever the app around it is drawn; the job starts once.
  const jobNow = useEffectEvent(() => job);

  useEffect(() => {
    const leaving = new AbortController();
    const { signal } = leaving;
    let said: Prompt | undefined;
    const say = (prompt: Prompt) => {
      if (prompt !== said && !signal.aborted) tellPrompt(prompt);
      said = prompt;
    };
    void runCamera(jobNow(), { video: video.current!, say, signal })
      .catch((): CameraResult => ({ type: 'failed' }))
      .then(result => signal.aborted || tellEnd(result));
    return () => leaving.abort();
  }, []);

  // Without a poster of its own, Android's web view shows a large play button until the first picture.
  return <video ref={video} muted playsInline poster="data:," style={FILL} />;
}

const FILL = { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%', objectFit: 'cover' } as const;
