import { existsSync, readdirSync } from 'node:fs';
import { join } from 'node:path';

/** The default export of every folder's file of this name, by folder. So an area joins without a list to edit. */
export function ofEveryArea<T>(fileName: string): [area: string, exported: T][] {
  return (
    readdirSync(__dirname)
      .filter(area => existsSync(join(__dirname, area, fileName)))
      .sort()
      // eslint-disable-next-line @typescript-eslint/no-require-imports -- the areas are known at run time only
      .map(area => [area, require(join(__dirname, area, fileName)).default])
  );
}

/** What the areas say in their files of this name, as one record. */
export function joinedAreas<T extends object>(fileName: string): T {
  const all = {} as T;
  for (const [area, entries] of ofEveryArea<T>(fileName)) {
    const taken = Object.keys(entries).filter(key => key in all);
    if (taken.length > 0) console.warn(`backend/${area} replaces what another area has for ${taken.join(', ')}`);
    Object.assign(all, entries);
  }
  return all;
}
