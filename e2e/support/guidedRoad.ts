import { expect, type Page } from '@playwright/test';
import type { Backend } from './backend';
import { CAPTURED, showToCamera } from './camera';
import { answer, pickDay } from './forms';
import { chooseCategoryAndResidence, verify } from './guidedForms';
import { button, onEkycPage, press } from './screen';

// The guided registration, from the worker's home to its form.

/** Numbers that nobody is registered on. The first is that of Nirmala Kumari, the second that of Kusum Kumari. */
export const [NIRMALA, KUSUM] = ['100005000018', '100005000025'];
export const MOBILE = '9123400001';

/** Presses a button that acts only after a pause. */
export async function pressAndWait(page: Page, name: string) {
  await press(page, name);
  await page.clock.fastForward(1000);
}

export async function startRegistration(page: Page, category: string) {
  await page.getByRole('button', { name: 'Register Beneficiary' }).click();
  await page.getByRole('dialog').getByRole('button', { name: category }).click();
  await press(page, 'PROCEED');
}

export async function enterNumbers(page: Page, aadhaar: string) {
  await page.getByLabel('Aadhaar Number').fill(aadhaar);
  await page.getByLabel('Mobile Number').fill(MOBILE);
  await press(page, 'PROCEED');
}

export async function proveMobile(page: Page, backend: Backend) {
  await press(page, 'REQUEST OTP');
  await expect(button(page, 'VERIFY')).toBeVisible();
  await verify(page, await backend.otp());
}

export async function endEkyc(page: Page, choice: string) {
  await pressAndWait(page, 'PROCEED TO EKYC');
  await onEkycPage(page, choice).click();
}

/** From the passed checks to the two photos side by side. */
export async function passEkycAndCapture(page: Page, { asksConsent = true, by = 'CAPTURE PHOTO' } = {}) {
  await endEkyc(page, 'Allow');
  await press(page, 'PROCEED TO FACE CAPTURE');
  await expect(page.getByRole('img', { name: 'eKYC PHOTO' })).toBeVisible();
  await pressAndWait(page, by);
  if (asksConsent) await pressAndWait(page, 'ACCEPT');
  await expect(page.getByRole('img', { name: 'Captured PHOTO' })).toBeVisible(CAPTURED);
  await page.clock.fastForward(5000);
}

export async function matchAndOpenForm(page: Page) {
  await pressAndWait(page, 'VERIFY PHOTO');
  await press(page, 'CONTINUE REGISTRATION');
}

/** The whole way of Nirmala Kumari, up to a form that can be submitted. `lmp` is a day as `pickDay` takes it. */
export async function enterPregnantWoman(page: Page, backend: Backend, lmp?: string) {
  await showToCamera(page, 'woman');
  await startRegistration(page, 'Pregnant Women');
  await enterNumbers(page, NIRMALA);
  await proveMobile(page, backend);
  await passEkycAndCapture(page);
  await matchAndOpenForm(page);
  await chooseCategoryAndResidence(page);
  await pickDay(page, 'Last Menstrual Period', lmp);
  await answer(page, 'first pregnancy', 'Yes');
}
