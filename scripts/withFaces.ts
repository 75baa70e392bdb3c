import { copyFileSync, mkdirSync } from 'node:fs';
import { join } from 'node:path';
import { withDangerousMod, type ConfigPlugin } from 'expo/config-plugins';

// In this place a font is the path of its file.
require.extensions['.ttf'] = (module, file) => {
  module.exports = file;
};

/** Puts the app's faces where a text on the phone looks for one by name. So no start waits until they are loaded. */
export const withFaces: ConfigPlugin = config =>
  withDangerousMod(config, [
    'android',
    native => {
      const folder = join(native.modRequest.platformProjectRoot, 'app/src/main/assets/fonts');
      mkdirSync(folder, { recursive: true });
      // eslint-disable-next-line @typescript-eslint/no-require-imports -- fonts must be paths by then
      const { FACES } = require('../src/ui/fontFaces') as { FACES: Record<string, string> };
      for (const [name, file] of Object.entries(FACES)) copyFileSync(file, join(folder, `${name}.ttf`));
      return native;
    },
  ]);
