/*
 * Fills in the app's registration, correction and health forms as a worker would, and compares
 * what she sees with the request bodies that the back end has logged. The tests start signed in on
 * the home screen, and some set a rule for a coming request before they submit. A submitted record
 * is stored on the phone and may be sent later, so success on the screen and arrival in the log
 * are checked separately. The bodies show 15 July 2026 as today, which the expected dates depend
 * on.
 */
import type { Page } from '@playwright/test';
import { expect, signIn, test, workerTabs } from './support';
import { answer, choose, pickDay, type } from './support/forms';
import { button, openProfile, openRow, press, shown } from './support/screen';

test.beforeEach(async ({ page }) => {
  await page.goto('/');
  await signIn(page, '9000000001');
  await expect(workerTabs(page)).toBeVisible();
});

const submit = (page: Page) => press(page, 'SUBMIT');

/** Waits for the message box, and lets its time pass. */
async function read(page: Page, message: RegExp) {
  await expect(page.getByText(message)).toBeVisible();
  // The box closes on a timer, so the page's clock is moved on by four seconds. Waiting for it to
  // go matters where the same text follows: the pregnant woman's test reads "Record Creation in
  // progress" twice in a row, and the first box could pass for the second.
  await page.clock.fastForward(4000);
  await expect(page.getByText(message)).toBeHidden();
}

test('a child registered offline on its mother’s Aadhaar reaches the back end once', async ({ page, backend, phone }) => {
  await backend.open('Childrend_6m_3y');
  await type(page, 'Name of Child', 'Munna Kumar');
  // Another message to the same form takes nothing of it away.
  await backend.push({ data: { screen: 'Childrend_6m_3y', id: '7' }, opened: true });
  // The network stays away until goOnline, so the "Success!" in between can come only from storing
  // the record on the phone.
  await phone.goOffline();

  // These five digits must not reach the back end. Once the answer is that the child has no
  // Aadhaar, the record goes out with an empty aadhar_number, the mother's number in aadhar and
  // the flag M.
  await type(page, 'Aadhaar Number of Child', '12345');
  await answer(page, 'Child does not have Aadhaar', 'Yes');
  // No day is named, and the body below shows 2026-01-15 as the result: exactly six months before
  // the tests' today.
  await pickDay(page, 'Date of Birth(Child)');
  await answer(page, 'Gender(Child)', 'M');
  await type(page, 'Name of the Father/Guardian', 'Ram Kumar');
  await type(page, 'Name of the Mother', 'Sita Devi');
  await type(page, 'Mobile No(Father/Mother/Guardian)', '9876500001');
  await choose(page, 'Category', 'ST');
  await answer(page, 'Resident Type', 'Permanent');
  await answer(page, 'Divyangjan', 'No');
  await submit(page);
  await expect(page.getByText('Mother Aadhaar Number field is required')).toBeVisible();

  await type(page, 'Aadhaar Number of Mother', '100000009999');
  await pickDay(page, 'Date of Birth(Mother)');
  // Two quick presses must store one record. The log below is expected to hold a single entry, so
  // a second one would make the lengths differ.
  await button(page, 'SUBMIT').dblclick();
  await expect(page.getByText('Success!')).toBeVisible();

  await phone.goOnline();
  await button(page, 'ADD ANOTHER BENEFICIARY').click();
  await expect
    .poll(() => backend.log('CREATE_BENEFICIARY'))
    .toMatchObject([
      { status: 200, body: { name: 'Munna Kumar', dob: '2026-01-15', aadhar: '100000009999', aadhar_number: '', aadhar_flag: 'M' } },
    ]);
  await expect(page.getByRole('heading', { name: 'Select Beneficiary Type' })).toBeVisible();
});

test('a mother’s correction is refused, keeps its entries and then goes through', async ({ page, backend }) => {
  await workerTabs(page).click();
  // She is opened before the list knows whose details must be corrected.
  await backend.rules({ key: 'UNVERIFIED_AADHAR_LIST', times: 1, delayMs: 3000 });
  await openProfile(page, 'Lactating Mothers', 'Kiran Devi');
  await shown(page, /^Update$/).click();
  // Nothing has been changed yet, and an unchanged correction can't be submitted.
  await expect(button(page, 'SUBMIT')).toBeDisabled();
  await expect(page.getByRole('button', { name: 'Delivery Date' })).toBeDisabled();

  await type(page, 'Name of Lactating Mother', 'Kiran Kumari');
  await type(page, 'Aadhaar Number', '100000009999');
  // The refusal is limited to one request. The second submit passes without anything being typed
  // again, which shows that the form kept its entries. In the log the refused attempt is entry 0
  // and the accepted one entry 1.
  await backend.rules({ key: 'BENEFICIARY', times: 1, status_code: 409, message: 'The record is being changed elsewhere.' });
  await submit(page);
  await expect(page.getByText('The record is being changed elsewhere.')).toBeVisible();

  await submit(page);
  await read(page, /Record Updation in progress/);
  await expect(page.getByLabel('Name of Lactating Mother')).toBeHidden();
  expect((await backend.log('BENEFICIARY'))[1]).toMatchObject({ status: 200, body: { name: 'Kiran Kumari' } });
  await openRow(page, 'Kiran Kumari');
  await expect(shown(page, /9999$/)).toBeVisible();
  // The requested correction has been made, so her profile no longer offers Update.
  await expect(shown(page, /^Update$/)).toBeHidden();
});

test('a pregnant woman’s three sections are saved, and are ticked at the next opening', async ({ page, backend }) => {
  await workerTabs(page).click();
  await page.getByRole('button', { name: /^Pregnant Women/ }).click();
  const open = async () => {
    await page.getByRole('button', { name: 'Menu' }).first().click();
    await page.getByRole('button', { name: 'Add Growth and Nutritional Details' }).click();
  };
  await open();
  await expect.poll(() => backend.log('GET_BENEFICIARY')).toHaveLength(1);
  await page.getByRole('button', { name: 'Health Tracking' }).click();
  await type(page, 'Height (cm)', '152');
  // Digits beyond the second decimal are cut off, not rounded: 51.256 is sent as 51.25, where
  // rounding would give 51.26.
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
  // The three sections build up one record. The first save has an empty id because nothing exists
  // yet; the later ones carry the number the record has been given by then.
  expect((await backend.log('SAVE_BENEFICIARY')).map(({ body }) => body)).toMatchObject([
    { id: '', height: '152', height_unit: 'cm', weight: '51.25', date: '2026-07-15' },
    { id: expect.any(Number), iron: 1, calcium: 0, hb_test_date: '2026-07-15' },
    { id: expect.any(Number), health_service_ayush: 1 },
  ]);

  await open();
  await expect(page.getByRole('img', { name: /Completed$/ })).toHaveCount(3);
  await page.getByRole('button', { name: 'Health Tracking' }).click();
  // The new weight is held against the one saved before: 50 is below 51.25, so it is refused.
  await type(page, 'Weight (kgs)', '50');
  await submit(page);
  await expect(page.getByText('Cannot be less than 51.25 kg')).toBeVisible();
});

test('an orphan’s corrections wait as one for the sync screen’s Start, and then show in the list', async ({ page, backend }) => {
  await backend.push({ data: { screen: 'BeneficiaryList', screenName: 'Orphan' }, opened: true });
  // These are functions, so that each correction is made in its own opening of the form. The
  // second must join the first instead of replacing it: one entry is sent in the end, and the list
  // shows the new name although the last opening changed only the answer about the mother.
  const corrections = [() => type(page, 'Name of Child', 'Bablu Kumar'), () => answer(page, 'Has the mother expired?', 'No')];
  for (const correct of corrections) {
    // In the second round too the row still bears the old name, since the list takes over a
    // correction only after it has been sent.
    await openRow(page, 'Bablu Gautam');
    await press(page, 'Menu');
    await press(page, 'Update');
    await expect(button(page, 'SUBMIT')).toBeDisabled();
    await correct();
    await submit(page);
    await read(page, /Record Updation in progress/);
    await expect(button(page, 'ADD ORPHAN CHILD')).toBeVisible();
  }
  // Both corrections still rest on the phone here. They leave it with Start on the sync screen.
  expect(await backend.log('CREATE_BENEFICIARY')).toEqual([]);

  await press(page, 'Back');
  await page.getByRole('tab', { name: 'Daily Tracking' }).click();
  await press(page, 'Records to sync');
  await press(page, 'Start');
  await expect.poll(() => backend.log('CREATE_BENEFICIARY')).toMatchObject([{ status: 200, body: { has_mother_expired: '0' } }]);
  // With the answer No the date of the mother's death is left out altogether, not sent empty.
  expect((await backend.log('CREATE_BENEFICIARY'))[0].body).not.toHaveProperty('mother_decease_date');
  await backend.push({ data: { screen: 'BeneficiaryList', screenName: 'Orphan' }, opened: true });
  await expect(shown(page, 'Bablu Kumar')).toBeVisible();
});
