/*
 * Takes children through referral: from an appetite test or a direct request, by way of a health
 * centre or a medical assessment, to cure or continued food. Each test opens a child's profile,
 * makes choices and confirms them with shared step helpers, so the date comes before the
 * submission wherever one is needed. The back end's log then settles what was sent, how often and
 * in which order. Lost, late and refused answers are used to show that a repeat doesn't create a
 * second referral.
 */
import type { Page } from '@playwright/test';
import { expect, signIn, test, workerTabs } from './support';
import { dateStep, measure, submitStep, updateReferral } from './support/growth';
import { button, declineMessage, openProfile, press, pressBack, see, shown } from './support/screen';
import { holdBack } from './support/slowLine';

/**
 * Radios with the same name can be in the page without being seen, and Playwright refuses to click
 * when several match, so only visible ones count.
 */
const choose = (page: Page, name: string | RegExp) => page.getByRole('radio', { name }).filter({ visible: true }).click();

test.beforeEach(async ({ page }) => {
  await page.goto('/');
  await signIn(page, '9000000001');
  await workerTabs(page).click();
});

test('a SAM child with poor appetite is referred, admitted, referred onward, cured and measured', async ({ page, backend }) => {
  await openProfile(page, 'Children (3 - 6 years)', 'Jyoti Prajapati');
  await press(page, 'Appetite Test');
  await choose(page, 'Poor Appetite');
  await press(page, 'PROCEED');
  await expect(shown(page, 'Attention!')).toBeVisible();
  await press(page, 'REFER TO HEALTH CENTER');
  await page.getByRole('radio').filter({ visible: true }).first().click();
  // A health centre alone is not enough; the date is still missing, and dateStep supplies it.
  await expect(button(page, 'SUBMIT')).toBeDisabled();
  await dateStep(page);
  await submitStep(page);
  await expect(shown(page, /^Referred$/)).toBeVisible();

  await press(page, 'Back');
  await press(page, 'Back');
  await page.getByRole('tab', { name: 'More' }).click();
  await shown(page, 'Referral Register').click();
  await expect(button(page, 'View Profile')).toHaveCount(3);
  await expect(shown(page, 'Jyoti Prajapati')).toBeVisible();
  // The updates below all work on the child behind this last entry of the register.
  await button(page, 'View Profile').last().click();

  await updateReferral(page, 'Referred');
  await dateStep(page);
  await submitStep(page);

  await updateReferral(page, 'Admitted');
  await choose(page, 'Partially Recovered');
  // Outcomes and health centres are both radios, so the centres are found by leaving out the texts
  // of the outcomes.
  const centres = page.getByRole('radio').filter({ visible: true, hasNotText: /Cured|Recovered|Change|Died/ });
  // The child is already in the first centre and can't be sent there again. The second is taken,
  // which is why the log changes from centre 1 to centre 2.
  await expect(centres.first()).toBeDisabled();
  await centres.nth(1).click();
  await dateStep(page);
  await submitStep(page);

  await updateReferral(page, 'Referred');
  await dateStep(page);
  await submitStep(page);
  await updateReferral(page, 'Admitted');
  await choose(page, 'Fully Cured');
  await submitStep(page, { asks: false });

  await measure(page, '99.8', '14.5');
  await expect(button(page, 'CONTINUE')).toBeVisible();
  await page.goBack();
  await press(page, 'Back');
  await expect(shown(page, 'Wasted')).toBeVisible();
  // Once the child is cured and measured, the profile no longer shows a referral.
  await expect(shown(page, 'Referral Status')).toHaveCount(0);
  // A request names its step in one of three fields, and an empty one gives way to the next. The
  // first referral has only a status and yields "Open", an admission yields "Admitted".
  const steps = (await backend.log('SUBMIT_REFERRAL_LIST')).map(({ body }) => [
    body.admission_status || body.treatment_status || body.status,
    body.refer_center_id,
  ]);
  // Beside each step the health centre where it happened.
  expect(steps).toEqual([
    ['Open', ''],
    ['Admitted', 1],
    ['Partially Recovered', 1],
    ['Admitted', 2],
    ['Fully Cured', 2],
  ]);
});

test('a severely underweight child goes through a medical assessment to "Continue SNP"', async ({ page, backend }) => {
  await openProfile(page, 'Children (6 mon - 3 years)', 'Pari Nishad');
  await press(page, 'Refer To Healthcare Center');
  await choose(page, 'Not Known');
  await press(page, 'SUBMIT');
  await expect(shown(page, 'Attention!')).toBeVisible();
  // Submitting the answers only brings up the advice. Nothing may be sent until the worker
  // confirms the referral on the next button.
  expect(await backend.log('REFERRAL_PRECONDITION_SUBMIT')).toEqual([]);
  await press(page, 'REFER FOR MEDICAL ASSESMENT');
  await press(page, 'BACK TO PROFILE');

  await updateReferral(page, 'Medical Assessment');
  await dateStep(page);
  // The outcome is a tab here and is chosen after the date, before the step is submitted.
  await page.getByRole('tab', { name: 'Continue SNP' }).click();
  await submitStep(page);
  await expect(button(page, 'BACK TO PROFILE')).toBeVisible();
  await press(page, 'BACK TO PROFILE');
  await expect(shown(page, 'Medical assessment - Continue SNP')).toBeVisible();
  await expect(button(page, 'View Details')).toBeVisible();
});

test('an assessment that is asked for again, on a page opened before the first one had arrived, is sent once', async ({
  page,
  backend,
}) => {
  // The answer is held until the returned function is called, which keeps the first request open
  // while the page is used again.
  const answer = await holdBack(page, '**/precondition/submit');
  await openProfile(page, 'Children (6 mon - 3 years)', 'Pari Nishad');
  await press(page, 'Refer To Healthcare Center');
  await choose(page, 'Not Known');
  await press(page, 'SUBMIT');
  await press(page, 'REFER FOR MEDICAL ASSESMENT');
  await pressBack(page);
  // The second page is built while the first answer is still out, so it can't know of the referral
  // and offers the button again.
  await press(page, 'SUBMIT');
  await expect(button(page, 'REFER FOR MEDICAL ASSESMENT')).toBeEnabled();
  answer();
  // The first answer must have arrived before the second press, since the point is that the press
  // finds the work already done.
  await expect(shown(page, 'Pari Nishad: Child successfully referred for medical assessment')).toBeVisible();
  await press(page, 'REFER FOR MEDICAL ASSESMENT');
  await press(page, 'BACK TO PROFILE');
  expect(await backend.log('REFERRAL_PRECONDITION_SUBMIT')).toHaveLength(1);
});

test('an infant is referred after a NO and a refused submission, and arrives once, as open', async ({ page, backend }) => {
  await openProfile(page, 'Children (0 - 6 months)', 'Roshni Kushwaha');
  await press(page, 'Refer To Healthcare Center');
  await dateStep(page);
  await page.getByRole('radio').filter({ visible: true }).first().click();
  await press(page, 'SUBMIT');
  // Declining the question sends nothing, as the count of two at the end confirms.
  await press(page, 'NO');

  await backend.rules({ key: 'SUBMIT_REFERRAL_LIST', message: 'The service is busy.' });
  await press(page, 'SUBMIT');
  await press(page, 'YES');
  await expect(shown(page, 'The service is busy.')).toBeVisible();
  // The back end takes the referral but its answer is lost, so the app has to find out that it
  // arrived instead of sending another.
  await backend.rules({ key: 'SUBMIT_REFERRAL_LIST', loseAnswer: true });
  await submitStep(page);

  await expect(shown(page, /^Referred$/)).toBeVisible();
  await expect(button(page, 'Update')).toHaveCount(1);
  const sent = (await backend.log('SUBMIT_REFERRAL_LIST')).map(({ body }) => body);
  // Two requests are expected: the refused one and the one whose answer was lost. Both are new
  // referrals with an empty refer_id, and a third would mean that the lost answer had led to a
  // repeat.
  expect(sent).toMatchObject(
    Array(2).fill({ refer_id: '', status: 'Open', refer_date: '2026-07-15', health_condition: expect.stringMatching(/^SAM/) }),
  );
});

test('a good appetite is sent with the answers that follow it, and three months of SAM need no test', async ({ page, backend }) => {
  await openProfile(page, 'Children (3 - 6 years)', 'Jyoti Prajapati');
  await press(page, 'Appetite Test');
  await choose(page, 'Good Appetite');
  await press(page, 'PROCEED');
  await choose(page, 'Not Known');
  // The medical question is answered but the one below it is still open, so the form can't be
  // sent.
  await expect(button(page, 'SUBMIT')).toBeDisabled();
  await page.getByRole('radio', { name: 'No', exact: true }).last().click();
  await press(page, 'SUBMIT');
  await see(page, 'REFER FOR MEDICAL ASSESMENT');
  await declineMessage(page, backend);
  await press(page, 'REFER FOR MEDICAL ASSESMENT');
  await press(page, 'BACK TO PROFILE');
  await expect(shown(page, /^Medical Assessment$/)).toBeVisible();
  // The appetite result was chosen on an earlier page and must still be there when the later
  // answers are sent, all in one request.
  expect(await backend.log('REFERRAL_PRECONDITION_SUBMIT')).toMatchObject([
    { body: { appetite_test: 'good', medical_condition: 'Not Known', oedema: 'No' } },
  ]);

  await press(page, 'Back');
  await press(page, 'Back');
  await openProfile(page, 'Children (6 mon - 3 years)', 'Kartik Nishad');
  await press(page, 'Refer To Healthcare Center');
  // For this child the page goes straight to the choice of a centre, with no appetite test
  // between.
  await expect(shown(page, /No appetite test is needed/)).toBeVisible();
  await press(page, 'REFER TO HEALTH CENTER');
  await expect(shown(page, 'Sub Health Centre')).toBeVisible();
});
