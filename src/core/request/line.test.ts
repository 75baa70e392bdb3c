import { hurry, inLine, type InBackground } from './line';

const settle = () => new Promise(resolve => setTimeout(resolve));

/** Requests that end when the test says so. */
function phone() {
  const sent: string[] = [];
  const ends: Record<string, () => void> = {};
  const ask = (name: string, options: { inBackground?: InBackground; signal?: AbortSignal; host?: string } = {}) => {
    const { host = 'https://main.example', ...rest } = options;
    const work = inLine({ url: `${host}/${name}`, ...rest }, () => new Promise<void>(resolve => (sent.push(name), (ends[name] = resolve))));
    work.catch(() => undefined);
    return work;
  };
  return { sent, ask, end: (name: string) => (ends[name](), settle()) };
}

test('loads in the background leave room, and what the worker waits for goes first', async () => {
  const { sent, ask, end } = phone();
  ['a', 'b', 'c', 'd', 'e', 'f'].forEach(name => void ask(name, { inBackground: true }));
  ['save 1', 'save 2'].forEach(name => void ask(name));
  void ask('elsewhere', { host: 'https://other.example' });
  await settle();
  expect(sent).toEqual(['a', 'b', 'c', 'd', 'save 1', 'elsewhere']);

  await end('a');
  await end('b');
  expect(sent.slice(6)).toEqual(['save 2', 'e']);
  for (const name of ['c', 'd', 'save 1', 'save 2', 'e', 'f']) await end(name);
});

test('what somebody begins to wait for goes out at once', async () => {
  const { sent, ask, end } = phone();
  let isAwaited = false;
  const names = ['a', 'b', 'c', 'd', 'e', 'f'];
  names.forEach(name => void ask(name, { inBackground: () => name !== 'f' || !isAwaited }));
  await settle();
  isAwaited = true;
  hurry();
  await settle();
  expect(sent).toEqual(['a', 'b', 'c', 'd', 'f']);
  for (const name of [...sent, 'e']) await end(name);
});

test('a request that is called off while it waits is never sent, and holds up nobody', async () => {
  const { sent, ask, end } = phone();
  const names = ['a', 'b', 'c', 'd', 'e'];
  names.forEach(name => void ask(name));
  const aborter = new AbortController();
  await settle();
  const calledOff = ask('f', { signal: aborter.signal });
  void ask('g');
  aborter.abort();
  await expect(calledOff).rejects.toThrow();
  await end('a');
  expect(sent).toEqual([...names, 'g']);
});
