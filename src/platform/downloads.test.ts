import { downloadOnce, stopDownloads } from './downloads';

const mockDisk = new Map<string, Uint8Array>();
jest.mock('./files', () => ({
  fileExists: async (uri: string) => mockDisk.has(uri),
  writeFile: async (uri: string, bytes: Uint8Array) => void mockDisk.set(uri, bytes),
}));

const server = jest.fn();
const reply = (status: number) => ({ status, arrayBuffer: async () => new ArrayBuffer(3) });
const guide = (path: string, limitMs?: number) =>
  downloadOnce({ folder: 'guides', path, ending: '.pdf', address: `https://cdn/${path}`, limitMs });

beforeEach(() => {
  mockDisk.clear();
  global.fetch = server.mockReset().mockResolvedValue(reply(200));
});

test('a file is fetched once, however often and however soon it is asked for', async () => {
  await Promise.all([guide('en/act1.pdf'), guide('en/act1.pdf')]);
  expect(await guide('en/act1.pdf')).toMatchObject({ type: 'file', isNew: false });
  expect(server).toHaveBeenCalledTimes(1);
});

test('paths that look alike get files of their own, all inside the folder', async () => {
  for (const path of ['en/act1.pdf', 'hi/act1.pdf', 'en/act-1.pdf', '../../act1.pdf']) await guide(path);
  expect([...mockDisk.keys()]).toEqual(Array(4).fill(expect.stringMatching(/^guides\/\w+\.pdf$/)));
});

test.each([
  ['an error page', () => Promise.resolve(reply(404)), { type: 'refused', status: 404 }],
  ['a piece of the file', () => Promise.resolve(reply(206)), { type: 'refused', status: 206 }],
  ['a broken line', () => Promise.reject(new Error()), { type: 'failed' }],
  ['silence', () => new Promise(() => undefined), { type: 'failed' }],
])('after %s nothing is kept, and the next try fetches again', async (_, answer, result) => {
  server.mockImplementationOnce(answer);
  expect(await guide('act1.pdf', 50)).toEqual(result);
  expect(await guide('act1.pdf')).toMatchObject({ type: 'file', isNew: true });
});

test('a download that was stopped leaves no file when its answer still comes', async () => {
  server.mockImplementationOnce(async () => (stopDownloads(), reply(200)));
  expect(await guide('act1.pdf')).toEqual({ type: 'failed' });
  await new Promise(resolve => setTimeout(resolve));
  expect(mockDisk.size).toBe(0);
});
