import type { ComponentType } from 'react';
import type { ListRecord } from '../../storage/cache/lists';

/** Features that stand on the profile join it here, from the `start` of their `feature.ts`. */
interface ProfileExtension {
  /** Runs each time a profile comes to the front, to fetch what a screen behind it will show. */
  onShown?: (record: ListRecord) => void;
  /** Like screens, these are loaded when they are first shown. Each is drawn only while it is open. */
  guideline?: () => ComponentType<{ onClose: () => void }>;
  samNotice?: () => ComponentType<{ onRefer: () => void; onClose: () => void }>;
}

const extensions: ProfileExtension[] = [];

export const extendProfile = (extension: ProfileExtension): void => void extensions.push(extension);

export const tellShown = (record: ListRecord): void => extensions.forEach(({ onShown }) => onShown?.(record));

export const extensionView = <Name extends 'guideline' | 'samNotice'>(name: Name): ProfileExtension[Name] =>
  extensions.find(extension => extension[name])?.[name];
