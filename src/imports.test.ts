import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

const IMPORT = /^(?:import|export) (?:([^;'=]*?) from )?'(\.[^']*)';/gm;

const onlyTypes = (names = '') => /^type |^\{(\s*type [\w ]+,?)+\s*\}$/.test(names);

/** A module may be two files, the phone's and the browser's. */
const filesOf = (path: string) =>
  ['', '/index'].flatMap(index => ['.ts', '.tsx', '.web.ts', '.web.tsx'].map(end => join(path + index + end))).filter(existsSync);

/** What runs before a file does: neither types count, nor a screen that is required when it is opened. */
const importsOf = (file: string) =>
  [...readFileSync(file, 'utf8').matchAll(IMPORT)]
    .filter(([, names]) => !onlyTypes(names))
    .flatMap(([, , path]) => filesOf(join(dirname(file), path)));

function circlesIn(folder: string): string[][] {
  const seen = new Set<string>();
  const follow = (file: string, way: string[]): string[][] => {
    if (way.includes(file)) return [[...way.slice(way.indexOf(file)), file]];
    if (seen.has(file)) return [];
    seen.add(file);
    return importsOf(file).flatMap(imported => follow(imported, [...way, file]));
  };
  const names = readdirSync(folder, { recursive: true, encoding: 'utf8' });
  return names.filter(name => /\.tsx?$/.test(name)).flatMap(name => follow(join(folder, name), []));
}

// In a circle, one module runs before what it needs is there; which one depends on the screen that is opened first.
test.each(['src', 'backend'])('no modules of %s import each other in a circle', folder => expect(circlesIn(folder)).toEqual([]));
