/*
 * Browser tests of the worker's contact with the help desk: raising and following a ticket,
 * resolving issues from a paged list, and sending feedback opened from a message. Each starts
 * signed in on the home screen, and the backend fixture refuses requests, posts an answer or
 * pushes a message where the story needs it. What the screen shows is then compared with the
 * bodies and row counts the back end logged.
 */
import type { Page } from '@playwright/test';
import { expect, signIn, test, workerTabs } from './support';
import { button, declineMessage, openFromMore, press } from './support/screen';

/**
 * Each post of a ticket is drawn in an iframe of its own, counted from 0: here the issue, then the
 * answer, then the worker's reply.
 */
const post = (page: Page, place: number) => page.locator('iframe').nth(place).contentFrame();

test.beforeEach(async ({ page }) => {
  await page.goto('/');
  await signIn(page, '9000000001');
  await expect(workerTabs(page)).toBeVisible();
});

test('a ticket is raised, found by its number and answered, and a script in a post does not run', async ({ page, backend }) => {
  await openFromMore(page, 'Raise Issue');
  await page.getByLabel('Name').fill('Sunita Devi');
  await page.getByLabel('Email ID').fill(' Sunita@Example.org ');
  await page.getByLabel('Mobile Number').fill('9000000001');
  await page.getByLabel('Subject').fill('No voice-over');
  await page.getByLabel('Explain your issue').fill('It says <b>nothing</b>.');
  // Refuses the first submission only. The form keeps its contents, so a second SUBMIT is enough,
  // and entry [1] of the log below is that second try.
  await backend.rules({ key: 'SAVE_OS_TICKET', status_code: 503, message: 'The help desk is closed.' });
  await press(page, 'SUBMIT');
  await expect(page.getByText('The help desk is closed.')).toBeVisible();
  await press(page, 'OK');
  await press(page, 'SUBMIT');
  await expect(page.getByText('Ticket No - 100002')).toBeVisible();
  await press(page, 'CANCEL');
  await expect(button(page, 'SUBMIT')).toBeDisabled();
  expect((await backend.log('SAVE_OS_TICKET'))[1].body).toMatchObject({ email: 'sunita@example.org', files: '', form: 1, topic_id: '2' });

  // Changes the title of the whole page, so one check of the title covers the script tag, the
  // image's error handler and the link. The twelve extra lines make the post tall enough for the
  // height check.
  const attack = 'top.document.title = `broken`';
  const body = `<script>${attack}</script><img src="x" onerror="${attack}"><a href="javascript:${attack}">Try again</a>${'<p>line</p>'.repeat(12)}<p>last</p>`;
  await backend.control('ticket-answer', { ticket_id: '100002', body });
  await press(page, 'Search');
  await page.getByPlaceholder('Search Ticket ID').fill('5');
  await press(page, 'Search');
  await expect(page.getByText('No ticket of yours has this number.')).toBeVisible();
  // Words around the number don't matter: "no. 100002" still finds ticket 100002.
  await page.getByPlaceholder('Search Ticket ID').fill('no. 100002');
  await press(page, 'Search');
  await page.getByRole('button', { name: 'Ticket ID: 100002' }).click();

  await expect(post(page, 0).getByText('It says <b>nothing</b>.')).toBeVisible();
  await post(page, 1).getByText('Try again').click();
  expect(await page.title()).not.toBe('broken');
  // Runs inside the frame, where 0 means that the frame is as tall as its content and the post
  // needs no scrollbar of its own. Polled because the height may settle late.
  await expect
    .poll(() =>
      post(page, 1)
        .locator('html')
        .evaluate(root => root.scrollHeight - innerHeight),
    )
    .toBe(0);

  await page.getByLabel('Reply').click();
  await page.getByLabel('Reply').fill(' Thank you ');
  await declineMessage(page, backend);
  await press(page, 'REPLY');
  await expect(page.getByText('Message Submitted Successfully')).toBeVisible();
  await page.clock.fastForward(4000);
  await expect(post(page, 2).getByText('Thank you')).toBeVisible();
  // Unlike the email address, the reply is sent with its outer spaces.
  expect((await backend.log('OS_TICKET_REPLY'))[0].body).toEqual({ ticket_id: '100002', message: ' Thank you ', files: [] });
  await backend.open('Home');
  await expect(workerTabs(page)).toBeVisible();
});

test('after three issues are resolved, scrolling brings all the others', async ({ page, backend }) => {
  // Low enough for the first page to last while the three are resolved.
  await page.setViewportSize({ width: 393, height: 480 });
  await openFromMore(page, 'Beneficiary Redressal');
  const cards = page.getByRole('button', { name: 'Ticket #' });
  for (const number of ['300001', '300002', '300003']) {
    await cards.filter({ hasText: number }).click();
    await press(page, 'Mark As Resolved');
    await press(page, 'Ok');
    await expect(page.getByText('Record Updated Successfully')).toBeVisible();
    await page.clock.fastForward(2000);
  }
  // Resolving must not fetch the RESOLVED list; its first fetch comes when that tab is opened at
  // the end.
  expect(await backend.log('RESOLVEDISSUES')).toEqual([]);

  // Number reads exec's one-element array through its string form. The default sort compares as
  // text, which is right here because the numbers all have six digits.
  const numbers = async () => (await cards.allTextContents()).map(text => Number(/\d{6}/.exec(text))).sort();
  const seen = new Set<number>();
  await page.mouse.move(200, 300);
  // Every try notes the cards and scrolls before it checks, so a failed try still moves the list
  // on. `seen` gathers numbers across tries, whatever has scrolled away since.
  await expect(async () => {
    const shown = await numbers();
    shown.forEach(number => seen.add(number));
    await page.mouse.wheel(0, 200);
    expect(shown).toContain(300023);
  }).toPass({ intervals: [100], timeout: 30_000 });
  expect([...seen].sort()).toEqual(Array.from({ length: 20 }, (_, place) => 300004 + place));
  // The 20 seen, 300004 to 300023, and the 3 resolved make 23 rows. A higher sum would mean rows
  // fetched twice, although three had left the list between pages.
  expect((await backend.log('PENDINGISSUES')).reduce((sum, { rows }) => sum + Number(rows), 0)).toBe(23);

  await page.getByRole('tab', { name: 'RESOLVED' }).click();
  await expect.poll(numbers).toEqual([300001, 300002, 300003]);
});

test('a message opens the feedback, which reaches the back end', async ({ page, backend }) => {
  await backend.push({ data: { screen: 'CSCFeedbackCategory', id: '9' }, opened: true });
  await page.getByLabel('VLE Name').fill('Ramesh Kumar');
  await page.getByLabel('VLE Mobile Number').fill('9876543210');
  await page.getByLabel('VLE ID').fill('UP-17_a');
  await press(page, 'CONTINUE');
  await expect(button(page, 'SUBMIT')).toBeEnabled();
  // The first box is clicked twice, on and off again, so it's sent as 0 and the other as 1.
  for (const name of ['AWC infra', 'Form for children', 'AWC infra']) await page.getByRole('checkbox', { name }).click();
  await press(page, 'SUBMIT');
  await expect(page.getByText('Record Created Successfully')).toBeVisible();
  await page.clock.fastForward(4000);
  await expect(page.getByRole('heading', { name: 'Feedback Form' })).toHaveCount(0);

  // The ID was typed as UP-17_a: the hyphen is dropped, the underscore kept.
  const operator = { name: 'Ramesh Kumar', mobile: '9876543210', vle_id: 'UP17_a' };
  const sent = await backend.log('CSC_FEEDBACK_FORM_SUBMIT');
  expect(sent.map(({ body }) => body)).toEqual([{ ...operator, date: '2026-07-15', id: '', awc_infra: 0, form_for_children: 1 }]);
});
