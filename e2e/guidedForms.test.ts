/*
 * Tests the last form of the guided registration on its own, without walking through the number,
 * identity and photo steps that come before it. The opening helper reports the outcome of those
 * steps to the back end, puts a prepared draft into the running app and goes straight to the form.
 * From there the tests fill in the fields, submit, enter the worker's code and compare the
 * registered body. They cover a pregnant woman, a mother of twins with and without Aadhaar, and a
 * child who needs a photo.
 */
import type { Page } from '@playwright/test';
import { CAPTURED, expect, showToCamera, signIn, test, workerTabs } from './support';
import type { Backend } from './support/backend';
import { DRAFTS } from './support/drafts';
import { answer, choose, dayField, pickDay, type } from './support/forms';
import { addChild, addPlaces, chooseCategoryAndResidence, confirm, registered, verify } from './support/guidedForms';
import { openInsides } from './support/insides';
import { button, openRow, press } from './support/screen';

/** Opens a form as the guided registration does at its end. */
async function openForm(page: Page, backend: Backend, route: string, draft: object) {
  // The back end has to know the result of the skipped steps before the form is submitted: a draft
  // with an Aadhaar number is reported as matched, one with non_aadhaar as proved.
  if ('aadhaar_number' in draft) await backend.control('matched-transaction', draft);
  if ('non_aadhaar' in draft) await backend.control('proved-transaction', draft);
  // Comes before the page is loaded, so that window.app is there for the evaluate call below.
  await openInsides(page);
  await page.goto('/');
  await signIn(page, '9000000001');
  await expect(workerTabs(page)).toBeVisible();
  // The function runs in the browser and can't see this scope, so the route and the draft are
  // handed over as arguments and must be serializable.
  await page.evaluate(
    async ([screen, fields]) => {
      const { app } = window as any;
      // The merge is awaited before navigating, because the form needs the draft when it opens.
      await app('registrationDraft').merge(fields);
      app('appNavigation').navigate(screen);
    },
    [route, draft] as const,
  );
}

test('a pregnant woman with a first ANC is saved only by the right code, and once', async ({ page, backend }) => {
  await openForm(page, backend, 'PregnantWomenNew', DRAFTS.pregnantWoman);
  await expect(page.getByText('XXXXXXXX9001')).toBeVisible();
  await expect(button(page, 'SUBMIT')).toBeDisabled();
  // Still closed at this point. It is picked further down, after the last menstrual period and the
  // question about the first pregnancy.
  await expect(dayField(page, 'Date of First ANC')).toBeDisabled();
  await chooseCategoryAndResidence(page);
  await pickDay(page, 'Last Menstrual Period');
  await answer(page, 'first pregnancy', 'Yes');
  await pickDay(page, 'Date of First ANC');
  await type(page, 'Height (cm)', '152');
  await press(page, 'SUBMIT');
  await expect(page.getByText('Weight field is required')).toBeVisible();

  await type(page, 'Weight (kg)', '51.5');
  await type(page, 'Hemoglobin (g/dL)', '11');
  await press(page, 'SUBMIT');
  await verify(page, '0000');
  await expect(page.getByText('Invalid OTP.')).toBeVisible();
  await confirm(page, backend);

  // In a first pregnancy an earlier miscarriage isn't asked about, so the field goes out as null.
  expect(await registered(page, backend)).toMatchObject({ name: 'Asha Kumari', lmp: '2026-06-15', weight: '51.5', miscarried_before: null });
  // The wrong code and the right one belong to the same request; a failed try doesn't send for
  // another.
  expect(await backend.log('REGISTRATION_SEND_OTP_TO_WORKER')).toHaveLength(1);
});

test('twins follow their mother’s delivery date, and all three reach their lists', async ({ page, backend }) => {
  await openForm(page, backend, 'LactatingWomanNew', DRAFTS.motherOfTwins);
  await chooseCategoryAndResidence(page);
  await pickDay(page, 'Delivery Date');
  await choose(page, 'Place of Delivery', 'Home');
  await press(page, 'SUBMIT');
  await expect(page.getByText('Children details field is required')).toBeVisible();

  await addChild(page, 'Lav Kumar');
  // The mother's delivery date and category are set after the first child was added. His own
  // details must follow them, so his card shows the 10th without being edited.
  await pickDay(page, 'Delivery Date', '10');
  await choose(page, 'Category', 'ST');
  await expect(page.getByRole('group', { name: 'Lav Kumar' })).toContainText('10/07/2026');
  await addChild(page, 'Mistake');
  // Twins have two places, and both are taken. Deleting one child has to free a place for the
  // next.
  await expect(addPlaces(page)).toHaveCount(0);
  await page.getByRole('group', { name: 'Mistake' }).getByRole('button', { name: 'Delete' }).click();
  await press(page, 'YES');
  await addChild(page, 'Kus');
  await page.getByRole('group', { name: 'Kus' }).getByRole('button', { name: 'Edit' }).click();
  await expect(button(page, 'SAVE')).toBeDisabled();
  await type(page, 'Name of Child', 'Kush Kumar');
  await press(page, 'SAVE');
  await press(page, 'SUBMIT');
  await confirm(page, backend);

  // None of this was entered for the children: the mother's delivery date becomes their date of
  // birth, and her category and residence become theirs.
  const born = { dob: '2026-07-10', category: 'ST', resident_type: 'Permanent' };
  expect((await registered(page, backend)).children_details).toMatchObject([{ name: 'Lav Kumar', ...born }, { name: 'Kush Kumar', ...born }]);
  const find = async (name: string) => {
    await openRow(page, name);
    await press(page, 'Back');
  };
  await press(page, 'DONE');
  await workerTabs(page).click();
  await page.getByRole('button', { name: 'Lactating Mothers: ' }).click();
  await find('Bina Kumari');
  await press(page, 'Back');
  await page.getByRole('button', { name: /^Children \(0 - 6/ }).click();
  // A mother's upload renews only her own list.
  await press(page, 'Refresh');
  for (const name of ['Lav Kumar', 'Kush Kumar']) await find(name);
});

test('a woman without Aadhaar is told of her namesake, and registered all the same', async ({ page, backend }) => {
  await openForm(page, backend, 'LactatingWomanNew', DRAFTS.motherOfTwinsWithoutAadhaar);
  await expect(page.getByText('The system will check for existing user')).toBeVisible();
  // A child can't be added before the mother's name is known, so this press only brings up the
  // message.
  await addPlaces(page).first().click();
  await expect(page.getByText('Mother name is required')).toBeVisible();

  // Small letters and a doubled space don't hide the namesake from the search.
  await type(page, 'Name', 'kiran  devi');
  await expect(page.getByText('1 existing beneficiary found with similar name')).toBeVisible();
  await page.getByRole('link', { name: 'View' }).click();
  await expect(page.getByText(/\d+ Years.*Husband/)).toBeVisible();
  await press(page, 'Close');

  await pickDay(page, 'Date of Birth');
  await chooseCategoryAndResidence(page);
  await type(page, 'Address', 'Ward 4');
  await type(page, 'Pincode', '226001');
  await pickDay(page, 'Delivery Date');
  await choose(page, 'Place of Delivery', 'Home');
  await addChild(page, 'Lav Kumar');
  await press(page, 'SUBMIT');
  await confirm(page, backend);

  // A woman without Aadhaar is saved through a request of its own. The twins were never chosen on
  // this form; they come from the draft. Her date of birth lies exactly sixteen years before the
  // tests' today.
  expect(await registered(page, backend, 'CREATE_BENEFICIARY_NON_ADHAAR')).toMatchObject({ dob: '2010-07-15', delivery_type: 'twins' });
});

test('a child of four needs a photo that the server has saved', async ({ page, backend }) => {
  await openForm(page, backend, 'Childrend_3y_6y_New', DRAFTS.childOfMother);
  await showToCamera(page, 'first');
  await type(page, 'Name of Child', 'Munna Kumar');
  await pickDay(page, 'Date of Birth');
  await answer(page, 'Gender', 'M');
  await chooseCategoryAndResidence(page);
  await answer(page, 'Divyangjan', 'No');

  await backend.rules({ key: 'CHILD_PHOTO_SAVE', status_code: 500, message: 'The photo could not be stored.' });
  await press(page, 'Capture Photo');
  await button(page, 'SAVE').click(CAPTURED);
  await expect(page.getByText('The photo could not be stored.')).toBeVisible();
  await press(page, 'SUBMIT');
  await confirm(page, backend);
  // A photo that failed to upload doesn't count as present: even after the right code the form is
  // turned back for it.
  await expect(page.getByText("Child's Photo field is required")).toBeVisible();

  await backend.rules();
  await press(page, 'Capture Photo');
  await button(page, 'SAVE').click(CAPTURED);
  await expect(button(page, 'Delete')).toBeVisible();
  await press(page, 'SUBMIT');
  await confirm(page, backend);

  // The photo is stored by its own request, and the form reports it with a mere Y. The question
  // about school wasn't answered and is sent as 0.
  expect(await registered(page, backend)).toMatchObject({ "Child's Photo": 'Y', mother_name: 'Durga Kumari', going_to_school: 0 });
});
