// The page that the phone's web view loads for a face capture, opened as the phone does: from the app's own files.
import assert from 'node:assert/strict';
import { createRequire } from 'node:module';
import { test } from 'node:test';
import 'tsx/cjs';
import { openPage } from './phone/webView.mjs';

const require = createRequire(import.meta.url);
const { cameraScript } = require('../e2e/support/camera.ts');
const { portrait, PORTRAITS } = require('../backend/data/faces.ts');
const { isSameFace } = require('../src/identity/capture/vectors.ts');

test("without a network the phone's camera page reads each sample face, and knows it from the others", async t => {
  const page = await openPage(t, {
    holding: 'getUserMedia',
    props: { job: { type: 'photo' } },
    answers: { onPrompt: null, onEnd: null },
    script: cameraScript('nobody'),
  });

  for (const name of PORTRAITS) {
    await page.evaluate(cameraScript(name));
    const { type, photo, vector } = await (await page.waitForFunction('calls.onEnd?.[0]', null, { timeout: 180_000 })).jsonValue();
    assert.equal(type, 'photo');
    assert.match(photo, /^\/9j\//, 'a JPEG');
    assert.equal(vector.length, 1024);
    assert.deepEqual(
      PORTRAITS.filter(other => isSameFace(vector, portrait(other).vector)),
      [name],
    );
    await page.reload();
  }
});
