import type { Page } from '@playwright/test';
import { CAPTURED, expect, showToCamera, signIn, test, workerTabs } from './support';
import type { Backend } from './support/backend';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const onEkycPage = (page: Page, name: string) => page.frameLocator('iframe').getByRole('button', { name, exact: true });

async function open(page: Page, backend: Backend, route: string) {
  await page.goto('/');
  await signIn(page, '9000000001');
  await expect(workerTabs(page)).toBeVisible();
  await backend.open(route);
}

/** Leaves one row, and gives its link. */
async function linkOf(page: Page, name: string, link: string) {
  const links = page.getByRole('button', { name: link, exact: true });
  await expect(links.nth(1)).toBeVisible();
  await page.getByPlaceholder('Search').fill(name);
  await expect(links).toHaveCount(1);
  return links;
}

test('a pending eKYC waits for its address, fails by a mismatch, is retried and leaves the list', async ({ page, backend }) => {
  await open(page, backend, 'BeneficiaryEkyc');
  const complete = await linkOf(page, 'Usha Devi', 'Complete e-KYC');
  await backend.rules({ key: 'EKYC_BENEFICIARY_STATUS', status_code: 500, message: 'The eKYC service is resting.' });
  await complete.click();
  await press(page, 'CONFIRM AND PROCEED');
  await expect(page.getByText('The eKYC service is resting.')).toBeVisible();
  await expect(page.locator('iframe')).toHaveCount(0);

  const signOuts: string[] = [];
  page.on('request', request => request.url().endsWith('/signin/logout/Y') && signOuts.push(request.url()));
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
  await expect(complete.nth(1)).toBeVisible();
  await page.getByPlaceholder('Search').fill('Usha');
  await expect(complete).toHaveCount(0);
});

test("photos saved offline arrive once; her own face is matched, and a stranger's is asked for again", async ({ page, backend, phone }) => {
  const links = page.getByRole('button', { name: 'Capture Photo', exact: true });
  const uploads = () => backend.log('THR_UPLOAD_IMAGE_V1');
  async function capture(name: string) {
    await (await linkOf(page, name, 'Capture Photo')).click();
    await press(page, 'ACCEPT');
    await press(page, 'CAPTURE FACE');
    await expect(page.getByText('Photo captured successfully.')).toBeVisible(CAPTURED);
  }

  await open(page, backend, 'CapturePhotoList');
  await showToCamera(page, 'second');
  await capture('Kiran Devi');
  await press(page, 'SAVE');
  await expect(page.getByText('Beneficiary photo saved successfully')).toBeVisible();
  await expect(page.getByText('Offline data saving in progress.')).toHaveCount(0);
  await press(page, 'OK');

  // The wrong person stands before the camera at first.
  await expect(links.nth(1)).toBeVisible();
  await phone.goOffline();
  await capture('Sarita Devi');
  const photo = () => page.getByRole('img', { name: 'Photo', exact: true }).getAttribute('src');
  const stranger = await photo();
  await showToCamera(page, 'first');
  await press(page, 'CAPTURE AGAIN');
  await expect.poll(async () => (await photo()) !== stranger, CAPTURED).toBe(true);
  await press(page, 'SAVE');
  await expect(page.getByText('Offline data saving in progress.')).toBeVisible();
  await press(page, 'OK');
  await expect(workerTabs(page)).toBeVisible();

  await phone.goOnline();
  // A full sync runs at each return to the app, so a later one has the chance to send them twice.
  const comeBack = () => page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await expect.poll(async () => (await comeBack().then(uploads)).length).toBe(2);
  await comeBack();
  await backend.open('CapturePhotoList');
  await linkOf(page, 'Kiran Devi', 'Capture Photo');
  await page.getByPlaceholder('Search').fill('Sarita Devi');
  await expect(page.getByText('No Data Found')).toBeVisible();
  expect((await uploads()).map(({ status, body }) => [status, body.offline_mode, body.aww_id])).toEqual(Array(2).fill([200, 0, undefined]));
});
