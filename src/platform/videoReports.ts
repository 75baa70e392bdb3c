import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** A seek is always reported before any position or end that it brings about. */
export type VideoReport =
  | { type: 'position'; seconds: number }
  | { type: 'seek'; seconds: number }
  | { type: 'playing'; isPlaying: boolean }
  | { type: 'end' }
  | { type: 'fullScreen'; isOn: boolean }
  | { type: 'failed' };

export interface VideoHandle {
  play(): void;
  pause(): void;
  seekTo(seconds: number): void;
}

export interface VideoProps {
  ref?: Ref<VideoHandle>;
  address: string;
  /** The player's own bar with the position and full screen; on the phone it has no other buttons. */
  controls?: boolean;
  onReport?: (report: VideoReport) => void;
  style?: StyleProp<ViewStyle>;
}

export interface Reading {
  seconds: number;
  /** When it was read, in epoch milliseconds. */
  at: number;
  isPlaying: boolean;
}

/** By how many seconds a player's position may stray from the clock. */
const SLACK = 0.75;

/** Whether playing can't have led from one reading to the next, for a player that doesn't tell of seeks. */
export function isJump(before: Reading, now: Reading): boolean {
  const played = before.isPlaying ? (now.at - before.at) / 1000 : 0;
  return now.seconds > before.seconds + played + SLACK || now.seconds < before.seconds - SLACK;
}
