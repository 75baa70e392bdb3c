import type { Page } from '@playwright/test';
import { expect, signIn, test, workerTabs } from './support';
import { heading, openFromMore, openList, openRow, press, pressBack } from './support/screen';

/** Long enough for her to enter it again and to open somebody else. */
const ANSWER_MS = 10_000;

/** A save whose answer takes longer than the worker's patience. */
interface SlowSave {
  endpoint: string;
  worker?: string;
  /** From the tabs to the form, and what is entered there. */
  enter: (page: Page) => Promise<void>;
  /** The button that sends it. */
  button: string;
  /** What she reads over somebody else's screen. */
  told: string;
}

const SAVES: Record<string, SlowSave> = {
  'received stock': {
    endpoint: 'ADD_STOCK_RECEIVED',
    async enter(page) {
      await openFromMore(page, 'Stock Register');
      await page.getByRole('button', { name: 'Add THR Stock Received' }).click();
      await page.getByRole('textbox', { name: 'Pregnant Woman' }).fill('20');
    },
    button: 'Add Stock',
    told: 'Add THR Stock Received: Stock has been added successfully',
  },
};

/** Back to the tabs, however many screens are open. */
async function leave(page: Page) {
  await expect(async () => {
    if (!(await workerTabs(page).isVisible())) await pressBack(page);
    await expect(workerTabs(page)).toBeVisible({ timeout: 500 });
  }).toPass();
}

for (const [name, { endpoint, worker = '9000000001', enter, button, told }] of Object.entries(SAVES)) {
  test(`${name}: a slow save that is left and entered again is stored once, and told by its name`, async ({ page, backend }) => {
    await page.goto('/');
    await signIn(page, worker);
    await expect(workerTabs(page)).toBeVisible();
    await backend.rules({ key: endpoint, delayMs: ANSWER_MS });

    await enter(page);
    await press(page, button);
    await page.clock.fastForward(1000);
    await expect(
      page
        .getByTestId('at work')
        .or(page.getByRole('progressbar', { name: 'Loading' }))
        .first(),
    ).toBeVisible();
    await leave(page);
    await enter(page);
    await press(page, button);
    await leave(page);
    await openList(page, 'Pregnant Women');
    await openRow(page, 'Radha Devi');

    await expect(page.getByText(told)).toBeVisible();
    await expect(heading(page, 'Radha Devi')).toBeVisible();
    expect(await backend.log(endpoint)).toHaveLength(1);
  });
}
