/*
 * Takes beneficiaries through the eKYC and the face photo, with refusals, mismatches, lost network
 * and a failing server in between. A test opens a list or a profile, works through the dialogs and
 * then compares the page with what the back end logged. Faces are put before the camera by name,
 * and later syncs are set off by acting as if the worker returned to the app.
 */
import type { Page } from '@playwright/test';
import { cameraIsOn, CAPTURED, expect, showToCamera, signIn, test, workerTabs } from './support';
import type { Backend } from './support/backend';
import { button, onEkycPage, openProfile, press } from './support/screen';
import { passTime } from './support/time';

/** A full sync runs at each return to the app. */
const comeBack = (page: Page) => page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));

/**
 * The route is opened only after the tabs are there, so it meets an app that is signed in and
 * running.
 */
async function open(page: Page, backend: Backend, route: string) {
  await page.goto('/');
  await signIn(page, '9000000001');
  await expect(workerTabs(page)).toBeVisible();
  await backend.open(route);
}

/** Leaves one row, and gives its link. */
async function linkOf(page: Page, name: string, link: string) {
  // The locator is evaluated anew at each use: while the search is filled in it means one row, and
  // after the search is cleared it means all rows with that link.
  const links = button(page, link);
  await page.getByPlaceholder('Search').fill(name);
  // Waiting for exactly one link makes sure that the filter has worked before a caller clicks.
  await expect(links).toHaveCount(1);
  return links;
}

test('a pending eKYC waits for its address, fails by a mismatch, is retried and leaves the list', async ({ page, backend }) => {
  await open(page, backend, 'BeneficiaryEkyc');
  const complete = await linkOf(page, 'Usha Devi', 'Complete e-KYC');
  // The first attempt gets no address for the eKYC page, so the message must appear and no iframe
  // may open.
  await backend.rules({ key: 'EKYC_BENEFICIARY_STATUS', status_code: 500, message: 'The eKYC service is resting.' });
  await complete.click();
  await press(page, 'CONFIRM AND PROCEED');
  await expect(page.getByText('The eKYC service is resting.')).toBeVisible();
  await expect(page.locator('iframe')).toHaveCount(0);

  // Counting starts after the refused attempt. Two sign-outs are expected at the end, as the eKYC
  // page is used twice, once for the mismatch and once for the retry.
  const signOuts: string[] = [];
  page.on('request', request => request.url().endsWith('/signin/logout/Y') && signOuts.push(request.url()));
  // This attempt succeeds but is 700 ms late, so the dialog has to wait for the address.
  await backend.rules({ key: 'EKYC_BENEFICIARY_STATUS', delayMs: 700 });
  await complete.click();
  await press(page, 'CONFIRM AND PROCEED');
  await expect(page.frameLocator('iframe').getByText('Usha Devi allows')).toBeVisible();
  await onEkycPage(page, 'Aadhar not matched').click();
  await expect(page.getByText('Aadhaar number mismatch')).toBeVisible();
  await press(page, 'RETRY');
  await onEkycPage(page, 'Allow').click();
  await expect(page.getByText('successfully submitted')).toBeVisible();
  expect(signOuts).toHaveLength(2);

  await press(page, 'GO BACK');
  // The search still holds the name, so an empty list means that her row is gone. After clearing
  // it, a second link shows that the others have stayed.
  await expect(page.getByText('No Data Found')).toBeVisible();
  await page.getByPlaceholder('Search').clear();
  await expect(complete.nth(1)).toBeVisible();
});

test("photos saved offline arrive once; her own face is matched, and a stranger's is asked for again", async ({ page, backend, phone }) => {
  const links = button(page, 'Capture Photo');
  const uploads = () => backend.log('THR_UPLOAD_IMAGE_V1');
  async function capture(name: string) {
    await (await linkOf(page, name, 'Capture Photo')).click();
    await press(page, 'ACCEPT');
    await press(page, 'CAPTURE FACE');
    await expect(page.getByText('Photo captured successfully.')).toBeVisible(CAPTURED);
  }

  await open(page, backend, 'CapturePhotoList');
  await showToCamera(page, 'man');
  await capture('Kiran Devi');
  await press(page, 'SAVE');
  await expect(page.getByText('Beneficiary photo saved successfully')).toBeVisible();
  // This photo was saved with a network, so the message for offline saving would be wrong here.
  await expect(page.getByText('Offline data saving in progress.')).toHaveCount(0);
  await press(page, 'OK');

  await page.getByPlaceholder('Search').clear();
  await expect(links.nth(1)).toBeVisible();
  await phone.goOffline();
  // The wrong person stands before the camera at first.
  await capture('Sarita Devi');
  // While one picture takes the place of another, both are on the page.
  const photo = () => page.getByRole('img', { name: 'Photo', exact: true }).last().getAttribute('src');
  // The stranger's picture is remembered so that the next step can wait for a different one.
  // Saving too early would send the wrong face.
  const stranger = await photo();
  await showToCamera(page, 'youngWoman');
  await press(page, 'CAPTURE AGAIN');
  await expect.poll(async () => (await photo()) !== stranger, CAPTURED).toBe(true);
  await press(page, 'SAVE');
  await expect(page.getByText('Offline data saving in progress.')).toBeVisible();
  await press(page, 'OK');
  await expect(workerTabs(page)).toBeVisible();

  await phone.goOnline();
  // A later sync has the chance to send them twice.
  await expect.poll(async () => (await comeBack(page).then(uploads)).length).toBe(2);
  // Both uploads are already logged; one more sync must add nothing to them.
  await comeBack(page);
  await backend.open('CapturePhotoList');
  // Both photos were accepted, but the first showed a man, so Kiran Devi is asked for again, while
  // Sarita Devi with the second face has left the list.
  await linkOf(page, 'Kiran Devi', 'Capture Photo');
  await page.getByPlaceholder('Search').fill('Sarita Devi');
  await expect(page.getByText('No Data Found')).toBeVisible();
  // The photo saved offline is sent with offline_mode 0 as well, and neither upload has an aww_id.
  // Comparing the whole list also rules out a third one.
  expect((await uploads()).map(({ status, body }) => [status, body.offline_mode, body.aww_id])).toEqual(Array(2).fill([200, 0, undefined]));
});

test('a father passes the eKYC with his own face, and his record waits until the server takes it', async ({ page, backend }) => {
  await page.goto('/');
  await signIn(page, '9000000001');
  await workerTabs(page).click();
  await openProfile(page, 'Children (6 Mon - 3 Years)', 'Muskan Maurya');
  await press(page, 'Complete Now');
  await passTime(page, 5000);
  await press(page, 'PROCEED');
  await page.getByRole('radio', { name: 'Father' }).click();
  await page.getByPlaceholder('Enter 12 digits Aadhaar number').fill('234567890124');
  await press(page, 'PROCEED');
  await press(page, 'CONFIRM AND PROCEED');
  await onEkycPage(page, 'Allow, with my own face').click();
  await press(page, 'PROCEED TO PHOTO CAPTURE');
  await press(page, 'ACCEPT');

  // A photograph gets as far as the blink, and leaving frees the camera.
  await showToCamera(page, 'man', { blinks: false });
  await press(page, 'CAPTURE FACE');
  await expect(page.getByText('Blink your eyes once')).toBeVisible(CAPTURED);
  // Closing happens in the middle of the blink check, and the camera has to be released even
  // though no picture was taken.
  await press(page, 'Close');
  await expect.poll(() => cameraIsOn(page)).toBe(false);

  await showToCamera(page, 'man');
  // The first save of the profile fails, so the record has to stay on the phone until a sync sends
  // it again.
  await backend.rules({ key: 'NON_BENEFICIARY_PROFILE_SAVE', httpStatus: 502 });
  // The first question about the match is answered as pending, which brings up the countdown; the
  // clock is then moved 15 seconds on to get past it.
  await backend.control('face-match', { pending: 'once' });
  await press(page, 'CAPTURE FACE');
  await button(page, 'VERIFY PHOTO').click(CAPTURED);
  await expect(page.getByText('Retrying in: ')).toBeVisible();
  await page.clock.fastForward(15_000);
  await press(page, 'DONE');
  await expect(page.getByText('Face Verified')).toBeVisible();

  const sent = () => backend.log('NON_BENEFICIARY_PROFILE_SAVE');
  // Every round of the poll first returns to the app, which starts a sync, and then reads the log.
  // The expected end is one failure followed by one success.
  await expect.poll(async () => (await comeBack(page).then(sent)).map(({ status }) => status)).toEqual([502, 200]);
  // The second entry is the accepted one. It must still carry the father's number and flag, so the
  // retry lost nothing.
  expect((await sent())[1].body).toMatchObject({ aadhar_number: '234567890124', nb_aadhaar_flag: 'FATHER' });
});
