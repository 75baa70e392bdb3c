import { putFile } from '../../platform/files';
import { encrypt } from '../config';
import { removeSession } from '../session';
import { handlePresignedUploads } from '.';

jest.mock('../../platform/alert', () => ({ systemAlert: jest.fn() }));
jest.mock('../../platform/pictures', () => ({}));
jest.mock('../../platform/files', () => ({ cacheFolder: 'cache/', putFile: jest.fn() }));
jest.mock('../../platform/keyValueStore', () => ({
  keyValueStore: { getItem: async () => JSON.stringify({ token: 'a.b.c', awc_id: 12 }), removeItem: async () => undefined },
}));

test('nothing follows an upload whose worker has signed out', async () => {
  const reply = { status_code: 200, code: 20001, data: { presigned_url: 'https://storage.example/a.jpg', key: 'a.jpg' } };
  jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response(JSON.stringify({ response_data: encrypt(JSON.stringify(reply)) })));
  let end = (_: number) => {};
  jest.mocked(putFile).mockReturnValue(new Promise(resolve => (end = resolve)));
  const heard = jest.fn();
  handlePresignedUploads({ uri: 'file://a', fileName: 'a', fileExtension: 'jpg', activity_name: 'yoga_sports' }).then(heard, heard);
  const aWhile = () => new Promise(resolve => setTimeout(resolve, 50));
  await aWhile();
  expect(putFile).toHaveBeenCalled();
  await removeSession();
  end(200);
  await aWhile();
  expect(heard).not.toHaveBeenCalled();
});
