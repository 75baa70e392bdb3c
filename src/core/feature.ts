import type { ComponentType } from 'react';
import { addSlice, type AppSlice } from './store/appStore';
import { addWatcher, type Watcher } from './store/watchers';

/**
 * What a feature brings into the app, told in its own `feature.ts` (default export). These files are all loaded at
 * start, so they name screens by a function that loads the screen's module when it is first opened.
 */
export interface Feature {
  /** By screen name, for example `{ StockRegister: () => require('./StockRegister').StockRegister }`. */
  screens?: Record<string, () => ComponentType<any>>;
  slices?: AppSlice[];
  /** Slices that keep their values when a sign-out purges the state. */
  lastingSlices?: AppSlice[];
  watchers?: Watcher[];
  /** Runs once before the first screen, for example to register what a lower room must call. */
  start?: () => void;
}

/** All screens by name. Two features that claim one name would hide each other's screen, so that is refused. */
export function screensOf(features: Feature[]): Partial<NonNullable<Feature['screens']>> {
  const screens: NonNullable<Feature['screens']> = {};
  for (const [name, load] of features.flatMap(feature => Object.entries(feature.screens ?? {}))) {
    if (name in screens) throw new Error(`Two features register the screen ${name}.`);
    screens[name] = load;
  }
  return screens;
}

export function joinFeature({ slices = [], lastingSlices = [], watchers = [], start }: Feature): void {
  slices.forEach(slice => addSlice(slice));
  lastingSlices.forEach(slice => addSlice(slice, { survivesPurge: true }));
  watchers.forEach(addWatcher);
  start?.();
}
