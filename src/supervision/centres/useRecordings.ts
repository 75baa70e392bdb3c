import { useEffect, useRef, useState } from 'react';
import { Api, postSupervisionForBytes } from '../../core/request';
import { tellFault } from '../../core/tellFault';
import { documentsFolder, writeFile } from '../../platform/files';
import { useSound } from '../../ui/media';
import { useScreenShown } from '../../ui/screenShown';

export interface Recording {
  id: number;
  visit_id: number;
  doc_id: number | string;
  file_name: string;
}

/** Its ending says nothing about the format. */
const FILE = `${documentsFolder}ssrecording.mp3`;

async function fetchRecording({ visit_id, doc_id }: Recording, isWanted: () => boolean): Promise<boolean> {
  const bytes = await postSupervisionForBytes(Api.GET_RECORDING, { visit_id, doc_id });
  if (isWanted()) await writeFile(FILE, bytes);
  return isWanted();
}

/** Plays the voice notes of visits, one at a time. Leaving the screen also drops one that is still on its way. */
export function useRecordings() {
  const sound = useSound();
  const isShown = useScreenShown();
  const wanted = useRef<Recording>(undefined);
  const [playedVisit, setPlayedVisit] = useState<number>();

  const idle = () => {
    wanted.current = undefined;
    setPlayedVisit(undefined);
  };
  useEffect(() => (isShown ? idle : undefined), [isShown]);

  function start(recording: Recording) {
    wanted.current = recording;
    setPlayedVisit(undefined);
    const isWanted = () => wanted.current === recording;
    fetchRecording(recording, isWanted).then(
      isThere => {
        if (!isThere) return;
        const ended = () => isWanted() && idle();
        setPlayedVisit(recording.visit_id);
        sound.play(FILE, { onEnd: ended, onFailure: ended });
      },
      error => {
        if (!isWanted()) return;
        idle();
        tellFault(error);
      },
    );
  }

  const isPlaying = ({ visit_id }: Recording) => visit_id === playedVisit && sound.status === 'playing';

  function togglePlayback(recording: Recording) {
    if (isPlaying(recording)) sound.pause();
    else if (recording.visit_id === playedVisit) sound.resume();
    else if (recording.visit_id !== wanted.current?.visit_id) start(recording);
  }

  return { isPlaying, togglePlayback };
}
