import { systemAlert } from '../../platform/alert';
import { deleteFile, fileSize, putFile, writeFile } from '../../platform/files';
import { choosePicture, shrinkPicture, type Picture } from '../../platform/pictures';
import { decrypt, encrypt } from '../config';
import { handlePresignedUploads, pickImage, uploadForRegistration, type PickedImage } from '.';

jest.mock('../../platform/alert', () => ({ systemAlert: jest.fn() }));
jest.mock('../../platform/pictures', () => ({ choosePicture: jest.fn(), shrinkPicture: jest.fn() }));
jest.mock('../../platform/files', () => ({
  cacheFolder: 'cache/',
  fileSize: jest.fn(),
  putFile: jest.fn(),
  writeFile: jest.fn(),
  deleteFile: jest.fn(async () => undefined),
}));
jest.mock('../../platform/keyValueStore', () => ({
  keyValueStore: { getItem: async () => JSON.stringify({ token: 'a.b.c', awc_id: 12 }) },
}));

const LIMIT = 2_097_152;
const NOW = 1_700_000_000_000;

beforeEach(() => {
  jest.clearAllMocks();
  jest.spyOn(Date, 'now').mockReturnValue(NOW);
});

const picture = (fileName: string | null, size?: number): Picture => ({
  uri: 'file://full',
  width: 4000,
  height: 3000,
  fileName,
  fileSize: size,
});

test.each<[string, Picture, number, Partial<PickedImage> | string]>([
  ['just small enough', picture('Class.Photo.JPG', LIMIT), 0, { uri: 'file://full', fileName: 'Class.Photo', fileExtension: 'jpg' }],
  ['shrunk', picture('a.png', 5e6), LIMIT, { uri: 'file://copy', fileName: 'a', fileExtension: 'jpg' }],
  ['still too large', picture('a.png', 5e6), LIMIT + 1, 'Image size must be up to 2 MB'],
  ['of unknown size', picture('a.png'), 0, 'Image size must be up to 2 MB'],
  ['nameless', picture(null, 10), 0, 'Only JPG, JPEG, or PNG allowed.'],
  ['of another kind', picture('a.gif', 10), 0, 'Only JPG, JPEG, or PNG allowed.'],
  ['that is none', { ...picture('a.jpg', 10), width: 0 }, 0, 'Only JPG, JPEG, or PNG allowed.'],
  ['with a long name', picture(`${'a'.repeat(51)}.jpeg`, 10), 0, { fileName: String(NOW), fileExtension: 'jpeg' }],
])('a picture %s', async (_, given, sizeOfCopy, expected) => {
  jest.mocked(choosePicture).mockResolvedValue(given);
  jest.mocked(shrinkPicture).mockResolvedValue('file://copy');
  jest.mocked(fileSize).mockResolvedValue(sizeOfCopy);

  const picked = await pickImage('yoga_sports');
  if (typeof expected === 'string') {
    expect(picked).toBeUndefined();
    expect(systemAlert).toHaveBeenCalledWith(expect.any(String), expected);
  } else {
    expect(picked).toMatchObject({ ...expected, activity_name: 'yoga_sports' });
    expect(systemAlert).not.toHaveBeenCalled();
  }
});

test('what breaks on the way comes back without a uri', async () => {
  jest.mocked(choosePicture).mockResolvedValue(picture('a.png', 5e6));
  jest.mocked(shrinkPicture).mockRejectedValue(new Error('no memory'));
  const picked = await pickImage('yoga_sports');
  expect(picked?.uri).toBeUndefined();
  expect(picked).toMatchObject({ message: 'no memory' });
});

describe('the upload', () => {
  const photo: PickedImage = {
    uri: 'file://photo',
    fileName: 'photo',
    fileExtension: 'jpg',
    activity_name: 'maa_sakhi_club',
    clubId: 7,
  };
  const address = 'https://storage.example/photo.jpg?signature=1';
  let asked: any;

  const backEndAnswers = (reply: object) =>
    jest.spyOn(globalThis, 'fetch').mockImplementation(async (_, request) => {
      asked = JSON.parse(decrypt((request!.body as FormData).get('request_data') as string));
      return new Response(JSON.stringify({ response_data: encrypt(JSON.stringify(reply)) }));
    });

  beforeEach(() => {
    backEndAnswers({ status_code: 200, code: 20001, data: { presigned_url: address, key: 'clubs/photo.jpg' } });
  });

  test('sends the bytes to the signed address and answers their key', async () => {
    jest.mocked(putFile).mockResolvedValue(204);
    expect(await handlePresignedUploads(photo)).toMatchObject({
      key: 'clubs/photo.jpg',
      url: 'https://storage.example/photo.jpg',
    });
    expect(asked).toMatchObject({ awc_id: 12, activity_name: 'maa_sakhi_club', file_type: 'jpg', club_number: 7 });
    expect(putFile).toHaveBeenCalledWith('file://photo', address, 'image/jpg');
  });

  test('Base64 goes bare through a file, which is removed even when the storage refuses', async () => {
    jest.mocked(putFile).mockResolvedValue(403);
    const face = { base64: 'data:image/jpeg;base64,QUJD\nREVG', activity_name: 'beneficiary_vector_data', fileExtension: 'txt' };
    await expect(uploadForRegistration(face, { date: '2026-07-15' })).rejects.toThrow('Upload to S3 failed');

    const file = `cache/${NOW}_upload.txt`;
    expect(asked).toEqual({ awc_id: 12, module_name: 'beneficiary_vector_data', file_type: 'txt', date: '2026-07-15' });
    expect(writeFile).toHaveBeenCalledWith(file, 'QUJDREVG');
    expect(putFile).toHaveBeenCalledWith(file, address, 'text/plain');
    expect(deleteFile).toHaveBeenCalledWith(file);
  });

  test.each([
    ['the storage refuses', () => jest.mocked(putFile).mockResolvedValue(403), 'Upload to S3 failed'],
    ['the network breaks', () => jest.mocked(putFile).mockRejectedValue(new Error()), 'Upload to S3 failed'],
    ['the back end refuses', () => backEndAnswers({ status_code: 200, code: 30001, message: 'No such activity' }), 'No such activity'],
  ])('rejects with what to tell when %s', async (_, break_, message) => {
    break_();
    await expect(handlePresignedUploads(photo)).rejects.toThrow(message);
  });
});
