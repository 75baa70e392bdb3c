/*
 * Hands out meals and rations in the ways the app offers: from the ration list, with a face match
 * on the phone or the server, after eKYC, without network, in the plain list and in an embedded
 * web page. Each test works on the screen and then reads the request that the back end logged,
 * since the screen alone can't show what was sent. The setup before each test looks for phrases in
 * the test's title, so changing a title can change its conditions. Clocks are moved by hand where
 * the app waits.
 */
import { CAPTURED, expect, restart, showToCamera, signIn, test, workerTabs } from './support';
import { chooseRation, handOverOffline, meal, openRationList, openRations, passMatch, ring } from './support/rations';
import { button, chooseFromMenu, heading, onEkycPage, openList, press, pressAtOnce, pressBack, shown } from './support/screen';
import { passTime } from './support/time';

/**
 * This exists only inside the browser page, so it may be called only within page.evaluate; the
 * declaration merely satisfies TypeScript.
 */
declare const app: (name: string) => any;

test.beforeEach(async ({ page, backend, phone }, { title }) => {
  // Back end and phone get the same moment, and get it before the page is opened, so that sign-in
  // and the first lists already belong to that month.
  if (title.includes('November 2023')) {
    const now = '2023-11-05T10:00:00+05:30';
    await Promise.all([backend.state({ now }), phone.setClock(now)]);
  }
  // An init script runs before the page's own scripts, so the app finds the value 1 from its first
  // look.
  if (title.includes('little memory')) await page.addInitScript(() => Object.defineProperty(navigator, 'deviceMemory', { value: 1 }));
  // The handler neither answers nor passes the request on, so it hangs, as if the app had been
  // closed before the files came.
  if (title.includes('closed app')) await page.route('**/storage/**', () => undefined);
  await page.goto('/');
  await signIn(page, '9000000001');
  await expect(workerTabs(page)).toBeVisible();
});

test('meals for three reach the back end, and the ring fills', async ({ page, backend }) => {
  await openRationList(page, '3 Years - 6 years');
  await meal(page, 'Arjun Yadav').click();
  await page.getByRole('searchbox').fill('jy');
  await meal(page, 'Jyoti Prajapati').click();
  await page.getByRole('searchbox').fill('komal');
  // The limit belongs to this child and is no cap on the selection: another child can still be
  // chosen after it.
  await expect(meal(page, 'Komal Verma')).toBeDisabled();
  await expect(page.getByText('Limit Reached')).toBeVisible();
  await meal(page, 'Shivani Verma').click();
  await backend.open('Notification');
  await expect(button(page, 'SUBMIT')).toHaveCount(0);
  await pressBack(page);
  // The choice of children has outlasted the message, but without an HCM type nothing can be sent.
  await expect(button(page, 'SUBMIT')).toBeDisabled();
  await page.getByRole('button', { name: 'HCM Type' }).click();
  await page.getByRole('menuitem', { name: 'Cooked Meal' }).click();
  await press(page, 'SUBMIT');

  await expect(page.getByText('HCM given successfully')).toBeVisible();
  await press(page, 'GO BACK');
  await page.clock.fastForward(4000);
  // The meal just given closes the row for this child, so it can't be given twice.
  await expect(meal(page, 'Arjun Yadav')).toBeDisabled();
  await expect(page.getByText('HCM Given : 7 days')).toBeVisible();
  await press(page, 'Back');
  await press(page, 'THR/HCM');
  await expect(ring(page, '3 Years - 6 years')).toHaveAccessibleName(/^3\//);
  const [{ body }] = await backend.log('SET_HCM_THR5');
  // The array must match in length too, so exactly three children were sent. The amounts differ by
  // child: 100 grams in the first entry, 150 in the one marked sam_children.
  expect(body).toMatchObject({
    offline_mode: 0,
    data: [{ pkt: 100, hcm_unit: 'grams' }, { pkt: 150, stock_beneficiary_type: 'sam_children' }, { name: 'Shivani Verma' }],
  });
});

test('a ration is refused to a wrong face and handed to the right one; the register counts it beside a receipt', async ({
  page,
  backend,
}) => {
  await openRationList(page, 'Pregnant Women');
  await meal(page, 'Radha Devi').click();
  await showToCamera(page, 'woman');
  await press(page, 'THR: Munni Devi');
  await press(page, 'Skip');
  await page.getByRole('radio', { name: 'Face Verification' }).click();
  // No days are chosen yet, so this first press must be refused with a message before any face is
  // compared.
  await press(page, 'PROCEED');
  await expect(page.getByText('Please select No. of days to proceed')).toBeVisible();
  await chooseRation(page, 15, 2);
  await press(page, 'PROCEED');
  await expect(page.getByText('Unable to match the face')).toBeVisible(CAPTURED);
  await press(page, 'Try Again');
  // A failed match must leave nothing behind on the back end, not even the meal that was ticked
  // for Radha Devi.
  expect(await backend.log('SET_HCM_THR5')).toEqual([]);

  // The picture before the camera changes between the attempts; this is the face that matches
  // Munni Devi.
  await showToCamera(page, 'youngWoman');
  await passMatch(page);
  await expect(page.getByText('THR distributed successfully')).toBeVisible();
  await expect(page.getByText('15 Days', { exact: true })).toBeVisible();
  const [{ body }] = await backend.log('SET_HCM_THR5');
  // Both women travel in one request. Only the ration that needed a match carries a receiver and a
  // method; the meal has an empty receiver.
  expect(body.data).toMatchObject([
    { name: 'Radha Devi', hcm_provided: '1', hcm_unit: 'packets', thr_received_by: '' },
    { name: 'Munni Devi', thr_provided: '15', pkt: 2, thr_received_by: 'S', face_auth_method: 1 },
  ]);

  await page.getByRole('tab', { name: 'More' }).click();
  await press(page, 'Stock Register');
  // Three times the number of rows in the logged answer for this category, as text: 10 rows would
  // give "30".
  const required = `${3 * Number((await backend.log('GET_HCM_THR')).find(({ body }) => body.beneficiary_type === 'pregnant_woman')!.rows)}`;
  const women = page.getByRole('row', { name: 'Pregnant Woman' }).getByRole('cell');
  // The last cell is the two packets handed over above, and the dash stands where nothing has been
  // received yet.
  await expect(women).toHaveText([required, '-', '2']);
  await page.getByRole('button', { name: 'Add THR Stock Received' }).click();
  await page.getByRole('textbox', { name: 'Pregnant Woman' }).fill('020');
  // The answer is lost after the stock was booked, and the button is pressed twice. The register
  // must still show 20 and not 40, so neither a repeat nor the second press may add again.
  await backend.rules({ key: 'ADD_STOCK_RECEIVED', loseAnswer: true });
  await button(page, 'Add Stock').dblclick();
  await expect(page.getByText('Stock has been added successfully')).toBeVisible();
  await page.clock.fastForward(2000);
  await expect(women).toHaveText([required, '20', '2']);
  await page.getByRole('button', { name: '15/07/2026' }).click();
  await expect(page.getByRole('rowheader')).toHaveText(['Pregnant Woman', 'Total']);
});

test('the faces that a closed app has missed come once it is opened again', async ({ page }) => {
  await openRationList(page, 'Pregnant Women');
  await expect(meal(page, 'Munni Devi')).toBeVisible();
  // The hanging routes are lifted while the app is closed, so the reopened app can fetch what it
  // missed. Requests still held by the old handler may fail without failing the test.
  await restart(page, () => page.unrouteAll({ behavior: 'ignoreErrors' }));
  await openRationList(page, 'Pregnant Women');
  // The look-up runs inside the page and brings back only yes or no. It is polled because the face
  // arrives in the background after the list is already shown.
  const hasFace = () =>
    page.evaluate(async () => {
      const munni = app('rationListOf')('pregnant_woman').find(({ name }: { name: string }) => name === 'Munni Devi');
      return Boolean(await app('storedVector')('beneficiary', munni));
    });
  await expect.poll(hasFace).toBe(true);
  // The match can succeed only after the stored face is there, hence the wait above.
  await showToCamera(page, 'youngWoman');
  await press(page, 'THR: Munni Devi');
  await press(page, 'Skip');
  await chooseRation(page, 7, 1);
  await page.getByRole('radio', { name: 'Face Verification' }).click();
  await passMatch(page);
  await expect(page.getByText('THR distributed successfully')).toBeVisible();
});

test("on a phone with little memory the server matches the nominee's video", async ({ page, backend }) => {
  await openRationList(page, 'Lactating Mother');
  await showToCamera(page, 'man');
  await press(page, 'THR: Sushila Devi');
  await chooseRation(page, 7, 1);
  await page.getByRole('radio', { name: 'Nominee' }).click();
  await passMatch(page);

  await expect(page.getByText('14 Days', { exact: true })).toBeVisible();
  // The video went to the server once, and the method is recorded as 2, where a match on the phone
  // in the other tests is recorded as 1.
  expect(await backend.log('THR_MATCH_VIDEO')).toHaveLength(1);
  expect(await backend.log('EKYC_BENEFICIARY_STATUS_V2')).toEqual([]);
  const [{ body }] = await backend.log('SET_HCM_THR5');
  expect(body.data).toMatchObject([{ thr_received_by: 'N', receiver_pin: '4821', face_auth_method: 2 }]);
});

test('who has proved nothing passes eKYC and photo, and then needs no further match, whatever is read meanwhile', async ({
  page,
  backend,
}) => {
  // Leads away to another screen and back, in the middle of a hand-over. The steps that follow
  // each call work only if the state of the hand-over has been kept.
  const readMessage = async () => {
    await backend.open('Notification');
    await expect(heading(page, 'My Notification')).toBeVisible();
    await pressBack(page);
  };
  await openRationList(page, 'Pregnant Women');
  await showToCamera(page, 'woman');
  await press(page, 'THR: Usha Devi');
  await expect(page.getByText('Beneficiary eKYC and photo capture are pending')).toBeVisible();
  await press(page, 'Proceed');
  // Each round moves the clock five seconds and then looks for half a second. The short timeout
  // matters: with the configured 60 seconds a single round would wait far too long before moving
  // the clock again.
  await expect(async () => {
    await passTime(page, 5000);
    await expect(page.getByText('Aadhaar Card Required')).toBeVisible({ timeout: 500 });
  }).toPass();
  await press(page, 'PROCEED');
  await expect(onEkycPage(page, 'Allow')).toBeVisible();
  // The page would begin anew, with another OTP.
  await backend.open('Notification');
  // Declining the message leaves the eKYC page as it was, so Allow can still be pressed in it.
  await press(page, 'Cancel');
  await onEkycPage(page, 'Allow').click();
  await expect(button(page, 'PROCEED TO PHOTO CAPTURE')).toBeVisible();
  await readMessage();
  // The order is that of the screens, each button appearing only after the one before it has been
  // pressed.
  for (const step of ['PROCEED TO PHOTO CAPTURE', 'ACCEPT', 'CAPTURE FACE', 'VERIFY PHOTO', 'DONE'])
    await button(page, step).click(CAPTURED);
  await chooseRation(page, 15, 3);
  await readMessage();
  // A busy phone hands over both before it draws again.
  await pressAtOnce(page.getByRole('radio', { name: '25 days' }), button(page, 'PROCEED'));

  await expect(page.getByText('THR distributed successfully')).toBeVisible();
  const [{ body }] = await backend.log('SET_HCM_THR5');
  // The photo taken during eKYC counts as the proof, which is why the method differs from that of
  // a plain match.
  expect(body.data).toMatchObject([{ thr_provided: '25', face_auth_method: 5, face_capture_method: 'yes', receiver_name: '' }]);
});

test('a ration without a network outlasts a restart and a refresh, and reaches the back end once', async ({ page, backend, phone }) => {
  await openRationList(page, 'Pregnant Women');
  // The list has to be open before the network goes, and the hand-over then works from what the
  // phone holds.
  await phone.goOffline();
  await showToCamera(page, 'youngWoman');
  // It is stored although the phone goes into the pocket at once.
  await handOverOffline(page, 'Munni Devi', 7, () => phone.leaveApp(page));
  await phone.returnToApp(page);
  await meal(page, 'Radha Devi').click();
  await expect(button(page, 'SUBMIT')).toBeDisabled();

  // Every attempt to send must fail while the lists are refreshed, so that the ration is still
  // waiting when the new lists arrive.
  await backend.rules({ key: 'SET_HCM_THR5', times: 100, httpStatus: 502 });
  await restart(page, phone.goOnline);
  await openRations(page);
  const fetched = (await backend.log('GET_HCM_THR')).length;
  await press(page, 'Refresh');
  // Counted from before the refresh: with 6 requests logged earlier, at least 11 are needed to
  // show that the lists were really fetched again.
  await expect.poll(async () => (await backend.log('GET_HCM_THR')).length).toBeGreaterThanOrEqual(fetched + 5);
  await page.getByRole('button', { name: 'Pregnant Women' }).click();
  // The fresh list knows nothing of the unsent ration, yet the row must stay closed, or she could
  // be given it a second time.
  await expect(button(page, 'THR: Munni Devi')).toBeDisabled();

  await backend.rules();
  await press(page, 'Back');
  await press(page, 'Refresh');
  await expect(page.getByLabel('Pending Records: 0')).toBeVisible();
  // The log also holds the attempts answered with 502, so only the accepted ones are kept. Exactly
  // one may remain.
  const accepted = async () => (await backend.log('SET_HCM_THR5')).filter(({ status }) => status === 200);
  await expect.poll(accepted).toMatchObject([{ body: { offline_mode: 1, data: [{ name: 'Munni Devi', face_auth_method: 1 }] } }]);
});

test('an opt-out holds at once, and next month a request can be sent', async ({ page, backend, phone }) => {
  const openOption = async () => {
    await openList(page, 'Pregnant Women');
    await chooseFromMenu(page, 'Munni Devi', 'THR/HCM Option');
  };
  const optOut = async () => {
    await page.getByRole('radio', { name: 'No' }).click();
    await press(page, 'CONFIRM');
  };
  await openOption();
  await backend.rules({ key: 'BENEFICIARY_SAVE_ACCEPT_NUTRITION_V1', status_code: 500, message: 'Try later' });
  await optOut();
  await expect(page.getByText('Try later').first()).toBeVisible();
  // A refused change must be taken back on the screen, so the choice returns to Yes.
  await expect(page.getByRole('radio', { name: 'Yes' })).toBeChecked();
  // This time the back end saves the choice but the answer is lost, and the app has to treat it as
  // under way.
  await backend.rules({ key: 'BENEFICIARY_SAVE_ACCEPT_NUTRITION_V1', loseAnswer: true });
  await optOut();
  await expect(page.getByText('Record Updation in progress.')).toBeVisible();

  await restart(page, async () => {
    // Both clocks move to August while the app is closed, so it starts in the new month.
    await backend.state({ now: '2026-08-03T10:00:00+05:30' });
    await phone.setClock('2026-08-03T10:00:00+05:30');
  });
  await openOption();
  await expect(page.getByRole('radio', { name: 'No' })).toBeDisabled();
  // The look-up after the lost answer gets its own, and the screen's new question fails.
  const status = { key: 'SNP_OPT_REQUEST_GET' };
  await backend.rules({ key: 'SNP_OPT_REQUEST_RAISE', loseAnswer: true }, { ...status, delayMs: 1 }, { ...status, httpStatus: 502 });
  await press(page, 'Send Request');
  await expect(page.getByText('Could not be loaded')).toBeAttached();
  await press(page, 'OK');
  // The request shows the day set above, which proves that it was found again although its answer
  // never came.
  await expect(page.getByText('03 August 2026')).toBeVisible();
});

test('typed days move her from the pending to the completed list', async ({ page, backend }) => {
  await backend.open('ThrList');
  await page.getByRole('tab', { name: 'PENDING' }).click();
  await page.getByText('Rekha Devi').click();
  await page.getByLabel('No Of Days').fill('26');
  // 26 days keep the button closed and 18 open it, so the typed number is checked before sending.
  await expect(button(page, 'SUBMIT')).toBeDisabled();
  await page.getByLabel('No Of Days').fill('18');
  await press(page, 'SUBMIT');
  await press(page, 'CONTINUE');
  await expect(page.getByRole('tab', { name: 'COMPLETED' })).toContainText('2');
});

test('the plain distribution takes days and packets in the row; a refusal closes no row', async ({ page, backend }) => {
  const ration = (name: string) => page.getByRole('radio', { name: `THR: ${name}` });
  // No screen leads to it, and no message can name its category.
  const open = async () => {
    await page.evaluate(() => app('appNavigation').navigate('THRHCMDailyActvity', { screentype: 'pregnant_woman' }));
    await expect(shown(page, 'Total beneficiaries selected')).toBeVisible();
    await page.clock.fastForward(7000);
  };
  await open();
  await ration('Munni Devi').click();
  // The two messages sit under separate keys and are shown joined by a comma, as "A,B".
  await backend.rules({ key: 'SET_HCM_THR5', status_code: 422, errors: { a: { message: 'A' }, b: { message: 'B' } } });
  await press(page, 'SUBMIT');
  await expect(shown(page, 'Total beneficiaries selected')).toBeHidden();
  // The list closes first and the error follows later, so the clock is moved to reach it.
  await page.clock.fastForward(8300);
  await expect(shown(page, 'Error: A,B')).toBeVisible();
  await press(page, 'Ok');

  await open();
  await page.getByRole('searchbox').fill('unni');
  await expect(meal(page, 'Radha Devi')).toBeHidden();
  // After the refusal the same row can be chosen again, so the failed attempt has not been counted
  // as given.
  await ration('Munni Devi').click();
  for (const [field, number] of [
    ['Days: 7', '15'],
    ['Packets: 0', '2'],
  ]) {
    // The name of a field includes its present value, so it is found by the value it has before
    // the change.
    await press(page, field);
    await page.getByRole('menuitem', { name: number }).click();
  }
  await page.getByRole('searchbox').clear();
  await meal(page, 'Radha Devi').click();
  await press(page, 'HCM Type: Select');
  await page.getByRole('menuitem', { name: 'Cooked Meal' }).click();
  await press(page, 'SUBMIT');

  await expect(shown(page, 'Total beneficiaries selected')).toBeHidden();
  // The first entry is the refused attempt, so the second is taken.
  const [, { body }] = await backend.log('SET_HCM_THR5');
  expect(body.data).toMatchObject([
    { name: 'Munni Devi', thr_provided: 15, pkt: 2, hcm_unit: 'packets' },
    { name: 'Radha Devi', hcm_provided: '1', pkt: 120, hcm_unit: 'grams', mobileModifiedToday: 'Y' },
  ]);
  // toMatchObject overlooks extra fields, so a field that must be absent needs a check of its own.
  expect(body.data[0]).not.toHaveProperty('thr_received_by');
});

test("the tile of November 2023 opens a category's web page with her session", async ({ page }) => {
  await press(page, 'October 2023 THR/HCM Data');
  await page
    .getByRole('button', { name: /3 years - 6 years/ })
    .last()
    .click();

  const frame = page.locator('iframe');
  await expect(frame.contentFrame().getByText('THR: 15 days, HCM: 1 days')).toBeVisible();
  // The frame attached last is the web page. Its address must carry her ids and the category, and
  // the token must not be empty.
  expect(page.frames().at(-1)!.url()).toMatch(
    /updatethrhcm\?awc_id=1001&aww_id=\d+&beneficiary_type=children_3y_6y&projectid=\d+&token=.+/,
  );
  await press(page, 'Back');
  await expect(frame).toHaveCount(0);
});
