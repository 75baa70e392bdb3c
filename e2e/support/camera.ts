import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from '@playwright/test';

/** A sample person has the face that fits sex and age: under 17 the schoolgirl's, under 27 the young woman's. */
export type Sitter = 'woman' | 'youngWoman' | 'schoolgirl' | 'man' | 'boy' | 'smallGirl' | 'nobody';

function drawings(sitter: Sitter): string[] {
  if (sitter === 'nobody') return [];
  const open = readFileSync(join(__dirname, 'portraits', `${sitter}.svg`), 'utf8');
  const shut = open.replace('class="shut" display="none"', '').replace('class="open"', 'display="none"');
  return [open, shut].map(svg => `data:image/svg+xml;base64,${Buffer.from(svg).toString('base64')}`);
}

/**
 * Runs in the page. The eyes change only between two looks at the picture, so no blink is missed however slowly a busy
 * machine reads; and after an uneven number of looks, so that no rhythm of the reader's falls in with it.
 */
const CAMERA = `(() => {
  const canvas = Object.assign(document.createElement('canvas'), { width: 480, height: 480 });
  const camera = { drawings: [], blinks: true, tracks: [] };
  const SHUT = [false, false, true, true, false, false, false, true];
  let looks = 0;

  const drawImage = CanvasRenderingContext2D.prototype.drawImage;
  const paint = () => {
    const pen = canvas.getContext('2d');
    pen.fillStyle = '#DCE6EE';
    pen.fillRect(0, 0, 480, 480);
    const drawing = camera.drawings[camera.blinks && SHUT[looks % SHUT.length] ? 1 : 0];
    if (drawing) drawImage.call(pen, drawing, 0, 0);
  };
  CanvasRenderingContext2D.prototype.drawImage = function (source, ...place) {
    drawImage.call(this, source, ...place);
    if (!(source instanceof HTMLVideoElement)) return;
    looks++;
    paint();
  };

  const real = navigator.mediaDevices.getUserMedia.bind(navigator.mediaDevices);
  navigator.mediaDevices.getUserMedia = async wishes => {
    if (!wishes.video) return real(wishes);
    const stream = canvas.captureStream();
    const [track] = stream.getTracks();
    camera.tracks.push(track);
    looks = 0;
    // A canvas sends a picture only when it is painted.
    const run = () => track.readyState === 'live' && (paint(), setTimeout(run, 100));
    run();
    return stream;
  };
  return camera;
})()`;

/** What a page runs to have someone before its camera. A photograph is one who doesn't blink. */
export const cameraScript = (sitter: Sitter, { blinks = true } = {}): string =>
  `(async () => {
    const camera = (window.camera ??= ${CAMERA});
    camera.blinks = ${blinks};
    camera.drawings = await Promise.all(${JSON.stringify(drawings(sitter))}.map(async src => {
      const drawing = Object.assign(new Image(), { src });
      await drawing.decode();
      // Drawn once: shading it anew for every picture would take longer than reading it.
      const sheet = new OffscreenCanvas(480, 480);
      sheet.getContext('2d').drawImage(drawing, 0, 0);
      return sheet.transferToImageBitmap();
    }));
  })()`;

/** Holds until the page is loaded again. */
export const showToCamera = (page: Page, sitter: Sitter, how?: { blinks: boolean }): Promise<void> =>
  page.evaluate(cameraScript(sitter, how));

/** Whether the app holds the camera now. */
export const cameraIsOn = (page: Page): Promise<boolean> =>
  page.evaluate(`window.camera.tracks.some(track => track.readyState === 'live')`);

/** For what is expected after a capture: on a busy machine the models load and read slowly. */
export const CAPTURED = { timeout: 90_000 };
