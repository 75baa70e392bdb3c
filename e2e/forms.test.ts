import type { Page } from '@playwright/test';
import { expect, signIn, test, workerTabs } from './support';
import { openInsides } from './support/insides';

async function start(page: Page) {
  await openInsides(page);
  await page.goto('/');
  await signIn(page, '9000000001');
  await expect(workerTabs(page)).toBeVisible();
}

/** Opens a route with somebody's record, as her profile's "Update" does. */
async function openWith(page: Page, route: string, type: string, name: string) {
  await page.waitForFunction(listed => (window as any).app('listOf')(listed), type);
  await page.evaluate(
    ([screen, listed, called]) => {
      const { app } = window as any;
      const beneficiary = app('listOf')(listed).find((record: { name: string }) => record.name === called);
      app('appNavigation').navigate(screen, { beneficiary });
    },
    [route, type, name],
  );
}

const type = (page: Page, label: string, text: string) => page.getByLabel(label, { exact: true }).fill(text);
const answer = (page: Page, question: string, option: string) =>
  page.getByRole('radiogroup', { name: question }).getByRole('radio', { name: option }).click();
const submit = (page: Page) => page.getByRole('button', { name: 'SUBMIT' }).click();

/** Takes the latest day that the calendar offers. */
async function pickDay(page: Page, label: string) {
  await page.getByRole('button', { name: label }).click();
  await page.getByRole('button', { name: 'OK', exact: true }).click();
}

/** Waits for the message box, and lets its time pass. */
async function read(page: Page, message: RegExp) {
  await expect(page.getByText(message)).toBeVisible();
  await page.clock.fastForward(4000);
  await expect(page.getByText(message)).toBeHidden();
}

test('a child registered offline on its mother’s Aadhaar reaches the back end once', async ({ page, backend, phone }) => {
  await start(page);
  await backend.open('Childrend_6m_3y');
  await type(page, 'Name of Child', 'Munna Kumar');
  await phone.goOffline();

  await type(page, 'Aadhaar Number of Child', '12345');
  await answer(page, 'Child does not have Aadhaar', 'Yes');
  await pickDay(page, 'Date of Birth(Child)');
  await answer(page, 'Gender(Child)', 'M');
  await type(page, 'Name of the Father/Guardian', 'Ram Kumar');
  await type(page, 'Name of the Mother', 'Sita Devi');
  await type(page, 'Mobile No(Father/Mother/Guardian)', '9876500001');
  await page.getByRole('combobox', { name: 'Category' }).click();
  await page.getByRole('option', { name: 'ST' }).click();
  await answer(page, 'Resident Type', 'Permanent');
  await answer(page, 'Divyangjan', 'No');
  await submit(page);
  await expect(page.getByText('Mother Aadhaar Number field is required')).toBeVisible();

  await type(page, 'Aadhaar Number of Mother', '100000009999');
  await pickDay(page, 'Date of Birth(Mother)');
  await page.getByRole('button', { name: 'SUBMIT' }).dblclick();
  await expect(page.getByText('Success!')).toBeVisible();

  await phone.goOnline();
  await page.getByRole('button', { name: 'ADD ANOTHER BENEFICIARY' }).click();
  await expect.poll(() => backend.log('CREATE_BENEFICIARY')).toMatchObject([
    { status: 200, body: { name: 'Munna Kumar', dob: '2026-01-15', aadhar: '100000009999', aadhar_number: '', aadhar_flag: 'M' } },
  ]);
  await expect(page.getByRole('heading', { name: 'Select Beneficiary Type' })).toBeVisible();
});

test('a mother’s correction is refused, keeps its entries and then goes through', async ({ page, backend }) => {
  await start(page);
  await openWith(page, 'LactatingWoman', 'lactating_mother', 'Kiran Devi');
  await expect(page.getByRole('button', { name: 'SUBMIT' })).toBeDisabled();
  await expect(page.getByRole('button', { name: 'Delivery Date' })).toBeDisabled();

  await type(page, 'Name of Lactating Mother', 'Kiran Kumari');
  // Rekha Devi's number.
  const taken = await page.evaluate(() => (window as any).app('listOf')('lactating_mother')[0].aadhar_number);
  await type(page, 'Aadhaar Number', taken);
  await submit(page);
  await expect(page.getByText('A beneficiary with this Aadhaar number is already registered.')).toBeVisible();

  await type(page, 'Aadhaar Number', '100000009999');
  await submit(page);
  await read(page, /Record Updation in progress/);
  await expect(page.getByLabel('Name of Lactating Mother')).toBeHidden();
  expect((await backend.log('BENEFICIARY')).at(-1)).toMatchObject({ status: 200, body: { name: 'Kiran Kumari' } });
  await expect
    .poll(() => page.evaluate(() => (window as any).app('recordOf')('lactating_mother', 70014).name))
    .toBe('Kiran Kumari');
});

test('a pregnant woman’s three sections are saved, and are ticked at the next opening', async ({ page, backend }) => {
  await start(page);
  await workerTabs(page).click();
  await page.getByRole('button', { name: /^Pregnant Women/ }).click();
  const open = async () => {
    await page.getByRole('button', { name: 'Menu' }).first().click();
    await page.getByRole('button', { name: 'Add Growth and Nutritional Details' }).click();
  };
  await open();
  await page.getByRole('button', { name: 'Health Tracking' }).click();
  await type(page, 'Height (cm)', '152');
  await type(page, 'Weight (kgs)', '51.256');
  await submit(page);
  await read(page, /Record Creation in progress/);
  await page.getByRole('checkbox', { name: 'Iron' }).click();
  await submit(page);
  await read(page, /Record Creation in progress/);
  await page.getByRole('checkbox', { name: 'Ayush' }).click();
  await submit(page);
  await read(page, /Record Updation in progress/);
  await expect(page.getByRole('button', { name: 'Health Tracking' })).toBeHidden();
  expect((await backend.log('SAVE_BENEFICIARY')).map(({ body }) => body)).toMatchObject([
    { id: '', height: '152', height_unit: 'cm', weight: '51.25', date: '2026-07-15' },
    { id: 1, iron: 1, calcium: 0, hb_test_date: '2026-07-15' },
    { id: 1, health_service_ayush: 1 },
  ]);

  await open();
  await expect(page.getByRole('img', { name: /Completed$/ })).toHaveCount(3);
  await page.getByRole('button', { name: 'Health Tracking' }).click();
  await type(page, 'Weight (kgs)', '50');
  await submit(page);
  await expect(page.getByText('Cannot be less than 51.25 kg')).toBeVisible();
});
