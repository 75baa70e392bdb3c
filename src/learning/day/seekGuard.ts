import type { VideoReport } from '../../ui/media';

/** No player lands exactly where it is sent. In seconds. */
const SLACK = 0.5;

interface Guarded {
  seekTo: (seconds: number) => void;
  /** Hears only of an end that was reached by playing. */
  onEnd: () => void;
}

/** Listens to a player and takes back every jump forward. What was skipped back over must be played again. */
export function createSeekGuard() {
  let reached = 0;
  /** From a jump forward until the player is back. */
  let isAhead = false;

  return (report: VideoReport, { seekTo, onEnd }: Guarded): void => {
    if (report.type === 'end' && !isAhead) onEnd();
    if (report.type !== 'seek' && report.type !== 'position') return;

    const wasPlayed = report.type === 'position' && !isAhead;
    isAhead = !wasPlayed && report.seconds > reached + SLACK;
    if (isAhead) seekTo(reached);
    else reached = wasPlayed ? report.seconds : Math.min(reached, report.seconds);
  };
}
