const { readFileSync } = require('node:fs');
const { join } = require('node:path');
const { getConfig } = require('expo/config');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// The app's settings are built into the bundle; with others, what the cache holds is out of date.
config.cacheVersion = JSON.stringify(getConfig(__dirname, { isPublicConfig: true }).exp);
// For the phone, a 'use dom' component is cached with its whole path, which is wrong for another checkout on this machine.
if (!process.argv.includes('web')) config.cacheVersion += __dirname;

// A module runs when it is first used, not when it is named: the start runs less than half as much.
const { getTransformOptions } = config.transformer;
config.transformer.getTransformOptions = async (...asked) => {
  const options = await getTransformOptions(...asked);
  return { ...options, transform: { ...options.transform, inlineRequires: true } };
};

// The browser's SQLite and the face reader are WebAssembly; the face models' weights are plain bytes.
config.resolver.assetExts.push('wasm', 'bin');

// The face reader's package offers neither its browser form nor its models under a name that a bundler finds.
const FACE_READER = '@vladmandic/human';
config.resolver.resolveRequest = (context, name, platform) => {
  const file = name === FACE_READER ? `${name}/dist/human.esm.js` : name;
  return context.resolveRequest(context, file.startsWith(FACE_READER) ? join(__dirname, 'node_modules', file) : name, platform);
};

// `npm start`: the browser's page goes by the local back end's clock. A phone has its own, and so has the exported app.
const isForBrowser = process.argv.includes('--web');
if (isForBrowser) {
  const { getRunModuleStatement } = config.serializer;
  const pageClock = readFileSync(join(__dirname, 'backend/dev/pageClock.js'), 'utf8');
  config.serializer.getRunModuleStatement = (...ofModule) => `${pageClock}${getRunModuleStatement(...ofModule)}`;
}

// The local back end answers on the app's own origin, before the dev server does.
config.server.enhanceMiddleware = devServer => {
  require('tsx/cjs');
  const { createBackend } = require('./backend');
  const { hosts } = require('./settings/development.json');
  const starting = createBackend({ origin: hosts.mainApi, isAlwaysOpen: isForBrowser });
  return (req, res, next) =>
    starting.then(backend => backend.handle(req, res, error => (error ? next(error) : devServer(req, res, next))), next);
};

module.exports = config;
