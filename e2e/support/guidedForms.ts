import { expect, type Page } from '@playwright/test';
import type { Backend } from './backend';
import { answer, choose, type } from './forms';
import { press } from './screen';

// Filling in and confirming a guided form.

export async function chooseCategoryAndResidence(page: Page) {
  await choose(page, 'Category', 'SC');
  await choose(page, 'Residence Type', 'Permanent');
}

export async function verify(page: Page, code: string) {
  for (const [place, digit] of [...code].entries()) {
    const box = page.getByRole('textbox', { name: `${place + 1}`, exact: true });
    await box.clear();
    await box.fill(digit);
  }
  await press(page, 'VERIFY');
}

export async function confirm(page: Page, backend: Backend) {
  await expect(page.getByRole('textbox', { name: '1', exact: true })).toBeEditable();
  await verify(page, await backend.otp());
  await expect(page.getByText('OTP verified')).toBeVisible();
  await page.clock.fastForward(3000);
}

/** What the back end was sent, once the success page shows. */
export async function registered(page: Page, backend: Backend, key = 'CREATE_BENEFICIARY') {
  await expect(page.getByTestId('route:BeneficiaryRegistrationSuccess')).toBeVisible();
  await expect.poll(() => backend.log(key)).toMatchObject([{ status: 200 }]);
  return (await backend.log(key))[0].body;
}

export const addPlaces = (page: Page) => page.getByRole('button', { name: 'Add Child Details' });

export async function addChild(page: Page, name: string) {
  await addPlaces(page).first().click();
  await type(page, 'Name of Child', name);
  await page.getByRole('radio', { name: 'Male', exact: true }).last().click();
  await type(page, 'Birth Weight (kg)', '2.6');
  await type(page, 'Birth Height (cm)', '48');
  await answer(page, 'Divyangjan', 'No');
  await press(page, 'SAVE');
  await expect(page.getByRole('group', { name })).toBeVisible();
}
