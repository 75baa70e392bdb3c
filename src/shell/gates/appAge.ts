import type { RemoteSettings } from '../../platform/remoteSettings';

/** Compares piece by piece as numbers: 7.9 is older than 7.10, and 7.1 is 7.1.0. Negative when `a` is the older one. */
export function compareVersions(a: string, b: string): number {
  const [left, right] = [a, b].map(version => version.split('.').map(piece => Number(piece) || 0));
  for (let i = 0; i < Math.max(left.length, right.length); i++) {
    const difference = (left[i] ?? 0) - (right[i] ?? 0);
    if (difference !== 0) return Math.sign(difference);
  }
  return 0;
}

export const isTooOld = (version: string, settings: RemoteSettings): boolean =>
  settings.flag('force_update') && compareVersions(version, settings.text('minimum_supported_version')) < 0;
