/*
 * Sends every form of SAVES, holds back the answer, and checks that leaving and coming back
 * neither stores it twice nor loses the message. An entry holds what differs: the end of the
 * address, the road to the form, the button and the text told. The loop at the end makes one test
 * of each: enter, press, leave, enter again or look at the resting form, move to another woman's
 * page, and only then let the answer through. One promise holds the requests to that address, and
 * a counter tells how many came.
 */
import type { Page } from '@playwright/test';
import { expect, signIn, test, workerTabs } from './support';
import type { Backend } from './support/backend';
import { pickDay } from './support/forms';
import { button, chooseFromMenu, heading, openFromMore, openList, openRow, press, pressBack, shown, tab } from './support/screen';

/** A save whose answer takes longer than the worker's patience. */
interface SlowSave {
  /** The end of its address. */
  path: string;
  /**
   * When it is left out, the loop signs in 9000000001.
   */
  worker?: string;
  /** From the tabs to the form, and what is entered there. */
  enter: (page: Page, backend: Backend) => Promise<void>;
  /** The form at its next opening, where it takes no entries before the save has ended. */
  findsAtRest?: (page: Page, backend: Backend) => Promise<void>;
  /** The button that sends it. */
  button: string;
  /** What she reads over somebody else's screen. */
  told: string;
}

/**
 * Shared by two entries that differ in how her profile takes the new account, and so in what is
 * told.
 */
const createAccount: Omit<SlowSave, 'told'> = {
  path: 'abha/create/aadhaar/auth',
  async enter(page) {
    await openList(page, 'Pregnant Women');
    await openRow(page, 'Lakshmi Devi');
    for (const text of ['Create/Retrieve', 'Create/Retrieve ABHA using Aadhaar instantaneously', 'Aadhaar Demographic Auth']) {
      await shown(page, text).last().click();
    }
    await page.getByRole('checkbox').click();
  },
  button: 'VERIFY',
};

async function openParticipation(page: Page, backend: Backend) {
  await backend.open('FiftyYearsOfAnganwadi');
  await page.getByRole('button', { name: 'Daily Participation Details' }).click();
}

/**
 * The keys become the test titles. enter stops short of the sending button and has to work twice
 * in one test where findsAtRest is missing, the second time while the first save is still open.
 */
const SAVES: Record<string, SlowSave> = {
  'received stock': {
    path: 'stock/add',
    async enter(page) {
      await openFromMore(page, 'Stock Register');
      await page.getByRole('button', { name: 'Add THR Stock Received' }).click();
      await page.getByRole('textbox', { name: 'Pregnant Woman' }).fill('20');
    },
    button: 'Add Stock',
    told: 'Add THR Stock Received: Stock has been added successfully',
  },
  "a campaign's day": {
    path: 'daily-participants/add',
    async enter(page, backend) {
      await openParticipation(page, backend);
      await page.getByRole('textbox').first().fill('7');
    },
    async findsAtRest(page, backend) {
      await openParticipation(page, backend);
      await expect(page.getByRole('textbox').first()).not.toBeEditable();
    },
    button: 'SUBMIT',
    told: 'Daily Participation Details: Data saved successfully',
  },
  "a ticket's reply": {
    path: 'os-tickets/reply-ticket',
    async enter(page) {
      await openFromMore(page, 'Raise Issue');
      // The first press brings up the field, the second runs the search.
      await press(page, 'Search');
      await page.getByPlaceholder('Search Ticket ID').fill('100001');
      await press(page, 'Search');
      await page.getByRole('button', { name: 'Ticket ID: 100001' }).click();
      await page.getByLabel('Reply').fill('Any news?');
    },
    button: 'REPLY',
    told: 'Ticket 100001: Message Submitted Successfully',
  },
  "a worker's own profile": {
    path: 'aww/update-profile',
    async enter(page) {
      await tab(page, 'More').click();
      await page.getByRole('link', { name: 'View Profile' }).click();
      await press(page, 'Menu');
      await press(page, 'Update Profile');
      // Until the sheet has gone it keeps the keyboard's focus.
      await expect(button(page, 'Update Profile')).toHaveCount(0);
      await page.getByLabel('Aadhaar Number').fill('100010035008');
    },
    button: 'SUBMIT',
    told: 'My Profile: Account successfully updated. Please relogin to view updated profile',
  },
  "a child's measurement": {
    path: 'save/growth/data/v11',
    async enter(page) {
      await openList(page, 'Children (0 - 6 Months)');
      await chooseFromMenu(page, 'Rohan Maurya', 'Growth Monitoring');
      await page.getByPlaceholder('Enter Height').fill('56');
      await page.getByPlaceholder('Enter Weight').fill('3.6');
      // PROCEED belongs to the way in; the save leaves with SUBMIT on the step after it.
      await press(page, 'PROCEED');
    },
    button: 'SUBMIT',
    told: 'Rohan Maurya: Data saved successfully',
  },
  'a vaccination': {
    path: 'vaccinations/v1',
    async enter(page) {
      await tab(page, 'Home').first().click();
      await button(page, /Vaccination/).click();
      await button(page, /6 Months-3 Years/).click();
      await tab(page, 'OVERDUE').click();
      await shown(page, 'MR 1').first().click();
      await button(page, /Overdue/).click();
      await pickDay(page, 'Date of Vaccination', '14 July 2026');
    },
    button: 'SUBMIT',
    told: 'Pari Nishad: Date submitted successfully',
  },
  'an accepted request': {
    path: 'beneficiary-requests/update',
    async enter(page) {
      await page.getByRole('tab', { name: 'Home', exact: true }).click();
      await page.getByRole('button', { name: 'Beneficiary Interface Request' }).click();
      const request = page.getByRole('listitem').filter({ hasText: '14/07/2026', visible: true });
      await request.getByRole('button', { name: 'View Profile' }).click();
    },
    button: 'Accept',
    told: 'Savitri Gautam: Beneficiary profile will be created within 12 hours.',
  },
  "a pregnancy's end": {
    path: 'beneficiary/miscarriage-abortion',
    async enter(page) {
      await openList(page, 'Pregnant Women');
      await chooseFromMenu(page, 'Sarita', 'Miscarriage/Abortion/Still Birth');
      await page.getByRole('switch', { name: 'Miscarriage' }).click();
      await pickDay(page, 'Date of Miscarriage', '8');
      // Here SUBMIT only asks back and Yes sends, so SUBMIT is part of entering.
      await press(page, 'SUBMIT');
    },
    button: 'Yes',
    told: 'Sarita Devi: Your request has been submitted successfully',
  },
  'a health account': { ...createAccount, told: 'Lakshmi Devi: ABHA is successfully linked with profile.' },
  'a health account that her profile refuses': {
    ...createAccount,
    async enter(page, backend) {
      // The request that the test holds back goes through in the end, and the refusal comes from
      // another key; its message must reach the worker under the woman's name.
      await backend.rules({ key: 'BENEFICIARY_ABHA', times: 2, status_code: 422, message: 'Not now.' });
      await createAccount.enter(page, backend);
    },
    told: 'Lakshmi Devi: Not now.',
  },
};

/** Back to the tabs, however many screens are open. */
async function leave(page: Page) {
  await expect(async () => {
    // Back is pressed just when the tabs aren't showing, so that no press goes beyond them. Each
    // round gives them 500 ms to appear before toPass tries again.
    if (!(await workerTabs(page).isVisible())) await pressBack(page);
    await expect(workerTabs(page)).toBeVisible({ timeout: 500 });
  }).toPass();
}

/** What she could still type, choose or date, where no dialog covers it. */
const openEntries = (page: Page) =>
  page
    .locator('body:not(:has([aria-modal=true]))')
    .locator(
      ':is(input, textarea):not([readonly]), :is([role=radio], [role=switch], [role=button][aria-label*=date i]):not([aria-disabled=true])',
    )
    .filter({ visible: true });

for (const [name, { path, worker = '9000000001', enter, findsAtRest, button: submit, told }] of Object.entries(SAVES)) {
  test(`${name}: a slow save that is left and entered again is stored once, and told by its name`, async ({ page, backend }) => {
    await page.goto('/');
    await signIn(page, worker);
    await expect(workerTabs(page)).toBeVisible();
    let sent = 0;
    // Becomes the promise's resolve, so calling answer() lets the waiting requests go; later ones
    // would pass without waiting.
    let answer = () => {};
    const answered = new Promise<void>(resolve => (answer = resolve));
    await page.route(`**/${path}`, async route => {
      // Counted on arrival, before the wait, so a second request shows even while both are held.
      sent += 1;
      await answered;
      await route.continue();
    });

    await enter(page, backend);
    await press(page, submit);
    await page.clock.fastForward(1000);
    await expect(
      page
        .getByTestId('at work')
        .or(page.getByRole('progressbar', { name: 'Loading' }))
        .first(),
    ).toBeVisible();
    // While the save runs, nothing on the form may take an entry, or she could change what has
    // already been sent.
    await expect(openEntries(page)).toHaveCount(0);
    await leave(page);
    if (findsAtRest) {
      await findsAtRest(page, backend);
    } else {
      // The same entries are made and sent again while the first request hangs; the form may take
      // the press, but sent must stay at 1.
      await enter(page, backend);
      await press(page, submit);
    }
    await leave(page);
    await openList(page, 'Pregnant Women');
    // Another woman's page is open when the answer comes, so the message has to name its form or
    // person, and the finished save must not move the worker off this page.
    await openRow(page, 'Radha Devi');

    answer();
    await expect(page.getByText(told)).toBeVisible();
    await expect(heading(page, 'Radha Devi')).toBeVisible();
    expect(sent).toBe(1);
  });
}
