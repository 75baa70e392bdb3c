/*
 * Describes the sample people for trying out rations and meals, each in a state that leads to a
 * different offer. Where a person needs special values, a fields function supplies them, and
 * objects adds the stored file that one of these values points to.
 */
import { portraitFiles } from '../data/faces';
import { jsonFile } from '../files';
import { withoutAadhaar } from '../register/samples';
import { SAMPLE_CENTRE, samples } from '../samples';

/**
 * The file behind this path is an empty JSON list, so it can be found but holds no face.
 */
const EMPTY_VECTOR = `faces/${SAMPLE_CENTRE}/corrupted.txt`;

export default samples({
  title: 'Rations and meals',
  people: [
    { name: 'Munni Devi', note: 'has proved all but her mobile number: after "Skip" her ration needs only a face match' },
    {
      name: 'Sushila Devi',
      note: 'her nominee is verified',
      // The date is counted back from now, so the nominee's check is 20 days old whenever the
      // samples are made.
      fields: (_, { now }) => ({
        nominee_ekyc_status: 'Y',
        nominee_face_verified: '1',
        nominee_face_verified_at: now.subtract(20, 'day').format('YYYY-MM-DD HH:mm:ss'),
        nominee_vector_path: portraitFiles('man').vector,
      }),
    },
    { name: 'Poonam Devi', note: 'her stored face is corrupted', fields: () => ({ profile_self_vector_path: EMPTY_VECTOR }) },
    { name: 'Anju Devi', note: 'has no Aadhaar, and is within her ration period' },
    {
      name: 'Komal Verma',
      note: 'has no Aadhaar, and her ration period is over',
      fields: (her, around) => withoutAadhaar(her, around, 40),
    },
    { name: 'Arjun Yadav', note: 'has had 6 days: a ration of 25 is no longer offered' },
    { name: 'Anshika Prajapati', note: 'has had 16 days: only a ration of 7 is offered' },
    { name: 'Muskan Verma', note: 'has had 24 days: only meals are left' },
    { name: 'Komal Prajapati', note: 'has had 30 days: the limit is reached' },
  ],
  notes: () => ['In the first week of a month the sample days are fewer.', 'A message to ThrList opens the completed and pending rations.'],
  objects: () => ({ [EMPTY_VECTOR]: jsonFile([]) }),
});
