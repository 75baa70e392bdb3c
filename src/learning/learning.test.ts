import type { FilteredResponse } from '../core/envelope';
import * as toast from '../core/toast';
import type { Fetching } from '../platform/files';
import type { VideoReport } from '../ui/media';
import { fetchGuide, WORKERS_GUIDES } from './day/guides';
import { createSeekGuard } from './day/seekGuard';
import { videoIdOf } from './day/videoSource';
import { ecceErrorText } from './requests';

const mockIsServed = jest.fn((address: string) => !address.includes('missing'));
jest.mock('../platform/files', () => {
  const files = new Set<string>();
  return {
    documentsFolder: 'documents/',
    cacheFolder: 'cache/',
    fileExists: async (uri: string) => files.has(uri),
    async fetchFile(uri: string, { address }: Fetching) {
      if (mockIsServed(address)) files.add(uri);
      return files.has(uri) ? 'file' : 'refused';
    },
  };
});

test.each([
  ['https://www.youtube.com/watch?v=abc&t=5', 'abc'],
  ['https://www.youtube.com/watch?app=desktop&v=abc', 'abc'],
  ['https://youtu.be/abc?si=xyz', 'abc'],
  ['https://www.youtube.com/shorts/abc ', 'abc'],
  ['https://www.youtube.com/embed/abc?rel=0', 'abc'],
  ['https://www.youtube.com/', ''],
  ['videos/embed/act1.mp4?v=2', ''],
  [null, ''],
])('the video id of %s is "%s"', (path, id) => expect(videoIdOf(path)).toBe(id));

/** A number is a position that was played to, ">9" a seek. */
const reportOf = (word: string): VideoReport =>
  word === 'end' ? { type: 'end' } : { type: word[0] === '>' ? 'seek' : 'position', seconds: Number(word.replace('>', '')) };

test.each([
  ['played through', '1 2 9 end', 'ended'],
  ['dragged forward, and played on from where it was', '1 2 >7 >2 3 9 end', 'to 2, ended'],
  ['dragged to the end, which the player tells before it is back', '1 >9 9 end >1', 'to 1, to 1'],
  ['a player that is back without telling of a seek', '2 >7 2.25 9 end', 'to 2, ended'],
  ['dragged back, and forward again', '5 >1 >5', 'to 1'],
  ['small drags do not add up', '1 >1.4 >1.8', 'to 1'],
])('%s', (_, reports, expected) => {
  const guard = createSeekGuard();
  const done: string[] = [];
  const player = { seekTo: (seconds: number) => done.push(`to ${seconds}`), onEnd: () => done.push('ended') };
  reports.split(' ').forEach(word => guard(reportOf(word), player));
  expect(done.join(', ')).toBe(expected);
});

describe('guides', () => {
  const shown = jest.spyOn(toast, 'showToast').mockImplementation(() => undefined);

  test('each path has a file of its own, inside the folder', async () => {
    const files = await Promise.all(
      ['en/act1.pdf', 'hi/act1.pdf', 'en/act1.v2.pdf', '../../key'].map(path => fetchGuide(path, WORKERS_GUIDES)),
    );
    expect(new Set(files).size).toBe(4);
    for (const file of files) expect(file).toMatch(/^documents\/ecce_pdfs\/\w+\.pdf$/);
  });

  test.each([
    ['missing.pdf', 2],
    [null, 0],
  ])('of %s nothing is kept', async (path, requests) => {
    mockIsServed.mockClear();
    expect([await fetchGuide(path, WORKERS_GUIDES), await fetchGuide(path, WORKERS_GUIDES)]).toEqual([undefined, undefined]);
    expect(mockIsServed).toHaveBeenCalledTimes(requests);
    expect(shown).toHaveBeenLastCalledWith(expect.objectContaining({ text: 'Failed to download file' }));
  });
});

test.each([
  [400, {}, 'inner'],
  [400, { date: { message: 'of a field' } }, 'of a field'],
  [500, null, 'outer'],
])('a %i with the errors %j is told as "%s"', (status_code, errors, text) => {
  const reply = { error: true, errors, data: { status_code, message: 'outer', data: { message: 'inner' } } };
  expect(ecceErrorText(reply as FilteredResponse)).toBe(text);
});
