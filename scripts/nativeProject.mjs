import { createHash } from 'node:crypto';
import { existsSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { run, tools } from './tools.mjs';

async function runTool(args) {
  const { code, output } = await run(args);
  if (code !== 0) throw new Error(output.trim());
}

/** The app's configuration as every native build reads it: with the settings that `.env.local` names. */
export async function buildConfig(root) {
  const folder = mkdtempSync(join(tmpdir(), 'velora-config-'));
  try {
    await runTool([resolve('node_modules/expo-constants/scripts/getAppConfig.js'), root, folder]);
    return JSON.parse(readFileSync(join(folder, 'app.config'), 'utf8'));
  } finally {
    rmSync(folder, { recursive: true });
  }
}

/** Generates the folder `android/`: anew when it was made from another configuration, which would never get into it. */
export async function makeNativeProject(root) {
  const config = await buildConfig(root);
  const pushService = config.extra.settings.googleServicesFile;
  const made = createHash('sha256').update(JSON.stringify(config));
  if (pushService) made.update(readFileSync(resolve(root, pushService)));
  const madeFrom = made.digest('hex');

  const note = join(root, 'android/.made-from');
  if (existsSync(note) && readFileSync(note, 'utf8') === madeFrom) return;
  rmSync(join(root, 'android'), { recursive: true, force: true });
  await runTool([resolve(tools.expo), 'prebuild', '-p', 'android', '--no-install', root]);
  writeFileSync(note, madeFrom);
}
