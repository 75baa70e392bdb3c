/* eslint-disable @typescript-eslint/no-require-imports -- the bundler packs what is required as a file of the app */
import { Human, type Config } from '@vladmandic/human';

const addressOf = (asset: string | { uri: string }) => new URL(typeof asset === 'string' ? asset : asset.uri, document.baseURI).href;

const MODELS = {
  'packed://blazeface.json': {
    layout: require('@vladmandic/human/models/blazeface.json'),
    weights: require('@vladmandic/human/models/blazeface.bin'),
  },
  'packed://facemesh.json': {
    layout: require('@vladmandic/human/models/facemesh.json'),
    weights: require('@vladmandic/human/models/facemesh.bin'),
  },
  'packed://faceres.json': {
    layout: require('@vladmandic/human/models/faceres.json'),
    weights: require('@vladmandic/human/models/faceres.bin'),
  },
};

const WITH_SIMD = require('@tensorflow/tfjs-backend-wasm/dist/tfjs-backend-wasm-simd.wasm');
const FOR_OLD_PHONES = require('@tensorflow/tfjs-backend-wasm/dist/tfjs-backend-wasm.wasm');

const OFF = { enabled: false };

const settings = (): Partial<Config> => ({
  // Without a graphics chip WebGL is six times slower.
  backend: 'wasm',
  // The package hands this on as it is, to a reader that also takes an address for each file.
  wasmPath: {
    'tfjs-backend-wasm.wasm': addressOf(FOR_OLD_PHONES),
    'tfjs-backend-wasm-simd.wasm': addressOf(WITH_SIMD),
    'tfjs-backend-wasm-threaded-simd.wasm': addressOf(WITH_SIMD),
  } as unknown as string,
  modelBasePath: 'packed://',
  cacheModels: false,
  validateModels: false,
  // Every picture is read afresh: a remembered result would hide a blink.
  cacheSensitivity: 0,
  warmup: 'none',
  face: {
    detector: { maxDetected: 2, minConfidence: 0.5 },
    iris: OFF,
    emotion: OFF,
  },
  filter: OFF,
  gesture: OFF,
  body: OFF,
  hand: OFF,
});

/** On the phone the page and its files come from `file:`, where the web view refuses `fetch`. */
const readFile = (address: string) =>
  new Promise<ArrayBuffer>((resolve, reject) => {
    const request = new XMLHttpRequest();
    const fail = () => reject(new Error(`Could not read ${address}`));
    request.open('GET', address);
    request.responseType = 'arraybuffer';
    request.onload = () => (request.status < 400 ? resolve(request.response) : fail());
    request.onerror = fail;
    request.send();
  });

async function load(): Promise<Human> {
  const models = await Promise.all(
    Object.entries(MODELS).map(async ([name, { layout, weights }]) => {
      const weightData = await readFile(addressOf(weights));
      const weightSpecs = layout.weightsManifest.flatMap((group: { weights: unknown[] }) => group.weights);
      return [name, { ...layout, weightSpecs, weightData }] as const;
    }),
  );
  const packed = new Map(models);
  const human = new Human(settings());
  human.tf.env().set('WASM_HAS_MULTITHREAD_SUPPORT', false);
  human.tf.io.registerLoadRouter((name: string) => (packed.has(name) ? { load: async () => packed.get(name) } : null));
  await human.load();
  // The package only logs what it couldn't load.
  if (human.tf.getBackend() !== 'wasm' || human.models.loaded().length < packed.size) throw new Error('No face models');
  packed.clear();
  return human;
}

let loading: Promise<Human> | undefined;

/** The face models, which ship with the app. They are loaded once; after a failure the next capture tries again. */
export const faceModels = (): Promise<Human> =>
  (loading ??= load().catch(error => {
    loading = undefined;
    throw error;
  }));
