// What the commands share. Plain JavaScript: it runs before any package is installed.
import { spawn, spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';

process.chdir(new URL('..', import.meta.url).pathname.replace(/^\/(?=\w:)/, ''));

/** The build tools neither wait for a network nor tell anyone of their use. */
Object.assign(process.env, { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' });

/** The local back end and whatever is tested against it know no other settings, whichever `.env.local` names for a release. */
export const useDevelopmentSettings = () => void (process.env.VELORA_SETTINGS = 'settings/development.json');

const packages = 'node_modules/';
export const tools = {
  expo: `${packages}expo/bin/cli`,
  eslint: `${packages}eslint/bin/eslint.js`,
  jest: `${packages}jest/bin/jest.js`,
  playwright: `${packages}@playwright/test/cli.js`,
  prettier: `${packages}prettier/bin/prettier.cjs`,
  tsc: `${packages}typescript/bin/tsc`,
};

/** Every package of the lock file is there in its version; those for other kinds of machine may be missing. */
function packagesAreCurrent() {
  const read = file => JSON.parse(readFileSync(file, 'utf8')).packages;
  if (!existsSync(`${packages}.package-lock.json`)) return false;
  const installed = read(`${packages}.package-lock.json`);
  return Object.entries(read('package-lock.json')).every(
    ([path, { version, optional, devOptional }]) =>
      path === '' || installed[path]?.version === version || (!installed[path] && (optional || devOptional)),
  );
}

export function installPackages() {
  const [major, minor] = process.versions.node.split('.').map(Number);
  if (major < 20 || (major === 20 && minor < 19)) {
    throw new Error(`Node.js ${process.versions.node} is too old; 20.19 or newer is needed.`);
  }
  if (packagesAreCurrent()) return;
  console.log('Installing packages; this takes a minute or two ...');
  const npm = process.env.npm_execpath;
  const install = existsSync(packages) ? ['install', '--no-save'] : ['ci'];
  const args = [...install, '--no-audit', '--no-fund', '--loglevel=error'];
  const { status } = npm
    ? spawnSync(process.execPath, [npm, ...args], { stdio: 'inherit' })
    : spawnSync('npm', args, { stdio: 'inherit', shell: process.platform === 'win32' });
  if (status !== 0) throw new Error('The packages could not be installed; see above.');
}

/** The programs' own search path, since `which` isn't everywhere. */
export function findOnPath(...names) {
  const endings = process.platform === 'win32' ? ['.exe', '.cmd', '.bat'] : [''];
  const folders = (process.env.PATH ?? '').split(delimiter);
  const places = names.flatMap(name => folders.flatMap(folder => endings.map(end => join(folder, name + end))));
  return places.find(existsSync);
}

/** Runs one of the tools to its end and gives its exit code with all that it printed; `show` prints it at once, too. */
export function run(args, { env = {}, show = false, cwd } = {}) {
  return new Promise(resolve => {
    let output = '';
    const child = spawn(process.execPath, args, {
      cwd,
      env: { ...process.env, ...env },
      stdio: ['ignore', 'pipe', 'pipe'],
    });
    for (const stream of [child.stdout, child.stderr]) {
      stream.on('data', data => (output += data));
      if (show) stream.pipe(process.stdout);
    }
    child.on('close', code => resolve({ code: code ?? 1, output }));
  });
}

/** Says what is wrong in one line; the trace helps nobody who types a command. */
export async function main(command) {
  try {
    process.exitCode = (await command()) ?? 0;
  } catch (error) {
    console.error(error.message);
    process.exitCode = 1;
  }
}
