import { useEffect, useState, useSyncExternalStore } from 'react';
import { requestAppPermission } from '../../../core/appPermission';
import { startRecording, type Recording } from '../../../platform/recorder';
import { useScreenShown } from '../../../ui/screenShown';

interface VoiceNote {
  /** Of the last note, from the moment at which its recording starts. */
  uri?: string;
  /** Only while recording. */
  seconds?: number;
}

function createRecorder() {
  const listeners = new Set<() => void>();
  let note: VoiceNote = {};
  let running: { recording: Recording; timer: ReturnType<typeof setInterval> } | undefined;
  // Starts and stops run one after the other, so that a stop also ends a recording that is still starting.
  let turn: Promise<unknown> = Promise.resolve();

  function change(next: VoiceNote) {
    note = next;
    listeners.forEach(listener => listener());
  }

  async function start() {
    if (running) return;
    await requestAppPermission('microphone');
    const recording = await startRecording();
    running = { recording, timer: setInterval(() => change({ ...note, seconds: (note.seconds ?? 0) + 1 }), 1000) };
    change({ uri: recording.uri, seconds: 0 });
  }

  async function stop() {
    if (!running) return;
    const { recording, timer } = running;
    running = undefined;
    clearInterval(timer);
    // A recording that can't be finished is no note.
    change(
      await recording.stop().then(
        () => ({ uri: recording.uri }),
        () => ({}),
      ),
    );
  }

  // A recorder that doesn't start leaves all as it was.
  const inTurn = (step: () => Promise<void>) => (turn = turn.then(step).catch(() => undefined));

  return {
    start: () => void inTurn(start),
    /** Gives the finished note, if there is one. */
    stop: () => inTurn(stop).then(() => note.uri),
    current: () => note,
    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
}

/** Records one note; a new one takes its place. The microphone is freed when the screen is covered or left. */
export function useVoiceNote() {
  const [{ subscribe, current, start, stop }] = useState(createRecorder);
  const { uri, seconds } = useSyncExternalStore(subscribe, current);
  const isShown = useScreenShown();
  useEffect(() => (isShown ? () => void stop() : undefined), [isShown, stop]);
  return { uri, seconds, isRecording: seconds !== undefined, start, stop };
}
