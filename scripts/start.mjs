// npm start: the app and its local back end on one address, with nothing to set up before.
import { spawn } from 'node:child_process';
import { createServer } from 'node:net';
import { setTimeout as wait } from 'node:timers/promises';
import { installPackages, main, tools, useDevelopmentSettings } from './tools.mjs';

// The development settings name this address, and the identity provider's tokens do too.
const port = 8081;
const address = `http://localhost:${port}`;

const portIsFree = () =>
  new Promise(resolve => {
    const probe = createServer().once('error', () => resolve(false));
    probe.listen(port, () => probe.close(() => resolve(true)));
  });

/** Waits until the page and its program have been built, so that the first visit is a quick one. */
async function appAnswers() {
  for (;;) {
    const page = await fetch(address).then(
      reply => (reply.ok ? reply.text() : ''),
      () => '',
    );
    const program = /<script src="([^"]+)"/.exec(page)?.[1];
    if (program) return (await fetch(new URL(program.replaceAll('&amp;', '&'), address))).ok;
    await wait(300);
  }
}

/** Says which day it is in the app, when that isn't today. */
async function describeClock() {
  const { now } = await (await fetch(`${address}/dev/state`)).json();
  if (Math.abs(Date.parse(now) - Date.now()) < 60_000) return '';
  const time = new Date(now.slice(0, 19)).toLocaleString('en-GB', { dateStyle: 'full', timeStyle: 'short' });
  return `\n  In the app it is ${time}, as it rests at night and on Sundays; /dev sets its clock.`;
}

async function showAddress() {
  const { tsImport } = await import('tsx/esm/api');
  const { users } = await tsImport('../backend/data/users.ts', import.meta.url);
  const people = users().map(({ mobileNumber, name, roles, awcId, claims }) => {
    const mayEnter = roles.includes('AWW') || claims.ss_access;
    const place = awcId ? `, centre ${awcId}` : '';
    return `${mobileNumber}  ${name.padEnd(14)}  ${mayEnter ? roles.join(' and ') + place : 'is denied access'}`;
  });
  console.log(`
  Velora Zovorad runs at  ${address}

  Sign in with one of these mobile numbers and the MPIN 1234:
    ${people.join('\n    ')}

  Switches of the local back end:  ${address}/dev${await describeClock()}
  Ctrl+C stops it.
`);
}

await main(async () => {
  installPackages();
  useDevelopmentSettings();
  if (!(await portIsFree())) throw new Error(`Port ${port} is in use. Stop what runs there, and start again.`);

  console.log('Building the app ...');
  const server = spawn(process.execPath, [tools.expo, 'start', '--web', '--port', String(port)], {
    stdio: ['ignore', 'pipe', 'pipe'],
  });
  for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => server.kill(signal));
  const ended = new Promise(resolve => server.on('exit', code => resolve(code ?? 0)));

  // Until the address stands there, the tool's own greetings would only hide it.
  let before = '';
  const collect = text => (before += text);
  const outputs = [server.stdout, server.stderr];
  for (const output of outputs) output.on('data', collect);
  const answers = await Promise.race([appAnswers(), ended.then(() => false)]);
  for (const output of outputs) output.off('data', collect).pause();
  if (answers) await showAddress();
  else console.log(before);
  for (const output of outputs) output.pipe(process.stdout);
  return ended;
});
