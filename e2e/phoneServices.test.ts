/*
 * Drives a sample gallery in the browser to check sound, video and a kept PDF. Both tests enter
 * through openSamples, which loads the page anew, so a second call also stands for a restart of
 * the app. The PDF test collects request addresses from before the first load and judges that one
 * list at two points: before the viewer opens, and at the very end.
 */
import type { Locator, Page } from '@playwright/test';
import { readFile } from 'node:fs/promises';
import { expect, test } from './support';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

async function openSamples(page: Page) {
  await page.goto('/?gallery');
  await press(page, 'services');
}

/** How many pixels of a page are dark. */
const ink = (sheet: Locator) =>
  sheet.locator('canvas').evaluate((canvas: HTMLCanvasElement) => {
    const { data } = canvas.getContext('2d')!.getImageData(0, 0, canvas.width, canvas.height);
    // The data holds four bytes for each pixel, so indexes 0, 4, 8 and so on are the red values,
    // and one below 100 counts as dark.
    return data.filter((value, index) => index % 4 === 0 && value < 100).length;
  });

test('a sound plays to its end, and a video tells a seek from playing', async ({ page }) => {
  await openSamples(page);
  await press(page, 'Play sound');
  await expect(page.getByText(/Sound playing at . of 3 s/)).toBeVisible();

  await press(page, 'Play video');
  await expect(page.getByText(/^Video at [1-9] s$/)).toBeVisible();
  await press(page, 'Seek to 19 s');
  await expect(page.getByText('Video at 20 s, seek, end')).toBeVisible();
  await expect(page.getByText('Sound ended at 3 of 3 s')).toBeVisible();

  await page.locator('video').evaluate(video => video.requestFullscreen());
  await expect(page.getByText('seek, end, fullScreen')).toBeAttached();
});

test('a PDF that was fetched once shows without network after a restart, and is saved as a download', async ({ page, phone }) => {
  const fetched: string[] = [];
  // Listening has to begin before the page opens, or the first fetch of the PDF would be missing
  // from the count at the end.
  page.on('request', request => fetched.push(request.url()));
  page.on('dialog', dialog => expect(dialog.message(), 'a script of the document').toBeUndefined());

  await openSamples(page);
  await expect(page.getByText('Just fetched')).toBeVisible();
  await phone.goOffline();
  await openSamples(page);
  await expect(page.getByText('Kept from before')).toBeVisible();
  expect(
    fetched.filter(address => /PdfPages/.test(address)),
    'the reader, before it is needed',
  ).toEqual([]);

  await press(page, 'Open in viewer');
  const [first, second] = [1, 2].map(number => page.getByRole('img', { name: `Page ${number} / 2` }));
  expect(await ink(first)).toBeGreaterThan(500);
  expect(await ink(second)).toBeGreaterThan(500);
  const width = async () => (await first.boundingBox())!.width;
  const before = await width();
  await press(page, 'Zoom in');
  // The page is redrawn some time after the press, so the width is polled: from 300 it must pass
  // 420.
  await expect.poll(width).toBeGreaterThan(before * 1.4);
  await page.getByRole('button', { name: 'Back' }).click();

  // The wait starts before the press, because a download that begins at once would otherwise be
  // missed.
  const [download] = await Promise.all([page.waitForEvent('download'), press(page, 'Save a copy')]);
  expect(download.suggestedFilename()).toBe('Two pages.pdf');
  // Latin1 turns each byte into one character, so binary content survives, and the s flag lets the
  // dot run across line breaks.
  expect(await readFile(await download.path(), 'latin1')).toMatch(/^%PDF-.*%%EOF\n$/s);
  expect(fetched.filter(address => address.endsWith('.pdf'))).toHaveLength(1);
});
