import { act, renderHook } from '@testing-library/react-native';
import { requestAppPermission } from '../../core/appPermission';
import { serializeBase64 } from '../../core/envelope';
import { captureFace, matchFace, openCamera } from './captureFace';
import { guide, UNSEEN, type FaceReading, type Prompt } from './guidance';
import { captureMethod } from './settings';
import { useFaceCapture } from './useFaceCapture';
import { readVector } from './vectors';

jest.mock('../../core/appPermission');
jest.mock('../../platform/files', () => ({ cacheFolder: 'cache/', writeFile: async () => undefined }));

const VECTOR = Array.from({ length: 1024 }, (_, at) => at / 100);

describe('what is said to a row of pictures', () => {
  const good = { offCentre: 0.03, size: 0.5, yaw: 2, roll: -1, pitch: 4, light: 0.5, sharpness: 0.3, eyeOpening: 0.36 };
  const face = (change: Partial<FaceReading> = {}) => [{ ...good, ...change }];
  const open = face();
  const shut = face({ eyeOpening: 0.2 });
  const narrow = (eyeOpening: number) => face({ eyeOpening });

  test.each<[string, FaceReading[][], Prompt]>([
    ['nobody', [[]], 'nobody'],
    ['two people', [[good, good]], 'severalFaces'],
    ['the place comes before size and light', [face({ offCentre: 0.3, size: 0.1, light: 0 })], 'insideCircle'],
    ['too small', [face({ size: 0.3 })], 'closer'],
    ['too large', [face({ size: 0.8 })], 'away'],
    ['turned aside', [face({ yaw: -30 })], 'keepStraight'],
    ['looking down', [face({ pitch: 30 })], 'headUp'],
    ['looking up', [face({ pitch: -30 })], 'headDown'],
    ['dark, and so without edges', [face({ light: 0.1, sharpness: 0 })], 'tooDark'],
    ['glaring', [face({ light: 0.95 })], 'tooBright'],
    ['shaken', [face({ sharpness: 0.05 })], 'blurry'],
    ['a blink', [open, shut, open], 'perfect'],
    ['a blink of narrow eyes', [narrow(0.2), narrow(0.11), narrow(0.19)], 'perfect'],
    ['eyes that stay shut', [open, shut, shut], 'openBothEyes'],
    ['a photograph in a trembling hand', [open, narrow(0.3), narrow(0.38), narrow(0.29), open], 'blink'],
    ['eyes that only opened', [shut, shut, open, open], 'blink'],
    ['a blink, then another face', [open, shut, [], open, open], 'blink'],
    ['eyes misread in a shaken picture', [open, face({ eyeOpening: 0.1, sharpness: 0 }), open], 'blink'],
    ['a shaken picture after the blink', [open, shut, face({ sharpness: 0 }), open], 'perfect'],
  ])('%s', (_, pictures, last) => {
    let eyes = UNSEEN;
    const said = pictures.map(faces => {
      const step = guide(faces, eyes);
      eyes = step.eyes;
      return step.prompt;
    });
    expect(said.pop()).toBe(last);
    expect(said).not.toContain('perfect');
  });
});

test.each([
  ['plain', `${JSON.stringify(VECTOR)}\n`, VECTOR],
  ['serialised by a server', `s:99:"${JSON.stringify(VECTOR)}";`, VECTOR],
  ['serialised by the app', atob(serializeBase64(VECTOR)), VECTOR],
  ['of another length', '[1,2,3]', []],
  ['with a hole', JSON.stringify([null, ...VECTOR.slice(1)]), []],
  ['cut off', '[1,2,', null],
  ['an error page', '{"message":"Forbidden"}', null],
  ['missing', undefined, null],
])('a vector that is %s', (_, text, vector) => expect(readVector(text)).toEqual(vector));

test.each([
  [true, 1.9, 'video'],
  [true, 1.91, 'image'],
  [false, 1, 'image'],
  [true, undefined, 'image'],
])('online %s with %s GiB: %s', (isOnline, memory, method) => expect(captureMethod(isOnline, memory)).toBe(method));

describe('opening the camera', () => {
  const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
  beforeEach(() => {
    jest.useFakeTimers();
    jest.mocked(requestAppPermission).mockResolvedValue(true);
  });

  test('two presses make one capture, a second after the last', async () => {
    const first = captureFace();
    await wait(600);
    const second = captureFace();
    await wait(999);
    expect(openCamera.get()).toBeUndefined();
    await wait(1);
    openCamera.get()!.end({ type: 'photo', photo: 'jpeg', vector: VECTOR });
    expect(await Promise.all([first, second])).toEqual([{ type: 'nothing' }, { type: 'image', photo: 'jpeg', vector: VECTOR }]);
    expect(openCamera.get()).toBeUndefined();
  });

  test.each([
    ['a photo', () => captureFace(), { type: 'nothing' }],
    ['a video', () => captureFace({ method: 'video' }), { type: 'failed' }],
    ['a match', () => matchFace(VECTOR), 'failed'],
  ])('leaving %s', async (_, start, outcome) => {
    const running = start();
    await wait(1000);
    openCamera.get()!.end({ type: 'left' });
    expect(await running).toEqual(outcome);
  });

  test('not without the permission', async () => {
    jest.mocked(requestAppPermission).mockResolvedValue(false);
    expect(await captureFace({ waitMs: 0 })).toEqual({ type: 'nothing' });
  });

  test.each([500, 1500])('a screen that goes %s ms after the press takes its capture along', async ms => {
    const screen = renderHook(useFaceCapture);
    const running = screen.result.current.captureFace();
    await wait(ms);
    screen.unmount();
    await wait(1000);
    expect(openCamera.get()).toBeUndefined();
    expect(await running).toEqual({ type: 'nothing' });
  });
});
