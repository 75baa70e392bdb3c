import { joinedAreas } from '../folders';

/** Something that an area lets a tester do from outside: a section at /dev, and `POST /dev/<its name>`. */
export interface Control {
  title: string;
  /** What it does, and which values it takes. */
  text: string;
  /** The body that the page offers. */
  example: object;
  /** Throws when the body makes no sense; the tester reads the message. */
  run: (body: any) => void;
}

/** The default export of an area's `dev.ts`, which is found by itself. */
export const controls = (byName: Record<string, Control>) => byName;

export const controlsOfAreas = () => joinedAreas<Record<string, Control>>('dev.ts');
