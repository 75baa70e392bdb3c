/*
 * Walks the whole guided registration from the home screen: numbers, code to the mobile, eKYC,
 * captured photo, face match, form and, at the end, the lists. The shared helpers take the regular
 * steps, while the tests disturb them with wrong codes, incoming messages, the back button, failed
 * requests or a stranger's face. The person before the camera is set beforehand and stays until
 * changed, as does the slowness of the phone. The last test uses the same road to add a nominee to
 * a woman who is already registered.
 */
import type { Page } from '@playwright/test';
import { CAPTURED, expect, showToCamera, signIn, test, workerTabs } from './support';
import { answer, choose, dayField, pickDay, type } from './support/forms';
import { addChild, addPlaces, chooseCategoryAndResidence, confirm, registered, verify } from './support/guidedForms';
import {
  endEkyc,
  enterNumbers,
  KUSUM,
  matchAndOpenForm,
  MOBILE,
  NIRMALA,
  passEkycAndCapture,
  pressAndWait,
  proveMobile,
  startRegistration,
} from './support/guidedRoad';
import { button, declineMessage, heading, openList, openMenuOf, openRow, press, pressAtOnce, see } from './support/screen';
import { slowPhone } from './support/slowPhone';

/** A pregnant woman of the centre. */
const MANJU = '100000705156';

async function signInAtHome(page: Page) {
  await page.goto('/');
  await signIn(page, '9000000001');
  await expect(workerTabs(page)).toBeVisible();
}

/** The stranger before the camera is refused; the right person takes her place and passes. */
async function matchAtSecondTry(page: Page) {
  // For a moment a new picture lies over the old one.
  const captured = page.getByRole('img', { name: 'Captured PHOTO' }).last();
  // Expects that someone other than the holder of the Aadhaar number has already been captured.
  // Both callers put the man before the camera for that.
  await pressAndWait(page, 'VERIFY PHOTO');
  await see(page, 'The individuals in the photo appear to be different.');
  // The stranger's picture is remembered, so that the check below can tell when a new one has
  // replaced it. Verifying sooner could send the old picture again.
  const stranger = await captured.getAttribute('src');
  await showToCamera(page, 'woman');
  await pressAndWait(page, 'Try Again');
  await expect(captured).not.toHaveAttribute('src', stranger!, CAPTURED);
  await pressAndWait(page, 'VERIFY PHOTO');
  await see(page, 'Face Verification Successful');
}

test('a pregnant woman with a first ANC is saved only by the right code, comes into her list, and her number is not taken twice', async ({
  page,
  backend,
}) => {
  await signInAtHome(page);
  await showToCamera(page, 'woman');
  await startRegistration(page, 'Pregnant Women');
  await enterNumbers(page, NIRMALA);
  await press(page, 'REQUEST OTP');
  await verify(page, '0000');
  await see(page, 'Incorrect OTP');
  await verify(page, await backend.otp());
  await see(page, 'XXXX-XXXX-0018');

  // A message covers the registration. Her numbers are checked anew at the return, and no answer is no refusal.
  await backend.push({ data: { screen: 'BeneficiaryList', screenName: 'PregnantWomen' }, opened: true });
  // Starting anew would discard the registration in progress, so the app asks first. Cancel keeps
  // the numbers, which the way back then relies on.
  await press(page, 'NEW REGISTRATION');
  await see(page, 'What you have entered and not yet submitted will be lost.');
  await press(page, 'Cancel');
  await backend.rules({ key: 'NEW_REGISTRATION_MOBILE_CHECK', httpStatus: 502 });
  await page.goBack();
  // The 200 belongs to the numbers as first entered and the 502 to the check at the return. The
  // registration stays open in spite of the second.
  await expect.poll(() => backend.log('NEW_REGISTRATION_MOBILE_CHECK')).toMatchObject([{ status: 200 }, { status: 502 }]);
  await see(page, 'XXXX-XXXX-0018');
  await passEkycAndCapture(page);
  await matchAndOpenForm(page);

  await expect(page.getByText('XXXXXXXX0018')).toBeVisible();
  await expect(button(page, 'SUBMIT')).toBeDisabled();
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
  await verify(page, await backend.otp());
  await see(page, 'OTP verified');
  // A message opens another screen just now. She isn't pulled off it, and reads at her return what has become of the form.
  await backend.open('Events');
  await expect(heading(page, 'Events')).toBeVisible();
  // Three seconds are enough to show whether the verified form still leads on by itself while
  // another screen is open.
  await page.clock.fastForward(3000);
  // Until the phone has stored her, the back button rests.
  await see(page, /^Nirmala Kumari: /);
  await page.goBack();
  await see(page, 'Registered successfully');

  // The phone's back button leads home, not into the form.
  await page.goBack();
  await workerTabs(page).click();
  const body = { name: 'Nirmala Kumari', lmp: '2026-06-15', weight: '51.5', miscarried_before: null };
  // The phone can report the registration before the upload is through, so the log is polled. It
  // must hold exactly one entry, also after the interruption and the way back.
  await expect.poll(() => backend.log('CREATE_BENEFICIARY')).toMatchObject([{ status: 200, body }]);
  expect(await backend.log('REGISTRATION_SEND_OTP_TO_WORKER')).toHaveLength(1);
  await page.getByRole('button', { name: 'Pregnant Women: ' }).click();
  await openRow(page, 'Nirmala Kumari');

  await page.goBack();
  await press(page, 'NEW REGISTRATION');
  await press(page, 'PROCEED');
  // The same numbers again, now that she is registered. The Aadhaar number alone is named as the
  // fault; nothing is said about the mobile number, though it is known too.
  await enterNumbers(page, NIRMALA);
  await see(page, 'The Aadhaar number provided is already linked to maximum existing beneficiaries.');
  await expect(page.getByText('The mobile number provided')).toHaveCount(0);
  await press(page, 'OK');
  await expect(page.getByRole('button', { name: 'Pregnant Women: 10' })).toBeVisible();
  // The refusal ends the attempt: after OK the eKYC instructions are not open, not even beneath
  // another screen.
  await expect(page.getByTestId('route:EkycFrsImpInstruction')).toHaveCount(0);
});

test("a newborn on an unregistered mother's Aadhaar ends in her form, past a failed eKYC and a stranger's face", async ({
  page,
  backend,
}) => {
  await signInAtHome(page);
  await showToCamera(page, 'man');
  await startRegistration(page, 'Children 0 months - 6 months');
  // For a newborn the mother's identity is already chosen, so the test goes on without touching
  // it.
  await expect(page.getByRole('radio', { name: "Mother's Proof of Identity" })).toBeChecked();
  await press(page, 'PROCEED');
  await enterNumbers(page, NIRMALA);
  await proveMobile(page, backend);
  // Because she isn't registered, this road leads to the form for a mother and not to one for the
  // child.
  await see(page, 'Mother profile does not exist.');

  await endEkyc(page, 'AGE OUT OF RANGE');
  await see(page, 'Invalid age or gender');
  await press(page, 'OKAY');
  await passEkycAndCapture(page);
  await matchAtSecondTry(page);
  await press(page, 'CONTINUE REGISTRATION');
  await expect(page.getByTestId('route:LactatingWomanNew')).toBeVisible();
  // The failed eKYC needed a second address, again for the mother, but not a second transaction:
  // the first one serves both tries.
  expect((await backend.log('GET_EKYC_URL')).map(({ body }) => body.parent_relation)).toEqual(['MOTHER', 'MOTHER']);
  expect(await backend.log('GET_TRANSACTION_Id')).toHaveLength(1);
});

test('back from the face match and on with another number, the second woman and her twins reach their lists', async ({ page, backend }) => {
  // Triples the time limit, as most of the road is walked twice.
  test.slow();
  await signInAtHome(page);
  await showToCamera(page, 'woman');
  await startRegistration(page, 'Lactating Mothers');
  const twins = page.getByRole('radio', { name: 'Twins' });
  await expect(twins).toBeVisible();
  // The choice and PROCEED are pressed in quick succession. The check after the way back shows
  // that Twins was kept and not the single birth.
  await pressAtOnce(twins, button(page, 'PROCEED'));
  await enterNumbers(page, NIRMALA);
  await proveMobile(page, backend);
  await passEkycAndCapture(page);

  // Each text belongs to the screen one step further back, ending with the choice of the kind of
  // birth. Seeing it before the next goBack keeps the steps from running into one another.
  for (const earlier of ['Face Capturing Guide', 'Beneficiary is eligible for registration', 'Aadhaar & Mobile', 'Single Birth']) {
    await page.goBack();
    await see(page, earlier);
  }
  await expect(page.getByRole('radio', { name: 'Twins' })).toBeChecked();
  await press(page, 'PROCEED');

  // Entering the field hides its fault, but doesn't let the number pass.
  await page.getByLabel('Mobile Number').fill(MOBILE);
  // Twelve digits long and still refused, so the length alone doesn't make a number valid. The
  // mobile number is filled in correctly, which leaves this field as the one at fault.
  await page.getByLabel('Aadhaar Number').fill('100005000019');
  await page.getByLabel('Mobile Number').click();
  await page.getByLabel('Aadhaar Number').click();
  await press(page, 'PROCEED');
  await see(page, 'Please enter a valid 12-digit Aadhaar number');

  await enterNumbers(page, KUSUM);
  await proveMobile(page, backend);
  await passEkycAndCapture(page);
  await matchAndOpenForm(page);
  await expect(page.getByTestId('route:LactatingWomanNew')).toContainText('Kusum Kumari');
  // Another number needs another transaction: one was made for the first woman and one for the
  // second, whose name the form must bear.
  expect(await backend.log('GET_TRANSACTION_Id')).toHaveLength(2);

  // Her twins follow her delivery date.
  await addPlaces(page).first().click();
  // The children take their date of birth from the mother, so her delivery date has to come before
  // them.
  await see(page, 'Enter delivery date to add child');
  await chooseCategoryAndResidence(page);
  await pickDay(page, 'Delivery Date');
  await choose(page, 'Place of Delivery', 'Home');
  await press(page, 'SUBMIT');
  await expect(page.getByText('Children details field is required')).toBeVisible();

  await addChild(page, 'Lav Kumar');
  await pickDay(page, 'Delivery Date', '10');
  await choose(page, 'Category', 'ST');
  await expect(page.getByRole('group', { name: 'Lav Kumar' })).toContainText('10/07/2026');
  await addChild(page, 'Mistake');
  await expect(addPlaces(page)).toHaveCount(0);
  await page.getByRole('group', { name: 'Mistake' }).getByRole('button', { name: 'Delete' }).click();
  await press(page, 'YES');
  await addChild(page, 'Kus');
  await page.getByRole('group', { name: 'Kus' }).getByRole('button', { name: 'Edit' }).click();
  await expect(button(page, 'SAVE')).toBeDisabled();
  await type(page, 'Name of Child', 'Kush Kumar');
  await press(page, 'SAVE');
  await press(page, 'SUBMIT');
  // Set just before the code is confirmed, so that the storing takes a minute and leaves time to
  // press back in the middle of it.
  await slowPhone(page, 60_000);
  await confirm(page, backend);
  // While the phone stores her, no way leads back to where her form could be opened once more.
  await page.waitForTimeout(500);
  await page.goBack();
  await expect(page.getByTestId('route:LactatingWomanNew')).toBeVisible();
  // Later work is no longer slowed, but the storing that has begun still waits out its delay.
  // Moving the page's clock on by the same 60 seconds ends it.
  await slowPhone(page, 0);
  await page.clock.fastForward(60_000);

  const born = { dob: '2026-07-10', category: 'ST', resident_type: 'Permanent' };
  expect((await registered(page, backend)).children_details).toMatchObject([
    { name: 'Lav Kumar', ...born },
    { name: 'Kush Kumar', ...born },
  ]);
  const find = async (name: string) => {
    await openRow(page, name);
    await press(page, 'Back');
  };
  await press(page, 'DONE');
  await openList(page, 'Lactating Mothers');
  await find('Kusum Kumari');
  await press(page, 'Back');
  await page.getByRole('button', { name: /^Children \(0 - 6/ }).click();
  for (const name of ['Lav Kumar', 'Kush Kumar']) await find(name);
});

test("a phone with little memory films a child's registered mother, and the child needs a photo that the server has saved", async ({
  page,
  backend,
}) => {
  test.slow();
  // Has to be installed before the page is loaded, so that the app finds one gigabyte of memory
  // when it looks. Such a phone is offered RECORD VIDEO, and the back end makes the picture from
  // the film.
  await page.addInitScript(`Object.defineProperty(navigator, 'deviceMemory', { value: 1 })`);
  await signInAtHome(page);
  await showToCamera(page, 'woman');
  await startRegistration(page, 'Children 3 years - 6 years');
  await press(page, 'PROCEED');
  await enterNumbers(page, MANJU);
  await proveMobile(page, backend);
  // Unlike the newborn's mother above, she is known, so the road ends in the child's own form with
  // her name in it.
  await see(page, 'Mother profile already exists.');
  await see(page, 'Manju Devi');
  await passEkycAndCapture(page, { by: 'RECORD VIDEO' });
  await matchAndOpenForm(page);
  await expect(page.getByTestId('route:Childrend_3y_6y_New')).toContainText('Manju Devi');

  // Only a message opens this screen.
  await backend.open('VerifyBeneChild3To6YearPhoto');
  // The screen opens without a new picture, and until one has been captured there is nothing to
  // save.
  await expect(button(page, 'SAVE')).toBeDisabled();
  await pressAndWait(page, 'CAPTURE AGAIN');
  await button(page, 'SAVE').click(CAPTURED);
  await expect(page.getByTestId('route:VerifyBeneChild3To6YearPhoto')).toHaveCount(0);
  // The photo must be saved under the transaction in which the mother's video was converted. The
  // beneficiary_id is empty because the child isn't registered yet.
  const [conversion] = await backend.log('CONVERT_FRS_VIDEO_TO_IMAGE');
  expect(await backend.log('CHILD_PHOTO_SAVE')).toMatchObject([
    { status: 200, body: { transaction_id: conversion.body.transaction_id, beneficiary_id: '' } },
  ]);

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
  await expect(page.getByText("Child's Photo field is required")).toBeVisible();

  await backend.rules();
  await press(page, 'Capture Photo');
  await button(page, 'SAVE').click(CAPTURED);
  await expect(button(page, 'Delete')).toBeVisible();
  await press(page, 'SUBMIT');
  await confirm(page, backend);

  // Nobody typed the mother's name; it comes from her record, found by her Aadhaar number.
  expect(await registered(page, backend)).toMatchObject({ "Child's Photo": 'Y', mother_name: 'Manju Devi', going_to_school: 0 });
});

test("a nominee is added from the row's menu, past a failed match and a refused save, and shows on the profile", async ({
  page,
  backend,
}) => {
  await signInAtHome(page);
  await showToCamera(page, 'man');
  await workerTabs(page).click();
  await page.getByRole('button', { name: /^Pregnant Women/ }).click();
  await openMenuOf(page, 'Sarita');
  // The answer about the transaction is held back by 700 milliseconds and the phone is slowed as
  // well, so the first steps have to cope with data that is still on its way. The phone is set
  // back to normal once the mobile number is proved.
  await backend.rules({ key: 'NOMINEE_GET_TRANSACTION_Id', delayMs: 700 });
  await slowPhone(page, 1500);
  await press(page, 'Add Nominee for THR');
  await pressAndWait(page, 'PROCEED');
  await proveMobile(page, backend);
  await slowPhone(page, 0);
  await see(page, 'Nominee Consent');
  await press(page, 'ACCEPT');

  // This number already belongs to a nominee, which shows only after PROCEED.
  await page.getByLabel('Aadhaar Number').fill('100006004821');
  await choose(page, 'Relationship with beneficiary', 'Sister');
  await press(page, 'PROCEED');
  await see(page, 'Nominee Aadhaar already used');
  await page.goBack();
  // The number alone is entered again; the relationship chosen before the refusal is still there
  // after going back.
  await page.getByLabel('Aadhaar Number').fill(NIRMALA);
  await press(page, 'PROCEED');
  await see(page, 'XXXXXXXX0018');
  // Consent was given on a page of its own before the number was entered, so it isn't asked for on
  // the way.
  await passEkycAndCapture(page, { asksConsent: false });
  await matchAtSecondTry(page);
  await declineMessage(page, backend);

  await backend.rules({ key: 'NOMINEE_SAVE_DETAIL', status_code: 500, message: 'The service is resting.' });
  await press(page, 'Done');
  await see(page, 'The service is resting.');
  // Nothing is saved, and the page beneath doesn't say otherwise.
  await page.goBack();
  await see(page, 'Compare the captured photo');
  // After the refused save the match is made once more before Done is pressed again. This time the
  // save goes through, and no nominee page may be left open.
  await pressAndWait(page, 'VERIFY PHOTO');
  await pressAndWait(page, 'Done');
  await expect(page.getByTestId(/^route:Nominee/)).toHaveCount(0);

  await openRow(page, 'Sarita Devi');
  await see(page, 'Nirmala Kumari');
  await see(page, 'XXXX-XXXX-0018');
});
