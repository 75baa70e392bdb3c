import { SAMPLE_FACE, portrait } from '../data/faces';
import { jsonFile } from '../files';
import { samples } from '../samples';

const STRANGER = { photo: 'faces/1001/stranger.jpg', vector: 'faces/1001/stranger.txt' };

export default samples({
  title: 'Faces',
  everybody: ({ ekyc_status, is_profile_self_photo }) => ({
    ...(ekyc_status === 'Y' && { ekyc_photo_path: SAMPLE_FACE.photo }),
    ...(is_profile_self_photo === 'Y' && { profile_self_photo_path: SAMPLE_FACE.photo, profile_self_vector_path: SAMPLE_FACE.vector }),
  }),
  people: [
    { name: 'Sarita Devi', note: 'has an eKYC and no face on record' },
    {
      name: 'Lakshmi Devi',
      note: 'has a photo that did not match her eKYC photo',
      fields: (_, { now }) => ({
        is_profile_self_photo: 'Y',
        face_verified: '2',
        face_verified_at: now.subtract(3, 'day').format('YYYY-MM-DD HH:mm:ss'),
        profile_self_photo_path: STRANGER.photo,
        profile_self_vector_path: STRANGER.vector,
      }),
    },
  ],
  notes: () => ['Every eKYC photo is the same drawing. To match your own face, end an eKYC with "Allow, with my own face".'],
  objects: () => ({
    [STRANGER.photo]: { type: 'image/jpeg', bytes: portrait('second').photo },
    [STRANGER.vector]: jsonFile(portrait('second').vector),
  }),
});
