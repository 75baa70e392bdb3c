import { join } from 'node:path';
import { portrait } from '../data/faces';
import { requestsOf, SAMPLE_FACE_FIELDS, SAMPLE_FILES } from '../data/nonAadhaarRequests';
import { fileAt } from '../files';
import { pdfOf } from '../pdf';
import { withoutAadhaar } from '../register/samples';
import { SAMPLE_CENTRE, samples } from '../samples';

const NOT_REAL = 'A sample, not a real document.';
const WITH_PAPERS = { poi_image_path: SAMPLE_FILES.voterId };

const namesOf = (status: 'PENDING' | 'REJECTED') => requestsOf(SAMPLE_CENTRE, status).map(({ person }) => person.name).join(', ');

export default samples({
  title: 'Without Aadhaar',
  people: [
    { name: 'Anju Devi', note: 'has a stored face: she adds her Aadhaar without a new capture', fields: () => ({ ...WITH_PAPERS, ...SAMPLE_FACE_FIELDS }) },
    { name: 'Priya Verma', note: "gets her mother's number when Anju Devi adds it", fields: () => WITH_PAPERS },
    {
      name: 'Basanti Devi',
      note: 'is eight months pregnant, approved without Aadhaar, and has no stored face',
      fields: (her, around) => ({ ...withoutAadhaar(her, around, 5), ...WITH_PAPERS }),
    },
  ],
  notes: () => [`Waiting for the supervisor: ${namesOf('PENDING')}`, `Rejected: ${namesOf('REJECTED')}`],
  objects: () => {
    const { photo, vector } = portrait('first');
    const numbers = JSON.stringify(vector);
    return {
      [SAMPLE_FILES.voterId]: pdfOf('Voter ID', ['Number KLM4827193', NOT_REAL]),
      [SAMPLE_FILES.receipt]: pdfOf('Enrolment receipt', ['Enrolment number 12345678901234', NOT_REAL]),
      [SAMPLE_FILES.rationCard]: fileAt(join(__dirname, 'rationCard.jpg')),
      [SAMPLE_FILES.photo]: { type: 'image/jpg', bytes: photo },
      [SAMPLE_FILES.vector]: { type: 'text/plain', bytes: Buffer.from(`s:${numbers.length}:${numbers};`) },
    };
  },
});
