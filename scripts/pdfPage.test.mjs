// The page that the phone's web view loads for a PDF, opened as the phone does: from the app's own files.
import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { test } from 'node:test';
import { openPage } from './phone/webView.mjs';

test("without a network the phone's PDF page draws a document's pages", async t => {
  const page = await openPage(t, {
    holding: 'WorkerMessageHandler',
    props: { labels: { page: 'Page', zoomIn: 'Zoom in', zoomOut: 'Zoom out' } },
    answers: { read: readFileSync('src/ui/media/samples/twoPages.pdf', 'base64'), onLoad: null, onFailure: null },
  });

  const sheet = page.getByRole('img', { name: 'Page 1 / 2' }).locator('canvas');
  const hasInk = canvas =>
    canvas
      .getContext('2d')
      .getImageData(0, 0, canvas.width, canvas.height)
      .data.some(value => value < 100);
  assert.equal(await sheet.evaluate(hasInk, null, { timeout: 120_000 }), true);
  assert.deepEqual(await page.evaluate('calls'), { read: [], onLoad: [2] });
});
