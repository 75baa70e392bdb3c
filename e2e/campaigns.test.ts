import type { Page } from '@playwright/test';
import { expect, signIn, test, welcome, workerTabs } from './support';
import type { Backend } from './support/backend';
import { choose, pickDay, type } from './support/forms';
import { button, press } from './support/screen';
import { holdBack } from './support/slowLine';

const hub = (page: Page) => page.getByRole('heading', { name: '50 Years Of Anganwadi' });

async function openHub(page: Page, backend: Backend) {
  await backend.open('FiftyYearsOfAnganwadi');
  await expect(hub(page)).toBeVisible();
}

async function browse(page: Page) {
  const choosing = page.waitForEvent('filechooser');
  await press(page, 'Browse');
  await (await choosing).setFiles('docs/app.png');
  await expect(page.getByRole('img', { name: 'Photo' })).toBeVisible();
}

async function fillYoga(page: Page, backend: Backend) {
  await page.goto('/');
  await signIn(page, '9000000001');
  await expect(workerTabs(page)).toBeVisible();
  await openHub(page, backend);
  await button(page, /Yoga/).click();
  await choose(page, 'Activity Category', 'Yoga');
  await page.getByRole('combobox', { name: 'Focus of Activity' }).click();
  await page.getByRole('checkbox', { name: 'Pregnant Women' }).click();
  await press(page, 'Done');
  await expect(button(page, 'SUBMIT')).toBeDisabled();
  await browse(page);
}

/** Sends the form and lets the success stand its time. */
async function send(page: Page, label: string) {
  await press(page, label);
  await expect(page.getByText('Success', { exact: true })).toBeVisible();
  await page.clock.fastForward(5000);
  await expect(hub(page)).toBeVisible();
}

test('yoga outlives a refused upload and a refused save, is stored once and changed without a second upload', async ({ page, backend }) => {
  await fillYoga(page, backend);
  await backend.rules(
    { key: 'GET_PRESIGNED_URL', message: 'No room.' },
    { key: 'YOGA_SPORTS__SAVE', message: 'Not now.' },
    { key: 'YOGA_SPORTS__SAVE', loseAnswer: true },
  );
  for (const refusal of ['No room.', 'Not now.']) {
    await press(page, 'SUBMIT');
    await expect(page.getByText(refusal)).toBeVisible();
  }
  await send(page, 'SUBMIT');
  expect(
    (await backend.log('YOGA_SPORTS__SAVE')).map(({ status }) => status),
    'its answer is lost',
  ).toEqual([422, 0]);
  await press(page, 'Back');
  await expect(workerTabs(page)).toBeVisible();

  const uploads = (await backend.log('GET_PRESIGNED_URL')).length;
  await openHub(page, backend);
  await button(page, /Yoga/).click();
  await expect(page.getByText('Updated By: AWW')).toBeVisible();
  await expect(page.getByRole('img', { name: 'Photo' })).toBeVisible();
  await expect(button(page, 'UPDATE')).toBeDisabled();
  await choose(page, 'Activity Category', 'Sports');
  await send(page, 'UPDATE');
  const { photo_path } = (await backend.log('YOGA_SPORTS__SAVE'))[1].body;
  expect(await backend.log('YOGA_SPORTS__UPDATE')).toMatchObject([{ body: { activity_category: 'Sports', photo_path } }]);
  expect(await backend.log('GET_PRESIGNED_URL')).toHaveLength(uploads);
  await press(page, 'Back');
  await expect(workerTabs(page)).toBeVisible();
});

test('a logout waits for a record whose photo is still on its way', async ({ page, backend }) => {
  await fillYoga(page, backend);
  const arrive = await holdBack(page, '**/storage/**');
  const uploading = page.waitForRequest('**/storage/**');
  await press(page, 'SUBMIT');
  await uploading;
  await press(page, 'Back');
  await press(page, 'Back');
  await page.getByRole('tab', { name: 'More' }).click();
  const logOut = async () => {
    await page.getByText('Logout').click();
    await page.getByRole('alertdialog').getByRole('button', { name: 'Ok' }).click();
  };
  await logOut();
  const waits = page.getByText('Please wait until it’s complete.');
  await expect(waits).toBeVisible();
  arrive();
  await expect(waits).toHaveCount(0);
  await expect.poll(() => backend.log('YOGA_SPORTS__SAVE')).toMatchObject([{ status: 200, user: '9000000001' }]);
  await logOut();
  await expect(welcome(page)).toBeVisible();
});

test("a centre's first club gets today's meeting, which is read and corrected", async ({ page, backend }) => {
  await page.goto('/');
  await signIn(page, '9000000002');
  await expect(button(page, 'Open')).toBeVisible();
  // Without its record the detail gives way to the list.
  await backend.open('RegisterMaaSakhiClubScreen');
  await expect(page.getByText('No Maa Sakhi Club Added')).toBeVisible();

  await press(page, 'Add Maa Sakhi Club');
  await expect(page.getByLabel('Name of Maa Sakhi Club')).toHaveValue(/^Maa Sakhi Club 1 - \w/);
  for (const [label, text] of [
    ['Maa Sakhi Club Convenor Name', 'Kamla Devi'],
    ['Age', '38'],
    ['Contact Number', '9415027361'],
    ['Linked ASHA', 'Rekha Verma'],
    ['ASHA mobile number', '9838140572'],
    ['Linked PRI Representative', 'Ram Prasad'],
    ['Number of Founding Members', ''],
  ]) {
    await type(page, label, text);
  }
  await expect(page.getByText('Founding members should not be 0')).toBeVisible();
  await expect(button(page, 'SUBMIT')).toBeDisabled();
  await press(page, 'Number of Founding Members +');
  await backend.rules(
    { key: 'SAKHI_CLUB_SAVE', loseAnswer: true },
    { key: 'GET_CLUB_LISTING', noAnswer: true },
    { key: 'SAKHI_ACTIVITY_SAVE', loseAnswer: true },
  );
  await press(page, 'SUBMIT');
  await expect(page.getByText('Network is not reachable.')).toBeVisible();
  // It has arrived all the same: corrected, it must not become a second club.
  await type(page, 'Age', '39');
  await send(page, 'SUBMIT');
  expect(await backend.log('SAKHI_CLUB_SAVE')).toMatchObject([
    { body: { club_number: null, founding_members: 1, convenor_age: 38, SHG_linked: '0', created_by: '5002' } },
  ]);
  expect(await backend.log('SAKHI_CLUB_UPDATE')).toMatchObject([{ status: 200, body: { club_id: 1, convenor_age: 39 } }]);

  await button(page, /^Maa Sakhi Club/).click();
  await button(page, /Add Meeting/).click();
  await pickDay(page, 'Date of Meeting');
  await page.getByRole('textbox', { name: 'Elderly Women' }).fill('7');
  await press(page, 'NEXT');
  for (const [label, option] of [
    ['Nutrition Demos', 'Millet Recipes'],
    ['Counselling Sessions', 'Breastfeeding'],
    ['SHG Activities', 'Nutrition Literacy and Food Processing'],
    ['Establishment of Velora Vatika', 'Already Established'],
    ['Convergence Meetings', 'PRIs'],
  ]) {
    await page.getByRole('combobox', { name: label }).click();
    await page.getByText(option, { exact: true }).click();
  }
  await browse(page);
  await page.getByLabel('Key Takeaway').fill('Eat millet!');
  await expect(page.getByText('Only letters, numbers, spaces, and , . / ? are allowed')).toBeVisible();
  await page.getByRole('radio', { name: 'No' }).click();
  await send(page, 'SUBMIT');

  await button(page, /^Maa Sakhi Club/).click();
  await button(page, /Meeting 1/).click();
  await press(page, 'Key Takeaway');
  await expect(page.getByText('Eat millet', { exact: true })).toBeVisible();
  await button(page, 'Close').last().click();
  await press(page, 'View Group Photo');
  await expect(page.getByRole('img', { name: 'Photo' })).toBeVisible();
  await button(page, 'Close').last().click();

  await press(page, 'Edit');
  await press(page, 'NEXT');
  await expect(button(page, 'UPDATE')).toBeDisabled();
  await page.getByRole('tab', { name: 'Participation' }).click();
  await press(page, 'Elderly Women +');
  await press(page, 'NEXT');
  await send(page, 'UPDATE');
  expect(await backend.log('SAKHI_ACTIVITY_UPDATE')).toMatchObject([
    { status: 200, body: { club_number: 1, elderly_women: 8, convergence_meetings: ['PRIs'] } },
  ]);
  expect(await backend.log('GET_PRESIGNED_URL')).toMatchObject([{ body: { club_number: 1 } }]);
});
