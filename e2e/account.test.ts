import { expect, passIntroduction, signIn, test, welcome, workerTabs } from './support';

test.beforeEach(({ page }) => page.goto('/'));

test('who has two roles works in the one that was chosen, and in the other after the next sign-in', async ({ page }) => {
  const proceed = page.getByRole('button', { name: 'Proceed' });
  await signIn(page, '9000000003');
  await expect(page.getByRole('radio')).toHaveText([/Primary charge/, /Mukhya Sevika.*Additional charge/]);
  await expect(proceed).toBeDisabled();

  await page.getByRole('radio', { name: 'Anganwadi Worker' }).click();
  await proceed.click();
  await expect(workerTabs(page)).toBeVisible();
  await page.getByRole('tab', { name: 'More' }).click();
  await page.getByText('Logout').click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Ok' }).click();
  await expect(welcome(page)).toBeVisible();

  await signIn(page, '9000000003');
  await page.getByRole('radio', { name: 'Mukhya Sevika' }).click();
  await proceed.click();
  await expect(page.getByRole('heading', { name: 'SupportiveSupervisionRouter' })).toBeVisible();
  await expect(workerTabs(page)).toBeHidden();
});

test('a role choice that gets no answer can be tried again', async ({ page, backend }) => {
  await backend.rules({ key: 'SS_SECRETKEY_GENERATION_V3', noAnswer: true });
  await signIn(page, '9000000003');
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByRole('radio')).toHaveCount(2);
});
