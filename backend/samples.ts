/*
 * What is special about the sample people, each area says in a `samples.ts` of its own, which is found by itself:
 *
 *   export default samples({
 *     title: 'Health accounts',
 *     people: [{ name: 'Sarita Devi', note: 'has a linked account', fields: () => ({ abha_verified: 'verified' }) }],
 *   });
 *
 * The records are built before anybody can read them, so `fields` and `everybody` work from what they are handed.
 * Samples of another kind (a meeting, a referral) are `remembered` where they are kept, and find their person with
 * `samplePerson`.
 */
import type { Dayjs } from 'dayjs';
import type { Beneficiary } from './data/beneficiaries';
import type { StoredFile } from './files';
import { ofEveryArea } from './folders';

/** The centre of a sample person, unless another is named. */
export const SAMPLE_CENTRE = 1001;

type Named = (name: string, centre?: number) => Beneficiary;
type Fields = (person: Beneficiary, around: { now: Dayjs; named: Named }) => Partial<Beneficiary>;

export interface Samples {
  /** The heading under which /dev lists them. */
  title: string;
  /** What every record carries. It comes before all that any area says about single people. */
  everybody?: Fields;
  people?: { name: string; centre?: number; /** What /dev says about her. */ note: string; fields?: Fields }[];
  /** More lines for /dev, such as numbers to try. Asked when the page is shown, so they may read any data. */
  notes?: () => string[];
  /** What lies in the object storage from the start, by key: "folder/centre/name.jpg". */
  objects?: () => Record<string, StoredFile>;
}

export const samples = (ofArea: Samples): Samples => ofArea;

export const samplesOfAreas = () => ofEveryArea<Samples>('samples.ts').map(([, ofArea]) => ofArea);

/** Finds people by the names that they have now, whatever they are called later. */
export function directoryOf(people: Beneficiary[]): Named {
  const byName = new Map(people.map(person => [`${person.awc_id} ${person.name}`, person]));
  return (name, centre = SAMPLE_CENTRE) => {
    const person = byName.get(`${centre} ${name}`);
    if (!person) throw new Error(`Centre ${centre} has no sample person called ${name}.`);
    return person;
  };
}

/** Writes the areas' fields into the records. Gives the fields of which two areas want different values. */
export function markPeople(people: Beneficiary[], areas: Samples[], now: Dayjs): string[] {
  const around = { now, named: directoryOf(people) };
  for (const { everybody } of areas) for (const person of people) Object.assign(person, everybody?.(person, around));

  const markedBy = new Map<string, string>();
  const collisions: string[] = [];
  for (const { title, people: chosen = [] } of areas) {
    for (const { name, centre, fields } of chosen) {
      const person = around.named(name, centre);
      for (const [field, value] of Object.entries(fields?.(person, around) ?? {})) {
        const other = markedBy.get(`${person.id} ${field}`);
        if (other && JSON.stringify(person[field]) !== JSON.stringify(value)) {
          collisions.push(`"${other}" and "${title}" both set ${field} of ${name}.`);
        }
        markedBy.set(`${person.id} ${field}`, title);
        person[field] = value;
      }
    }
  }
  return collisions;
}
