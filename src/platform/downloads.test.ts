/*
 * Tests downloadOnce without a disk or network: a set of addresses stands for the files, and a
 * mock function gives each body. The real code still chooses names, joins requests, judges the
 * first bytes and handles limits and stops.
 */
import { downloadOnce, stopDownloads } from './downloads';
import type { Fetching } from './files';
import { aWhile } from './waitForTests';

const mockDisk = new Set<string>();
const mockServer = jest.fn();
jest.mock('./files', () => ({
  fileExists: async (uri: string) => mockDisk.has(uri),
  async fetchFile(uri: string, { signal, accepts }: Fetching) {
    // The signal is looked at after the answer has come, so a stop during the wait still keeps the
    // file out.
    const isGood = accepts(new TextEncoder().encode(await mockServer())) && !signal.aborted;
    if (isGood) mockDisk.add(uri);
    return isGood ? 'file' : 'refused';
  },
}));

const guide = (path: string, limitMs?: number) =>
  downloadOnce({ folder: 'guides', path, ending: '.pdf', kinds: ['pdf'], address: `https://cdn/${path}`, limitMs });

beforeEach(() => {
  mockDisk.clear();
  mockServer.mockReset().mockResolvedValue('%PDF-1.4');
});

test('a file is fetched once, however often and however soon it is asked for', async () => {
  // The second call joins the running first one; the third finds the file on disk.
  await Promise.all([guide('en/act1.pdf'), guide('en/act1.pdf')]);
  expect(await guide('en/act1.pdf')).toMatchObject({ type: 'file', isNew: false });
  expect(mockServer).toHaveBeenCalledTimes(1);
});

test('paths that look alike get files of their own, all inside the folder', async () => {
  for (const path of ['en/act1.pdf', 'hi/act1.pdf', 'en/act-1.pdf', '../../act1.pdf']) await guide(path);
  // Names are hashes of the whole path, so "../" can't reach the address.
  expect([...mockDisk]).toEqual(Array(4).fill(expect.stringMatching(/^guides\/\w+\.pdf$/)));
});

test.each([
  ['an error page', () => Promise.resolve('<html>'), { type: 'refused' }],
  ['a broken line', () => Promise.reject(new Error()), { type: 'failed' }],
  ['silence', () => new Promise(() => undefined), { type: 'failed' }],
])('after %s nothing is kept, and the next try fetches again', async (_, answer, result) => {
  mockServer.mockImplementationOnce(answer);
  // The limit of 50 ms ends the silent case, which would otherwise never settle.
  expect(await guide('act1.pdf', 50)).toEqual(result);
  expect(await guide('act1.pdf')).toMatchObject({ type: 'file', isNew: true });
});

test('a download that was stopped leaves no file when its answer still comes', async () => {
  mockServer.mockImplementationOnce(async () => (stopDownloads(), '%PDF-1.4'));
  expect(await guide('act1.pdf')).toEqual({ type: 'failed' });
  // The stop settles the result without waiting for the fetch, which may still be finishing.
  await aWhile();
  expect(mockDisk.size).toBe(0);
});
