// npm test                    everything
// npm test -- journeys        one step, with what it needs
// npm test -- unit src/core   one step, with arguments for its tool (a file, --ui, -t "some name" ...)
import { existsSync, mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, relative, resolve } from 'node:path';
import { stripVTControlCharacters } from 'node:util';
import { findBrowser } from './browser.mjs';
import { installPackages, main, run, tools, useDevelopmentSettings } from './tools.mjs';

const scratch = mkdtempSync(join(tmpdir(), 'velora-test-'));
const inScratch = name => join(scratch, name);
process.on('exit', () => rmSync(scratch, { recursive: true, force: true }));
process.on('SIGINT', () => process.exit(130));

/** Where a failed journey leaves its pictures. */
const pictures = resolve('test-results', String(process.pid));

const readJson = file => (existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')) : undefined);

const nodeTest = ['--test', '--test-reporter=tap'];
const countOfNode = output => ['pass', 'fail'].map(word => Number(new RegExp(`^# ${word} (\\d+)`, 'm').exec(output)?.[1] ?? 0));

const LONGEST_REASON = 20;

/** The journeys of Playwright's report that failed at first and passed when they were run again, with where and why each had failed. */
const retriedIn = ({ specs = [], suites = [] }) => [
  ...specs.flatMap(({ file, title, tests }) =>
    tests
      .filter(({ status }) => status === 'flaky')
      .map(({ results: [{ error, errorLocation: at }] }) => {
        const place = at ? `${relative('', at.file)}:${at.line}` : `e2e/${file}`;
        const reason = stripVTControlCharacters(error?.message ?? '')
          .split('\n')
          .filter(line => line.trim());
        return [`${place}: ${title}`, ...reason.slice(0, LONGEST_REASON)].join('\n      ');
      }),
  ),
  ...suites.flatMap(retriedIn),
];

const [only, ...argsOfOnly] = process.argv.slice(2);

/**
 * A step without tests of its own counts as one. `needs` names the step whose result it works on; `count` reads how
 * many tests passed and failed; `remarks` are worth reading even when all went well.
 */
const steps = {
  types: { run: tool => tool([tools.tsc, '--noEmit']) },
  format: { run: (tool, args) => tool([tools.prettier, '--check', ...(args.length > 0 ? args : ['.'])]) },
  lint: { run: (tool, args) => tool([tools.eslint, '--max-warnings=0', ...(args.length > 0 ? args : ['.'])]) },
  unit: {
    run: (tool, args) => tool([tools.jest, '--maxWorkers=50%', '--json', `--outputFile=${inScratch('unit.json')}`, ...args]),
    count() {
      const result = readJson(inScratch('unit.json'));
      return result && [result.numPassedTests, result.numFailedTests + result.numRuntimeErrorTestSuites];
    },
  },
  web: { run: tool => tool([tools.expo, 'export', '-p', 'web', '--output-dir', inScratch('web')]) },
  journeys: {
    needs: 'web',
    run: async (tool, args) =>
      tool([tools.playwright, 'test', '-c', 'e2e', '--reporter=list,json', ...args], {
        CHROMIUM_PATH: await findBrowser(),
        E2E_APP: inScratch('web'),
        E2E_OUTPUT: pictures,
        PLAYWRIGHT_JSON_OUTPUT_FILE: inScratch('journeys.json'),
      }),
    count() {
      const stats = readJson(inScratch('journeys.json'))?.stats;
      return stats && [stats.expected + stats.flaky, stats.unexpected];
    },
    remarks: () => retriedIn(readJson(inScratch('journeys.json')) ?? {}).map(journey => `needed a retry: ${journey}`),
  },
  android: {
    needs: 'web',
    async run(tool) {
      // The files as they go into the app's package; the program as text, which the tests let the phone's own compiler read.
      const assets = inScratch('android/assets');
      const form = ['--platform', 'android', '--entry-file', 'index.ts', '--dev', 'false', '--minify', 'false'];
      const places = ['--bundle-output', join(assets, 'index.android.bundle'), '--assets-dest', inScratch('android/res')];
      const built = await tool([tools.expo, 'export:embed', ...form, ...places]);
      if (built.code !== 0) return built;
      return tool([...nodeTest, 'scripts/androidApp.test.mjs', 'scripts/cameraPage.test.mjs', 'scripts/pdfPage.test.mjs'], {
        ANDROID_ASSETS: assets,
        CHROMIUM_PATH: await findBrowser(),
      });
    },
    count: countOfNode,
  },
  native: { run: tool => tool([...nodeTest, 'scripts/nativeProject.test.mjs']), count: countOfNode },
};

const results = {};

/** Starts a step once, after the one that it needs. */
const start = (name, args = []) => (results[name] ??= finish(name, args));

async function finish(name, args) {
  const { needs, count, remarks } = steps[name];
  if (needs && !(await start(needs)).good) {
    console.log(`✗ ${name.padEnd(9)} not run: ${needs} failed`);
    return { good: false, passed: 0, failed: 1 };
  }
  const began = Date.now();
  // Who asks for one step wants to see it at work; of many, only what failed is worth reading.
  const show = name === only;
  const { code, output } = await steps[name].run((args, env) => run(args, { env, show }), args);
  const good = code === 0;
  const [passed, failed] = count?.(output) ?? [good ? 1 : 0, good ? 0 : 1];
  const seconds = ((Date.now() - began) / 1000).toFixed(0);
  const tests = count ? `  ${passed} passed${failed > 0 ? `, ${failed} failed` : ''}` : '';
  console.log(`${good ? '✓' : '✗'} ${name.padEnd(9)} ${seconds.padStart(4)} s${tests}`);
  for (const remark of remarks?.() ?? []) console.log(`  ! ${remark}`);
  if (!good && !show) console.log(`\n${output.trim()}\n`);
  // A tool that stops before its first test has failed as well.
  return { good, passed, failed: good ? failed : Math.max(1, failed) };
}

await main(async () => {
  if (only && !steps[only]) throw new Error(`There is no step "${only}". Steps: ${Object.keys(steps).join(', ')}`);
  installPackages();
  useDevelopmentSettings();
  const done = await Promise.all(only ? [start(only, argsOfOnly)] : Object.keys(steps).map(name => start(name)));
  const total = key => done.reduce((sum, step) => sum + step[key], 0);
  if (results.journeys && (await results.journeys).good) rmSync(pictures, { recursive: true, force: true });
  console.log(`\n${total('passed')} passed, ${total('failed')} failed`);
  return total('failed') > 0 ? 1 : 0;
});
