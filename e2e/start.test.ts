import type { Page } from '@playwright/test';
import { expect, restart, signIn, test, welcome, workerTabs } from './support';

/** Words that stand in the code of the PDF reader and of the face reader, wherever that code is put. */
const READERS = /PDFDocumentLoadingTask|tfjsflags/;

/** Notes the face models that the page asks for, and the programs that hold one of the readers. */
function watchHeavyFiles(page: Page) {
  const addresses = new Set<string>();
  page.on('request', request => addresses.add(request.url()));
  return async () => {
    const heavy = [...addresses].filter(address => /\.bin$|tfjs.*\.wasm$/.test(address));
    for (const address of [...addresses].filter(one => one.endsWith('.js'))) {
      if (READERS.test(await (await fetch(address)).text())) heavy.push(address);
    }
    return heavy;
  };
}

/** Calls every registered screen's loader to learn its module, and names those whose module had run before. */
const screensThatRan = (page: Page) =>
  page.evaluate(() => {
    const { modulesThatRan, modulesAskedFor: asked, __r: require } = window as any;
    const ran: number[] = [...modulesThatRan];
    const features: { screens?: Record<string, () => unknown> }[] = ran.map(id => require(id)?.features).find(Array.isArray)!;
    return features
      .flatMap(({ screens = {} }) => Object.entries(screens))
      .filter(([, load]) => {
        asked.clear();
        load();
        // A loader that asks for no module has had its screen all along.
        return asked.size === 0 || ran.includes([...asked][0]);
      })
      .map(([name]) => name);
  });

test('a start runs no screen but the first, and fetches neither face models nor the PDF reader', async ({ page, backend }) => {
  const heavyFiles = watchHeavyFiles(page);
  await page.goto('/');
  await expect(welcome(page)).toBeVisible();
  expect(await screensThatRan(page)).toEqual(['BeneficiaryInterfaceWelcomeScreen']);

  await signIn(page, '9000000001');
  await expect(workerTabs(page)).toBeVisible();
  await restart(page);
  // The home has set its work going by the time it shows the centre, and a message would reach the app.
  await expect(page.getByText('Bhawanipur 1')).toBeVisible();
  await expect.poll(backend.runningApps).toBe(1);
  expect(await screensThatRan(page)).toEqual(['PreHome']);
  expect(await heavyFiles()).toEqual([]);
});
