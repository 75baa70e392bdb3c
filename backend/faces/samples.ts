/*
 * Gives the sample people their face data: an eKYC photo to those with a finished eKYC, and a
 * stored face to those whose record says they have a photo. Single people then get fields of their
 * own for the cases that testers need.
 */
import { faceFields, portraitFiles, portraitOf, portraitToMatch } from '../data/faces';
import { samples } from '../samples';

export default samples({
  title: 'Faces',
  everybody: person => ({
    ...(person.ekyc_status === 'Y' && { ekyc_photo_path: portraitFiles(portraitToMatch(person)).photo }),
    ...(person.is_profile_self_photo === 'Y' && {
      ...faceFields(portraitToMatch(person)),
      ...(person.beneficiary_type === 'children_3y_6y' && { child_self_photo_path: portraitFiles(portraitOf(person)).photo }),
    }),
  }),
  people: [
    { name: 'Sarita Devi', note: 'has an eKYC and no face on record' },
    {
      name: 'Lakshmi Devi',
      note: 'has a photo that did not match her eKYC photo',
      // The same state that a failed first match leaves: the uploaded face is kept, with the
      // verdict "2" and its time.
      fields: (_, { now }) => ({
        ...faceFields('woman'),
        face_verified: '2',
        face_verified_at: now.subtract(3, 'day').format('YYYY-MM-DD HH:mm:ss'),
      }),
    },
    { name: 'Arjun Yadav', note: 'has no photo of his own yet', fields: () => ({ child_self_photo_path: '' }) },
  ],
  notes: () => ['Every eKYC photo is a drawing. To match your own face, end an eKYC with "Allow, with my own face".'],
});
