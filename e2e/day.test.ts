/*
 * Follows a worker's day at the centre through the app: opening it, attendance, rations,
 * activities and logout, with the network, the clock, the position and the phone's speed disturbed
 * on the way. Most checks act on the page and then read the back end's log, which shows what was
 * sent, how often and in which order. Rules set on the back end make chosen requests fail or wait,
 * and calling rules without arguments lifts them. A change of day needs the phone's clock and the
 * back end's moved together.
 */
import type { Page } from '@playwright/test';
import { CAPTURED, expect, kill, restart, showToCamera, signIn, test, workerTabs } from './support';
import { AT_THE_CENTRE, expectPresent, markFirstChild, openCentre, WORKER } from './support/day';
import { meal, openRationList } from './support/rations';
import { button, openProfile, press, tab } from './support/screen';
import { holdBack, slowDown } from './support/slowLine';
import { slowPhone } from './support/slowPhone';
import { passTime } from './support/time';

const tracker = (page: Page) => page.getByRole('heading', { name: 'AWC Daily Zovorad' });

// The position is set before the page loads, so the first measurement already finds the worker at
// the centre. Tests that need another place set it again before they sign in.
test.beforeEach(async ({ page, context }) => {
  await context.setGeolocation(AT_THE_CENTRE);
  await page.goto('/');
});

test('at the centre the day is opened without a reason, and attendance and snacks reach the back end', async ({ page, backend }) => {
  await signIn(page, WORKER);
  await expect(tracker(page)).toBeVisible();
  await openCentre(page);
  await markFirstChild(page);

  // The save runs after the press, so the log is polled until it has the entry; only then is it
  // taken apart.
  await expect.poll(async () => (await backend.log('AWC_SET_DETAILS')).length).toBe(1);
  const [{ body }] = await backend.log('AWC_SET_DETAILS');
  expect(body.awc_beneficiary_zovorad).toMatchObject([{ amh_flag: 'MA' }]);
  const [opened] = await backend.log('SET_AWC_OPEN_STATUS');
  expect(opened.body).toMatchObject({ awc_opened: 1, reason: '' });

  // The list that follows a save has come, and a second SUBMIT carries the first child again.
  await expect.poll(async () => (await backend.log('AWC_DETAILS')).map(({ body }) => body.offline_mode)).toContain(1);
  // Only the Attendance box is checked for the second child, so its flag is A, while the first
  // child keeps MA.
  await button(page, 'Attendance').click();
  await page
    .getByRole('checkbox', { name: /^Attendance/ })
    .nth(1)
    .check();
  await button(page, 'SUBMIT').click();
  // The second entry doesn't exist until the second save arrives, hence the optional chaining,
  // which lets the poll go on over undefined.
  await expect
    .poll(async () => (await backend.log('AWC_SET_DETAILS'))[1]?.body.awc_beneficiary_zovorad)
    .toMatchObject([{ amh_flag: 'MA' }, { amh_flag: 'A' }]);
});

test('the choice waits for the back end’s word, and the lists for both, once and again with the network', async ({
  page,
  phone,
  backend,
}) => {
  const asked = async (key: string) => (await backend.log(key)).length;
  await signIn(page, WORKER);
  await expect(button(page, 'Open')).toBeEnabled();
  // Once for the sign-in and once for the tracker.
  for (const key of ['AWC_DETAILS', 'GET_AWC_ACTIVITY']) await expect.poll(() => asked(key)).toBe(2);
  // These numbers are the base for the counts below: after the network returns, each further
  // request must raise its own count by one and leave the others alone.
  await expect.poll(() => asked('CHILD_HEALTH_STATUS_ZOVORAD')).toBe(1);
  expect(await asked('GEO_FENCING')).toBe(1);
  // The second request is the tracker's own. It has no offline_mode, unlike the one that follows a
  // save.
  expect(Object.keys((await backend.log('AWC_DETAILS'))[1].body).sort()).toEqual(['awc_id', 'date']);

  await phone.goOffline();
  await expect(page.getByText(/offline/i).first()).toBeVisible();
  // The answer is held back while the phone is still offline, so that the request made on
  // reconnecting can't slip through. Calling the returned function lets it go.
  const answer = await holdBack(page, /open-status\/get/);
  await phone.goOnline();
  await expect.poll(() => asked('GEO_FENCING')).toBe(2);
  await expect(button(page, 'Open')).toBeHidden();
  // The fence has been measured again, but the count of the activity list stays at 2 until the
  // opening status is answered; then it goes to 3.
  expect(await asked('GET_AWC_ACTIVITY')).toBe(2);
  answer();
  await expect(button(page, 'Open')).toBeEnabled();
  await expect.poll(() => asked('GET_AWC_ACTIVITY')).toBe(3);

  // This time the day is opened and marked while offline, so the single save in the log can come
  // only from the return of the network.
  await phone.goOffline();
  await openCentre(page);
  await markFirstChild(page);
  await expectPresent(page, 1);
  await phone.goOnline();
  await expect.poll(() => asked('AWC_SET_DETAILS')).toBe(1);
});

test('rations that wait are sent when the tracker returns to the front', async ({ page, phone, backend }) => {
  // Failed attempts are logged too, so only those answered with 200 count as sent.
  const accepted = async () => (await backend.log('SET_HCM_THR5')).filter(({ status }) => status === 200);
  await signIn(page, '9000000001');
  await openRationList(page, 'Pregnant Women');
  await phone.goOffline();
  await meal(page, 'Radha Devi').click();
  await page.getByRole('button', { name: 'HCM Type' }).click();
  await page.getByRole('menuitem', { name: 'Cooked Meal' }).click();
  await press(page, 'SUBMIT');
  await page.getByRole('alertdialog', { name: 'Data saved successfully' }).getByRole('button').click();
  await press(page, 'Back');

  // A hundred failures are meant to outlast whatever retries happen before the rule is lifted.
  const serverFails = () => backend.rules({ key: 'SET_HCM_THR5', times: 100, httpStatus: 502 });
  await serverFails();
  await phone.goOnline();
  // One attempt must have failed before the rule is lifted, or the record might simply go out with
  // the network and prove nothing about the tracker.
  await expect.poll(() => backend.log('SET_HCM_THR5')).not.toEqual([]);
  // A return while the failed run is still ending only joins that run.
  await expect(async () => {
    // A retry of this block may find the ration already accepted. It has to stop here then,
    // because the sync page would no longer show a waiting activity and the block could never
    // pass.
    if ((await accepted()).length > 0) return;
    await serverFails();
    await press(page, 'Records to sync');
    await expect(page.getByText('1 Activities')).toBeVisible();
    await backend.rules();
    await press(page, 'Back');
    // The limit ends a round in which nothing was sent, so that the block can start over with a
    // new return to the tracker.
    await expect.poll(accepted, { timeout: 10_000 }).toHaveLength(1);
  }).toPass();
});

// The photo is taken offline and then refused by the back end, so it is still waiting when the
// sync page opens. Only after the rule is lifted may Start bring the one accepted upload.
test('a ration photo that holds up the logout is counted, and Start sends it', async ({ page, phone, backend }) => {
  const accepted = async () => (await backend.log('THR_UPLOAD_IMAGE_V1')).filter(({ status }) => status === 200);
  await signIn(page, WORKER);
  await openCentre(page);
  await showToCamera(page, 'woman');
  await workerTabs(page).click();
  await expect(button(page, 'Lactating Mothers: 1')).toBeVisible();
  await phone.goOffline();
  await openProfile(page, 'Lactating Mothers', 'Phoolmati Devi');
  // The buttons come one after another on the way from the profile to the saved photo, and two
  // Backs leave it again. Every click gets CAPTURED, because the one after CAPTURE FACE has to
  // wait for the picture.
  for (const step of ['Complete Now', 'ACCEPT', 'CAPTURE FACE', 'SAVE', 'OK', 'Back', 'Back']) await button(page, step).click(CAPTURED);

  await backend.rules({ key: 'THR_UPLOAD_IMAGE_V1', times: 100, httpStatus: 502 });
  await phone.goOnline();
  await tab(page, 'Daily Tracking').click();
  await button(page, 'Records to sync').click();
  await expect(page.getByText('1 Activities')).toBeVisible();
  // Moving the clock lets the timers of the failing run go off. Afterwards nothing may spin any
  // more, and the page may not claim that no records are pending.
  await page.clock.fastForward(10_000);
  await expect(page.getByRole('progressbar').filter({ visible: true })).toHaveCount(0);
  await expect(page.getByText('No Pending Records Found').filter({ visible: true })).toHaveCount(0);
  await backend.rules();
  await page.getByRole('button', { name: /Start$/ }).click();
  await expect.poll(accepted).toHaveLength(1);
});

test('a logout is held up for as long as attendance waits, and says so no longer', async ({ page, backend }) => {
  const heldUp = page.getByText('Your activities are being saved');
  await signIn(page, WORKER);
  await openCentre(page);
  // The rule comes after the opening and before the marking, so that it is the attendance that
  // stays behind.
  await backend.rules({ key: 'AWC_SET_DETAILS', times: 100, httpStatus: 502 });
  await markFirstChild(page);
  await press(page, 'Ok');
  await tab(page, 'More').click();
  await page.getByText('Logout').click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Ok' }).click();
  await expect(heldUp).toBeVisible();

  await backend.rules();
  // The next sync runs when she returns to the app.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  // Once the attendance is through, the message goes. The Logout entry is still on the page, so
  // the logout that was held up hasn't been carried out by itself.
  await expect(heldUp).toBeHidden();
  await expect(page.getByText('Logout')).toBeVisible();
});

test('far from the centre a reason is needed, which the back end reads in English', async ({ page, context, backend }) => {
  // This replaces the position from the hook. It is 1.1 kilometres from the centre by the app's
  // own reckoning, so Open stays disabled until a reason is chosen.
  await context.setGeolocation({ latitude: 22.8452, longitude: 74.2551 });
  await signIn(page, WORKER);
  await expect(page.getByText(/Distance from Anganwadi Center - 1.1 kilometers/)).toBeVisible();
  await expect(button(page, 'Open')).toBeDisabled();

  await page.getByRole('combobox').click();
  await page.getByRole('option', { name: 'I am on official duty' }).click();
  await openCentre(page);
  await expect.poll(async () => (await backend.log('SET_AWC_OPEN_STATUS'))[0]?.body.reason).toBe('I am on official duty');
});

test('on a slow line the morning begins at once, and the opening goes before the lists', async ({ page, context, phone, backend }) => {
  await context.setGeolocation({ latitude: 22.8452, longitude: 74.2551 });
  await signIn(page, WORKER);
  await expect(button(page, 'Open')).toBeVisible();
  const night = page.getByRole('heading', { name: 'App not available at the moment' });
  // Moves the phone and the back end to the same moment and then acts as if the worker returned to
  // the app. If only one of them moved, the two could disagree about the day.
  const returnAt = async (time: string) => {
    await phone.setClock(time);
    await backend.state({ now: time });
    await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  };
  await returnAt('2026-07-15T23:00:00+05:30');
  await expect(night).toBeVisible();

  // The line now takes 25 seconds for an answer, while the night screen gets 20 to go away, so the
  // phone's clock alone must end the night.
  await slowDown(page, 25_000);
  // Requests from before the night are cut off by position: with 40 entries in the log now, only
  // those from the 41st on are looked at.
  const before = (await backend.log()).length;
  await returnAt('2026-07-16T09:00:00+05:30');
  // Sooner than any answer.
  await expect(night).toBeHidden({ timeout: 20_000 });
  const reason = page.getByRole('combobox');
  // The clock goes forward in steps of five seconds and stops as soon as the choice of reasons is
  // there. One big jump could bring the lists in too, and then the opening would have nothing to
  // overtake.
  await expect(async () => {
    await passTime(page, 5000);
    await expect(reason).toBeVisible({ timeout: 500 });
  }).toPass();
  const LISTS = ['AWC_DETAILS', 'GET_AWC_ACTIVITY', 'AWC_USER_LIST', 'GET_BENEFICIARY_LIST', 'GET_HCM_THR'];
  const asked = async () => (await backend.log()).slice(before).filter(({ key }) => LISTS.includes(key));
  // The lists must have been asked for before the centre is opened, otherwise the opening would be
  // first without having to pass anything.
  await expect.poll(asked).not.toEqual([]);

  await reason.click();
  await page.getByRole('option', { name: 'I am on official duty' }).click();
  await openCentre(page);
  // The lists are still on their way: nothing has run the clock forward since they were asked for.
  await expect
    .poll(async () => (await backend.log('SET_AWC_OPEN_STATUS')).map(({ body }) => body.reason))
    .toEqual(['I am on official duty']);
});

test('a slow phone takes no press while it stores the list, and forgets no meal that it has called given', async ({ page, backend }) => {
  await signIn(page, WORKER);
  await openCentre(page);
  await press(page, 'Attendance');
  const boxes = page.getByRole('checkbox', { name: /^Attendance/ });
  await boxes.first().check();
  // The slowness starts after the first child is checked and before SUBMIT, so it falls on the
  // storing of the list.
  await slowPhone(page, 60_000);
  await press(page, 'SUBMIT');
  // A finger doesn't wait until something takes it.
  for (const target of [boxes.nth(1), button(page, 'Back')]) await target.click({ force: true });
  // The forced click skipped Playwright's own wait for a clickable target, so an unchecked box
  // means that the page itself ignored the press.
  await expect(boxes.nth(1)).not.toBeChecked();
  // The slowness is removed first, and then the clock runs over the 60 seconds that the storing
  // was still waiting for. One child present shows that neither the second child nor the press on
  // Back had an effect.
  await slowPhone(page, 0);
  await page.clock.fastForward(60_000);
  await expectPresent(page, 1);

  await openRationList(page, '3 Years - 6 years');
  const meals = page.getByRole('radio', { name: /^HCM: / });
  await meals.first().click();
  await page.getByRole('button', { name: 'HCM Type' }).click();
  await page.getByRole('menuitem', { name: 'Cooked Meal' }).click();
  // Two seconds of slowness leave a gap between the press and the end of the storing. The message
  // may come only after that gap, since the app is killed right behind it.
  await slowPhone(page, 2000);
  await press(page, 'SUBMIT');
  await expect(page.getByText('HCM given successfully')).toBeVisible();
  // The list itself would tell.
  await backend.rules({ key: 'GET_HCM_THR', times: 100, httpStatus: 502 });
  await kill(page);
  await openRationList(page, '3 Years - 6 years');
  // The second meal is checked first: it shows that the list is there and usable, so the disabled
  // first meal is disabled because it was given and not because the whole list is.
  await expect(meals.nth(1)).toBeEnabled();
  await expect(meals.first()).toBeDisabled();
});

test('no reason is asked for while the back end may yet say that the centre is open', async ({ page }) => {
  const answer = await holdBack(page, /open-status\/get/);
  await signIn(page, '9000000001');
  // The wait is set up before the tab is pressed, because a request that finished earlier would
  // never be noticed.
  const measured = page.waitForEvent('requestfinished', request => /geo-?fenc/i.test(request.url()));
  await tab(page, 'Daily Tracking').click();
  await measured;
  // An absence can't be waited for, so the page gets half a second to show the distance wrongly,
  // and count then reads it once without retrying.
  await page.waitForTimeout(500);
  expect(await page.getByText(/Distance from Anganwadi Center/).count()).toBe(0);
  answer();
  await expect(button(page, 'Attendance/Morning Snacks')).toBeVisible();
});

test('a day recorded without network, with a restart in between, reaches the back end once', async ({ page, phone, backend }) => {
  await signIn(page, WORKER);
  await expect(tracker(page)).toBeVisible();
  // The list of children has to be asked for while there is still a network, since the rest of the
  // day is recorded from what the phone has.
  await expect.poll(async () => (await backend.log('AWC_DETAILS')).length).toBeGreaterThan(0);
  await phone.goOffline();
  await openCentre(page);
  await markFirstChild(page);
  await restart(page);
  await page.getByRole('tab', { name: 'Daily Tracking' }).click();
  await expectPresent(page, 1);
  // The attendance has survived the restart, yet nothing has reached the back end, so what arrives
  // later comes from the phone's store.
  expect(await backend.log('SET_AWC_OPEN_STATUS')).toEqual([]);

  await restart(page, phone.goOnline);
  await expect.poll(async () => (await backend.log('AWC_SET_DETAILS')).length).toBe(1);
  await page.getByRole('tab', { name: 'Daily Tracking' }).click();
  // The first save is already in the log; three more seconds give a second one time to turn up.
  await page.waitForTimeout(3000);

  const days = [...(await backend.log('SET_AWC_OPEN_STATUS')), ...(await backend.log('AWC_SET_DETAILS'))];
  // Comparing the whole list checks three things together: each request was sent once, both are
  // marked as recorded offline, and the opening is there beside the attendance.
  expect(days.map(({ key, body }) => [key, body.offline_mode])).toEqual([
    ['SET_AWC_OPEN_STATUS', 1],
    ['AWC_SET_DETAILS', 1],
  ]);
});

test('a day recorded without network arrives the next morning, without a touch', async ({ page, phone, backend }) => {
  await signIn(page, WORKER);
  await expect.poll(async () => (await backend.log('AWC_DETAILS')).length).toBeGreaterThan(0);
  await expect(button(page, 'Open')).toBeEnabled();
  await phone.goOffline();
  await openCentre(page);
  await markFirstChild(page);
  await expectPresent(page, 1);

  // Both clocks and the network change within the restart, so the app starts into the new day with
  // the old one still unsent.
  await restart(page, async () => {
    const nextMorning = '2026-07-16T10:00:00+05:30';
    await phone.setClock(nextMorning);
    await backend.state({ now: nextMorning });
    await phone.goOnline();
  });
  for (const key of ['SET_AWC_OPEN_STATUS', 'AWC_SET_DETAILS']) {
    // One entry for each key is demanded, and its date is the 15th, the day of the record,
    // although it is sent on the 16th.
    await expect.poll(() => backend.log(key)).toMatchObject([{ status: 200, body: { date: '2026-07-15' } }]);
  }
});

test('a refused save tells the worker why', async ({ page, backend }) => {
  // The rule holds for one request, and the worker has to see the back end's message word for word
  // behind "Error: ".
  await backend.rules({ key: 'AWC_SET_DETAILS', times: 1, status_code: 422, message: 'This child has left the centre.' });
  await signIn(page, WORKER);
  await openCentre(page);
  await markFirstChild(page);
  await expect(page.getByText('Error: This child has left the centre.')).toBeVisible();
});

test('activities are submitted once a day', async ({ page, backend }) => {
  // The worker is faster than the back end.
  await backend.rules({ key: 'GET_AWC_ACTIVITY', times: 2, delayMs: 5000 });
  await signIn(page, WORKER);
  await openCentre(page);
  await button(page, 'Activity').click();
  // The back end's own, of which nothing is recorded yet.
  await page.getByRole('checkbox', { name: 'Free play' }).check();
  // Both clicks happen in one call inside the page, so no round trip of the test lies between
  // them. Two separate clicks would give the page time to disable the button.
  await button(page, 'SUBMIT').evaluate((submit: HTMLElement) => [submit.click(), submit.click()]);
  await expect(page.getByText('AWC Daily Tracking Updation in progress.')).toBeVisible();
  await expect(page.getByText('Namaskar')).toBeVisible();

  await page.getByRole('tab', { name: 'Daily Tracking' }).click();
  await button(page, 'Activity').click();
  await expect(page.getByRole('checkbox').first()).toBeChecked();
  // The submitted activity comes back checked, and the disabled button keeps it from being sent a
  // second time that day.
  await expect(button(page, 'SUBMIT')).toBeDisabled();
  // It leaves the first places on the line to whatever somebody waits for.
  await expect.poll(async () => (await backend.log('GET_AWC_ACTIVITY_V2')).length).toBe(1);
});

test('an app left open overnight finds the centre unopened in the morning, and nobody marked', async ({ page, phone, backend }) => {
  await signIn(page, WORKER);
  await openCentre(page);
  await markFirstChild(page);
  await expectPresent(page, 1);

  const nextMorning = '2026-07-16T10:00:00+05:30';
  await phone.setClock(nextMorning);
  await backend.state({ now: nextMorning });
  // The page isn't loaded again here: the return to the front alone must make the app notice the
  // new day.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await expect(button(page, 'Open')).toBeEnabled();
  await openCentre(page);
  // Opening the centre on the 16th must start with an empty list, whereas the child marked on the
  // 15th would make it 1.
  await expectPresent(page, 0);
  await expect(page.getByRole('img', { name: /^1\// })).toHaveCount(0);
});

test('the fence is measured from the position that the worker recorded', async ({ page, context, phone, backend }) => {
  // This place is away from the centre, so the first opening needs a reason. The same place
  // becomes the centre's own position further down.
  const newPlace = { latitude: 22.9, longitude: 74.3 };
  await context.setGeolocation(newPlace);
  await signIn(page, WORKER);
  await page.getByRole('combobox').click();
  await page.getByRole('option', { name: 'I am on leave' }).click();
  await openCentre(page);

  await page.getByRole('tab', { name: 'More' }).click();
  await button(page, 'Update AWC Location').click();
  await button(page, 'Yes').click();
  await expect(page.getByText('AWC Location Captured and Saved successfully')).toBeVisible();

  // Today's opening is already done, so the fence matters again only on the next day. The phone
  // hasn't moved, but the distance is now measured from the new position.
  const nextMorning = '2026-07-16T10:00:00+05:30';
  await phone.setClock(nextMorning);
  await backend.state({ now: nextMorning });
  await restart(page);
  // Open is awaited first, so that the missing distance is read from a tracker that has settled
  // and not from one still loading.
  await expect(button(page, 'Open')).toBeEnabled();
  await expect(page.getByText(/Distance from Anganwadi Center/)).toBeHidden();
});
