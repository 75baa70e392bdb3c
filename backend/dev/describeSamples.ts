/*
 * Turns the samples that areas declare into readable lines, looking up each person's centre and
 * type at the moment of asking. The lines are grouped by area, and collisions between samples are
 * handed on beside them.
 */
import { sampleCollisions, samplePerson } from '../data/beneficiaries';
import { samplesOfAreas } from '../samples';

/** What there is to try, by area, in words. */
export function describeSamples() {
  const areas = samplesOfAreas().map(({ title, people = [], notes }) => {
    const aboutPeople = people.map(({ name, centre, note }) => {
      const { awc_id, beneficiary_type } = samplePerson(name, centre);
      return `${name} (centre ${awc_id}, ${beneficiary_type}): ${note}`;
    });
    // People come first, then the notes; an area may lack either, which adds no lines.
    return { title, lines: [...aboutPeople, ...(notes?.() ?? [])] };
  });
  // An area with nothing to say is dropped here, so the page shows no empty heading.
  return { areas: areas.filter(({ lines }) => lines.length > 0), collisions: sampleCollisions() };
}
