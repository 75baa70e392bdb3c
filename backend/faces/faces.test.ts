/*
 * Tests the face endpoints through a signed-in test backend, from the upload of a photo to the
 * comparison of a video. Drawn portraits stand for people, so the expected verdict follows from
 * whose portrait is sent. The dev control holds matches or chooses the face in a video, and
 * results are read back from the status answer and the beneficiary's record.
 */
import { serializeBase64 } from '../../src/core/envelope';
import { portrait, PORTRAITS, type Portrait } from '../data/faces';
import { backendForTests } from '../testing';
import { isSameFace } from './comparison';

const backend = backendForTests();
let ask: Awaited<ReturnType<typeof backend.as>>;
beforeEach(async () => void (ask = await backend.as('9000000001')));

/**
 * The cases rest on these records: the first has no eKYC, the second has one that matches
 * "youngWoman" but no photo yet, and the third has both.
 */
const WITHOUT_EKYC = 70001;
const WITHOUT_FACE = 70026;
const VERIFIED = 70027;

const upload = (beneficiary_id: number, who: Portrait) => {
  const { photo, vector } = portrait(who);
  return { beneficiary_id, profile_image: photo.toString('base64'), vector_image: vector };
};
const record = async (beneficiary_id: number) => {
  const { data } = await ask('BENEFICIARY_DETAILS', { beneficiary_id });
  // Takes the first record whether the answer is a list or a single object.
  return [data].flat()[0];
};
const status = async (beneficiary_id: number) => (await ask('VERIFY_REDIS_STATUS', { beneficiary_id })).data;

test.each([
  ['her own face', WITHOUT_FACE, 'youngWoman', '1'],
  ["a stranger's", WITHOUT_FACE, 'woman', '2'],
  ['any face without an eKYC', WITHOUT_EKYC, 'youngWoman', '0'],
] as const)('an upload of %s is stored and judged', async (_, id, who, face_verified) => {
  await ask('THR_UPLOAD_IMAGE_V1', upload(id, who));
  const stored = await record(id);
  expect(stored).toMatchObject({ face_verified, is_profile_self_photo: 'Y' });
  expect((await ask('GET_PHOTO_BASE64', { file_path: stored.profile_self_photo_path })).data).toBe(upload(id, who).profile_image);
  // Without an eKYC no match is made and the status is an empty list, so the missing field is read
  // as "0".
  expect((await status(id)).face_verified ?? '0').toBe(face_verified);
});

test('a held match is pending once, and told for ten minutes', async () => {
  await backend.dev('face-match', { pending: 'once' });
  await ask('THR_UPLOAD_IMAGE_V1', upload(WITHOUT_FACE, 'youngWoman'));
  // The order of the two questions matters: the first uses up the one hold and hears "0", the
  // second makes the comparison and hears "1".
  expect([await status(WITHOUT_FACE), await status(WITHOUT_FACE)]).toMatchObject([{ face_verified: '0' }, { face_verified: '1' }]);
  await backend.dev('state', { now: '2026-07-15T10:14:00+05:30' });
  ask = await backend.as('9000000001');
  // An empty list means that the match is too old to be told; the verdict on the record isn't
  // touched by that.
  expect(await status(WITHOUT_FACE)).toEqual([]);
});

test('a failed recapture keeps the old face, a good one takes its place', async () => {
  const before = await record(VERIFIED);
  // The recapture is only stored once it matches, so this stranger's face changes the status
  // answer but not the record.
  await ask('RECAPTURE_SAVE_PHOTO', upload(VERIFIED, 'woman'));
  expect((await ask('RECAPTURE_REDIS_API', { beneficiary_id: VERIFIED })).data.face_verified).toBe('2');
  expect(await record(VERIFIED)).toEqual(before);

  await ask('RECAPTURE_SAVE_PHOTO', upload(VERIFIED, 'youngWoman'));
  // The rest, without beneficiary_id, is what a good recapture also writes to the record: the
  // flag, both paths, the verdict and its time.
  const { beneficiary_id, ...face } = (await ask('RECAPTURE_REDIS_API', { beneficiary_id: VERIFIED })).data;
  expect([beneficiary_id, face.face_verified]).toEqual([VERIFIED, '1']);
  expect(face.profile_self_photo_path).not.toBe(before.profile_self_photo_path);
  expect(await record(VERIFIED)).toMatchObject(face);
});

// Each change replaces one field of an otherwise good upload, so the code can only come from that
// field.
test.each([
  ['a serialised vector', { vector_image: serializeBase64(portrait('youngWoman').vector) }, 200],
  ['a vector of another length', { vector_image: [1, 2, 3] }, 422],
  ['no photo', { profile_image: '' }, 422],
  ["another centre's beneficiary", { beneficiary_id: 80001 }, 404],
])('an upload with %s', async (_, change, status_code) =>
  expect(await ask('THR_UPLOAD_IMAGE_V1', { ...upload(WITHOUT_FACE, 'youngWoman'), ...change })).toMatchObject({ status_code }),
);

// The content of the video plays no part; it only has to be there, and "AAAA" is enough.
test('a video shows whom the switch names', async () => {
  const frame = () => ask('GET_VIDEO_IMAGE', { beneficiary_id: WITHOUT_FACE, profile_video: 'AAAA' });
  await backend.dev('face-match', { video: 'man' });
  expect((await frame()).data.vector_data).toEqual(portrait('man').vector);
  await backend.dev('face-match', { video: 'nobody' });
  expect((await frame()).status_code).toBe(422);
});

// The stored face comes with the request. "The right person" therefore has a distance of 0 from
// it, while "man" is too far away. The last row sends no usable vector, which is refused before
// the video is looked at.
test.each([
  ['the right person', portrait('youngWoman').vector, 20001],
  ['man', portrait('youngWoman').vector, 40102],
  ['nobody', portrait('youngWoman').vector, 40103],
  ['the right person', '', 30001],
])("a receiver's video of %s is compared with the stored face", async (video, stored, code) => {
  await backend.dev('face-match', { video });
  const fields = { beneficiary_id: VERIFIED, vector_image: JSON.stringify(stored), profile_video: 'AAAA' };
  expect(await ask('THR_MATCH_VIDEO', fields, { plain: true })).toMatchObject({ code });
});

test('each portrait is the same face as itself alone', () => {
  const vectors = PORTRAITS.map(name => portrait(name).vector);
  // Every portrait may find only itself, so any two must be more than 10 apart. A new portrait too
  // close to another would blur the verdicts above.
  expect(vectors.map(one => vectors.filter(other => isSameFace(one, other)))).toEqual(vectors.map(one => [one]));
});

test("a child's photo goes to its record", async () => {
  const { profile_image, vector_image } = upload(70003, 'boy');
  // With a beneficiary_id the paths go straight to the child's record, not to a waiting
  // transaction.
  await ask('CHILD_PHOTO_SAVE', { beneficiary_id: 70003, child_profile_image: profile_image, child_vector_image: vector_image });
  const file_path = (await record(70003)).child_self_photo_path;
  expect((await ask('GET_PHOTO_BASE64', { file_path })).data).toBe(profile_image);
});
