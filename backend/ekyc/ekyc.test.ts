/*
 * Plays a worker who starts an eKYC for a child, ends it on its page and then looks at what the
 * lists and status calls report. The helpers split that path: `pendingChild` signs in and finds
 * the child, `start` obtains the page's address and `answerPage` posts the chosen button to it.
 */
import { portrait } from '../data/faces';
import { backendForTests } from '../testing';

const backend = backendForTests();
const WORKER = '9000000001';

/** Presses a button of the eKYC's page, and gives the query of where that leads. */
async function answerPage(address: string, end: string) {
  // Without `manual`, fetch would follow the redirect, and the outcome in the query of its address
  // could not be read here.
  const reply = await fetch(address, { method: 'POST', body: `${new URLSearchParams({ end })}`, redirect: 'manual' });
  return Object.fromEntries(new URL(reply.headers.get('location')!).searchParams);
}

/**
 * `pending` and `status` ask again at each call, so a test can compare the answers before and
 * after the eKYC.
 */
async function pendingChild() {
  const ask = await backend.as(WORKER);
  const pending = async () => (await ask('EKYC_BENEFICIARY_LIST')).data.find((one: any) => one.name === 'Muskan Maurya');
  const child = await pending();
  const status = async () => (await ask('CHECK_EKYC_STATUS', { beneficiary_id: child.id })).data;
  const start = (parent_aadhaar_number: string) =>
    ask('EKYC_BENEFICIARY_STATUS_V2', { beneficiary_id: child.id, nb_aadhaar_flag: 'MOTHER', parent_aadhaar_number });
  return { ask, child, pending, status, start };
}

test("a child's own number can't stand for its mother's, and another centre starts no eKYC for it", async () => {
  const { child, pending, start } = await pendingChild();
  expect((await start('12345')).status_code).toBe(422);
  // The empty `end` is the plain "Allow" button. With the child's own number it still fails, so
  // nothing is recorded and the child stays in the list.
  expect(await answerPage((await start(child.aadhar_number)).data.ekyc_url, '')).toMatchObject({ status_message: 'eKYC not completed' });
  expect(await pending()).toBeDefined();

  const stranger = await backend.as('9000000002');
  expect((await stranger('EKYC_BENEFICIARY_STATUS', { beneficiary_id: child.id })).status_code).toBe(404);
});

test('a finished eKYC leaves the list and is news for ten minutes', async () => {
  const { pending, status, start } = await pendingChild();
  expect(await status()).toEqual([]);
  await answerPage((await start('123412341234')).data.ekyc_url, '');
  expect(await pending()).toBeUndefined();
  expect(await status()).toMatchObject({ ekyc_photo_path: expect.stringMatching(/\.jpg$/) });
  await backend.dev('state', { now: '2026-07-15T10:15:00+05:30' });
  expect(await status()).toEqual([]);
});

// After a plain "Allow" the man's face is compared with the photo the eKYC brought and gets "2".
// After "own face" the next face sent counts as the eKYC's own, so the same picture gets "1".
test.each([
  ['', '2'],
  ['own face', '1'],
])('after "%s" a stranger\'s face is %s, and the eKYC is news no more', async (end, face_verified) => {
  const { ask, child, status, start } = await pendingChild();
  await answerPage((await start('123412341234')).data.ekyc_url, end);
  const { photo, vector } = portrait('man');
  await ask('THR_UPLOAD_IMAGE_V1', { beneficiary_id: child.id, profile_image: photo.toString('base64'), vector_image: vector });
  expect((await ask('CHECK_FRS_STATUS', { beneficiary_id: child.id })).data).toMatchObject({ face_verified });
  // A comparison ends the news whatever its result, so both rows expect an empty answer.
  expect(await status()).toEqual([]);
});
