import type { ComponentType } from 'react';
import type { ListRecord } from '../../storage/cache/lists';

/** Features that stand on the profile join it here, from the `start` of their `feature.ts`. */
interface ProfileExtension {
  /** Runs once when a profile opens, to fetch what a screen behind it will show. What it gives runs when that closes. */
  onOpen?: (record: ListRecord) => void | (() => void);
  /** Like screens, these are loaded when they are first shown. Each is drawn only while it is open. */
  guideline?: () => ComponentType<{ onClose: () => void }>;
  samNotice?: () => ComponentType<{ onRefer: () => void; onClose: () => void }>;
}

const extensions: ProfileExtension[] = [];

export const extendProfile = (extension: ProfileExtension): void => void extensions.push(extension);

export function tellOpening(record: ListRecord): () => void {
  const ends = extensions.map(({ onOpen }) => onOpen?.(record));
  return () => ends.forEach(end => end?.());
}

export const extensionView = <Name extends 'guideline' | 'samNotice'>(name: Name): ProfileExtension[Name] =>
  extensions.find(extension => extension[name])?.[name];
