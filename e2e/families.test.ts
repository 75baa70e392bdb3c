/*
 * Drives the family survey as a worker does, from the More tab to the saved record, and compares
 * the screens with what the back end has logged. The helpers build on one another: opening the
 * listing goes through the survey entry, and a new head or member is filled in by a callback or
 * form helper before the shared submit step. That step expects an open form whose remaining
 * questions can be answered with "Others" and "No". Waits inside the app are passed by moving the
 * page's clock, so a step that shows something later needs its fast-forward first.
 */
import type { Page } from '@playwright/test';
import { expect, restart, signIn, test, welcome, workerTabs } from './support';
import { choose, pickDay } from './support/forms';
import { button, heading, press } from './support/screen';
import { leftOnPhone } from './support/secrets';

/**
 * The exact name matters: by default a role's name matches any part, so "No" would also find a
 * longer label that contains it.
 */
const radios = (page: Page, name: string) => page.getByRole('radio', { name, exact: true });

const openMore = (page: Page) => page.getByRole('tab', { name: 'More' }).click();

async function openSurvey(page: Page) {
  // The entry can show a progress bar, and a click is made only once that has gone.
  await expect(button(page, /Family Survey/).getByRole('progressbar')).toHaveCount(0);
  await button(page, /Family Survey/).click();
}

/** Until the centre's families have come, the entry leads to the welcome page. */
async function openListing(page: Page) {
  await page.goto('/');
  await signIn(page, '9000000001');
  await expect(workerTabs(page)).toBeVisible();
  await openMore(page);
  // Each try that finds the welcome page goes back and presses the entry again, because waiting on
  // that page would not bring the listing. The short inner timeout leaves room for further tries.
  await expect(async () => {
    if (await heading(page, 'Family Survey').isVisible()) await press(page, 'Back');
    await openSurvey(page);
    await expect(heading(page, 'Families')).toBeVisible({ timeout: 5000 });
  }).toPass();
}

/** What no candidate has filled; the birthday is the latest that the calendar offers. */
async function enterPerson(page: Page, number: string, name?: string) {
  await page.getByLabel('UID/Aadhar Number').fill(number);
  if (name) {
    await page.getByLabel('Name', { exact: true }).fill(name);
    await radios(page, 'Female').click();
  }
  await pickDay(page, 'Date of Birth');
}

async function submit(page: Page) {
  await radios(page, 'Others').click();
  // `all()` doesn't wait for elements; it lists the radios present at that moment. The click on
  // "Others" before it makes sure that the form is there.
  for (const no of await radios(page, 'No').all()) await no.click();
  await press(page, 'SUBMIT AND PROCEED');
  await expect(page.getByText('Submitted Successfully')).toBeVisible();
  await page.clock.fastForward(4000);
}

async function submitHead(page: Page) {
  await choose(page, 'Category', 'ST');
  await choose(page, 'Religion:', 'Hindu');
  await submit(page);
  // The route is awaited before the clock moves, so the three seconds pass with the details
  // already open.
  await expect(page.getByTestId('route:FamilyDetails')).toBeVisible();
  await page.clock.fastForward(3000);
  await expect(heading(page, 'Family head profile created successfully')).toBeVisible();
}

async function newHead(page: Page, number: string, name: string) {
  await press(page, 'Add Family');
  await radios(page, 'Alive').click();
  await button(page, /Create New Profile/).click();
  await enterPerson(page, number, name);
  await submitHead(page);
}

/**
 * `enter` runs between the choice of the way and the relationship, so it must leave the member's
 * form open, whether it picks a candidate or types a new person.
 */
async function addMember(page: Page, way: string, relationship: string, enter: () => Promise<unknown>) {
  await button(page, /Add Family Members/).click();
  await page.getByRole('dialog').getByRole('button', { name: way }).click();
  await enter();
  await choose(page, 'Relationship with Head of Family', relationship);
  await submit(page);
  await expect(heading(page, 'Family Member Added Successfully')).toBeVisible();
}

async function refresh(page: Page) {
  await press(page, 'Refresh');
  await page.clock.fastForward(8000);
}

test("a centre's first family: a mother, her child and her husband, and then the chart", async ({ page, backend }) => {
  await page.goto('/');
  await signIn(page, '9000000002');
  await expect(workerTabs(page)).toBeVisible();
  await openMore(page);
  await openSurvey(page);
  await press(page, 'Add Family');
  await radios(page, 'Alive').click();
  await button(page, /Add profile using VL/).click();
  await page.getByRole('radio', { name: 'Years' }).last().click();
  await press(page, 'PROCEED');
  await expect(page.getByLabel('UID/Aadhar Number')).toHaveValue(/^X{8}\d{4}$/);
  await submitHead(page);

  await addMember(page, 'Add profile using VL', 'Daughter', async () => {
    // Both candidates have to be listed before the first is taken, or the choice could fall on a
    // half-filled list.
    await expect(page.getByRole('radio', { name: '2 Years' })).toHaveCount(2);
    await page.getByRole('radio', { name: '2 Years' }).first().click();
    await press(page, 'PROCEED');
  });
  await addMember(page, 'Add profile using VL', 'Husband', async () => {
    await page.getByRole('tab', { name: /^MEN/ }).click();
    await expect(page.getByRole('tab', { name: /^MEN/ })).toContainText('2');
    await page.getByRole('radio', { name: 'Years' }).last().click();
    await press(page, 'PROCEED');
    // No name is passed, so the name and gender stay as the chosen candidate brought them; only
    // the number and birthday are entered.
    await enterPerson(page, '123456789012');
  });

  await press(page, 'DONE');
  await refresh(page);
  await expect(page.getByText('Mother1Father1Male Children0Female Children1Guardian0')).toBeVisible();
  await expect(button(page, /3 Members/)).toBeVisible();
  const people = (await backend.log('FAMILY_SAVE')).flatMap(({ body }) => body);
  // The form shows a masked number such as XXXXXXXX9012, but each saved person must carry all
  // twelve digits and a dated birthday. The three `true` values stand for mother, daughter and
  // husband.
  expect(people.map(({ aadhar_number, dob }) => /^\d{12} \d{4}-\d\d-\d\d$/.test(`${aadhar_number} ${dob}`))).toEqual([true, true, true]);
  await press(page, 'Back');
  await openSurvey(page);
  await expect(heading(page, 'Families')).toBeVisible();
});

test('a family recorded without a network outlives a restart and arrives once', async ({ page, backend, phone }) => {
  await openListing(page);
  await phone.goOffline();
  await newHead(page, '123456789012', 'Gulabo Devi');
  await addMember(page, 'Create New Profile', 'Daughter', () => enterPerson(page, '123456789012', 'Pinki'));
  await addMember(page, 'Create New Profile', 'Daughter', () => enterPerson(page, '123456789012', 'Rinki'));
  // This first restart happens while still offline, so the entries have to survive on the phone;
  // only the second one is given the network.
  await restart(page);
  await expect(page.getByRole('tab', { name: 'More' })).toBeVisible();
  await restart(page, phone.goOnline);

  // Names are flattened in the order of the log, so a head sent after her members, or anyone sent
  // twice, changes the list.
  const sent = async () => (await backend.log('FAMILY_SAVE')).flatMap(({ body }) => body.map(({ name }: { name: string }) => name));
  await expect.poll(sent).toEqual(['Gulabo Devi', 'Pinki', 'Rinki']);
  await openMore(page);
  await openSurvey(page);
  await refresh(page);
  await expect(page.getByText('Families13')).toBeVisible();
  // The poll above stops at its first match, so the log is read again after the refresh to catch a
  // second sending.
  expect(await sent()).toEqual(['Gulabo Devi', 'Pinki', 'Rinki']);
});

test('a deleted member stays away, and one whose deletion is refused comes back', async ({ page, backend }) => {
  await openListing(page);
  const bins = button(page, /^Delete /);
  // `left` counts delete buttons, not people: a family of 4 keeps 3 members but shows 2 buttons,
  // so one member has none.
  async function deleteFirst(members: number, left: number) {
    await button(page, new RegExp(`${members} Members`))
      .first()
      .click();
    await bins.first().click();
    await press(page, 'YES');
    await expect(bins).toHaveCount(left);
    await press(page, 'Back');
  }

  await deleteFirst(4, 2);
  await refresh(page);
  // An array must match in length too, so this also proves that the deletion was sent once.
  await expect
    .poll(() => backend.log('FAMILY_MEMBER_DELETE_V1'))
    .toMatchObject([{ status: 200, body: { parent_id: '2', dob: expect.any(String) } }]);
  await expect(button(page, /4 Members/)).toHaveCount(0);

  // The rule has to stand before the deletion is made, as the request may go out at any time after
  // it.
  await backend.rules({ key: 'FAMILY_MEMBER_DELETE_V1', message: 'She gets rations.' });
  await deleteFirst(3, 1);
  // Opening this screen sends what waits.
  await press(page, 'Add Family');
  await expect.poll(() => backend.log('FAMILY_MEMBER_DELETE_V1')).toHaveLength(2);
  await press(page, 'Back');
  await button(page, /3 Members/)
    .first()
    .click();
  await expect(page.getByText('She gets rations.')).toBeVisible();
  // Two buttons again, after one was left, show that the refused member is back.
  await expect(bins).toHaveCount(2);
});

test('families that come late are shown where she waits; one that is refused says why, and holds up no logout', async ({
  page,
  backend,
}) => {
  // The delay lets the listing open empty, so that the search is typed before any family is there
  // to match.
  await backend.rules({ key: 'FAMILY_LIST', delayMs: 3000 });
  await page.goto('/');
  await signIn(page, '9000000001');
  await expect(workerTabs(page)).toBeVisible();
  await backend.open('FamilyListing');
  await expect(page.getByText('No records found')).toBeVisible();
  const search = page.getByRole('searchbox');
  await search.fill("D'Souza");
  await expect(button(page, /Dulari D'Souza/)).toBeVisible();
  // The arriving families must not take the focus from the field in which she types.
  await expect(search).toBeFocused();

  // Several refusals are set up, so that a repeated sending doesn't succeed.
  await backend.rules({ key: 'FAMILY_SAVE', times: 9, message: 'Another family has this head.' });
  await newHead(page, '123456789012', 'Gulabo Devi');
  await press(page, 'DONE');
  await expect.poll(() => backend.log('FAMILY_SAVE')).not.toEqual([]);
  await search.fill('gulabo ');
  await button(page, /Gulabo Devi.*1 Members/).click();
  await expect(page.getByText('Another family has this head.')).toBeVisible();
  await expect(button(page, 'Delete Gulabo Devi')).toBeEnabled();

  await page.clock.fastForward(4000);
  await press(page, 'Back');
  await press(page, 'Back');
  await openMore(page);
  await page.getByText('Logout').click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Ok' }).click();
  await expect(welcome(page)).toBeVisible();
  // The refused family was never accepted, yet it must neither block the logout nor remain on the
  // phone.
  expect(await leftOnPhone(page), 'left after the logout').toEqual([]);
});
