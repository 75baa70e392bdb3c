import type { Page } from '@playwright/test';
import { CAPTURED, expect, showToCamera, signIn, test, workerTabs } from './support';
import { type } from './support/forms';
import { button, onEkycPage, openProfile, openRow, press, see, shown } from './support/screen';

const FREE_NUMBER = '100005000018';

test.beforeEach(async ({ page }) => {
  await page.goto('/');
  await signIn(page, '9000000001');
  await workerTabs(page).click();
});

async function enterAadhaar(page: Page) {
  await shown(page, 'Complete Now').click();
  await press(page, 'ACCEPT');
  await type(page, 'Aadhaar Number', FREE_NUMBER);
  await press(page, 'PROCEED');
}

async function endEkyc(page: Page, choice: string) {
  await expect(button(page, 'PROCEED TO EKYC')).toBeVisible();
  await press(page, 'PROCEED TO EKYC');
  await onEkycPage(page, choice).click();
}

async function expectAadhaarOf(page: Page, name: string) {
  await see(page, 'Face matched with Aadhaar records');
  await press(page, 'DONE');
  await openRow(page, name);
  await expect(shown(page, 'THR continues for')).toHaveCount(0);
}

test('a woman with a stored face adds her Aadhaar without a new capture', async ({ page, backend }) => {
  await openProfile(page, 'Lactating Mothers', 'Anju Devi');
  await enterAadhaar(page);
  await press(page, 'CANCEL');
  await enterAadhaar(page);
  await endEkyc(page, 'GENDER MISMATCH');
  await see(page, 'Invalid age or gender');
  await press(page, 'OK');
  await press(page, 'PROCEED');
  await endEkyc(page, 'Allow');
  await backend.rules({ key: 'NON_AADHAAR_FACE_MATCH', loseAnswer: true });
  await press(page, 'VERIFY PHOTO');
  await expectAadhaarOf(page, 'Anju Devi');

  const [{ body }] = await backend.log('NON_AADHAAR_FACE_MATCH');
  expect(body).toMatchObject({ frs_exists: 1, vector_image: expect.stringMatching(/^\[/), vector_image_path: expect.any(String) });
});

test('a woman without a stored face adds hers after a failed match', async ({ page }) => {
  await showToCamera(page, 'man');
  await openProfile(page, 'Pregnant Women', 'Basanti Devi');
  await enterAadhaar(page);
  await endEkyc(page, 'Allow');
  await press(page, 'PROCEED TO FACE CAPTURE');
  await button(page, 'VERIFY PHOTO').click(CAPTURED);
  await see(page, 'The individuals in the photo appear to be different.');

  await showToCamera(page, 'woman');
  await press(page, 'Try Again');
  await button(page, 'VERIFY PHOTO').click(CAPTURED);
  await expectAadhaarOf(page, 'Basanti Devi');
});
