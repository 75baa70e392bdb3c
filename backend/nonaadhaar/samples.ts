/*
 * Supplies sample people without Aadhaar, notes on the sample requests, and the files that their
 * records point to. The paths in SAMPLE_FILES and from `vectorFile` tie the two together: what the
 * fields name as a path has to appear as a key in `objects`.
 */
import { join } from 'node:path';
import { portrait, PORTRAITS } from '../data/faces';
import { requestsOf, SAMPLE_FILES, sentFaceOf, vectorFile } from '../data/nonAadhaarRequests';
import { fileAt } from '../files';
import { pdfOf } from '../pdf';
import { withoutAadhaar } from '../register/samples';
import { SAMPLE_CENTRE, samples } from '../samples';

const NOT_REAL = 'A sample, not a real document.';
/**
 * Writes a vector as its JSON text with the length in front: [1,2] has five characters and becomes
 * s:5:[1,2]; in the file. JSON numbers are plain ASCII, so the count of characters is also the
 * count of bytes.
 */
const serialised = (vector: number[]) => {
  const numbers = JSON.stringify(vector);
  return { type: 'text/plain', bytes: Buffer.from(`s:${numbers.length}:${numbers};`) };
};

const WITH_PAPERS = { poi_image_path: SAMPLE_FILES.voterId };

/**
 * Reads the requests each time it is called, so a request that has been decided moves to the other
 * note or leaves both.
 */
const namesOf = (status: 'PENDING' | 'REJECTED') =>
  requestsOf(SAMPLE_CENTRE, status)
    .map(({ person }) => person.name)
    .join(', ');

export default samples({
  title: 'Without Aadhaar',
  people: [
    {
      name: 'Anju Devi',
      note: 'has a stored face: she adds her Aadhaar without a new capture',
      fields: her => ({ ...WITH_PAPERS, ...sentFaceOf(her) }),
    },
    { name: 'Priya Verma', note: "gets her mother's number when Anju Devi adds it", fields: () => WITH_PAPERS },
    {
      name: 'Basanti Devi',
      note: 'is eight months pregnant, approved without Aadhaar, and has no stored face',
      // The papers are spread last, so their poi_image_path wins over one from `withoutAadhaar`.
      fields: (her, around) => ({ ...withoutAadhaar(her, around, 5), ...WITH_PAPERS }),
    },
  ],
  notes: () => [`Waiting for the supervisor: ${namesOf('PENDING')}`, `Rejected: ${namesOf('REJECTED')}`],
  // The PDFs repeat the numbers used elsewhere for these samples: the voter ID of the tried
  // transaction and the enrolment number that the tests expect.
  objects: () => ({
    [SAMPLE_FILES.voterId]: pdfOf('Voter ID', ['Number KLM4827193', NOT_REAL]),
    [SAMPLE_FILES.receipt]: pdfOf('Enrolment receipt', ['Enrolment number 12345678901234', NOT_REAL]),
    [SAMPLE_FILES.rationCard]: fileAt(join(__dirname, 'rationCard.jpg')),
    ...Object.fromEntries(PORTRAITS.map(name => [vectorFile(name), serialised(portrait(name).vector)])),
  }),
});
