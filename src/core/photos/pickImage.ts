import { systemAlert } from '../../platform/alert';
import { fileSize } from '../../platform/files';
import { choosePicture, shrinkPicture, takePicture, type Picture } from '../../platform/pictures';
import { SOMETHING_WRONG } from '../request';

export interface PickedImage {
  uri: string;
  /** Without its extension. */
  fileName: string;
  fileExtension: string;
  /** What the photo is for; names the place where the back end stores it. */
  activity_name: string;
  /** The number of the mothers' club that the photo is of. */
  clubId?: number | string;
}

/** What went wrong comes back as well, so callers test for `uri`. Nothing: the worker cancelled or has seen an alert. */
export type PickResult = PickedImage | { uri?: undefined; message: string } | undefined;

const EXTENSIONS = ['jpg', 'jpeg', 'png'];
const MOST_BYTES = 2 * 1024 * 1024;
const LONGEST_NAME = 50;

/** Takes a photo with the camera, fit for the upload. */
export const captureImage = (activity_name: string, clubId?: number | string): Promise<PickResult> =>
  pick(takePicture, 'Invalid Image', { activity_name, clubId });

/** The same with a photo from the gallery. */
export const pickImage = (activity_name: string, clubId?: number | string): Promise<PickResult> =>
  pick(choosePicture, 'Invalid file', { activity_name, clubId });

async function pick(
  ask: () => Promise<Picture | undefined>,
  wrongKindTitle: string,
  purpose: Pick<PickedImage, 'activity_name' | 'clubId'>,
): Promise<PickResult> {
  let picture;
  try {
    picture = await ask();
  } catch (error) {
    systemAlert('Error', (error as Error).message || SOMETHING_WRONG);
    return undefined;
  }
  if (!picture) return undefined;

  try {
    const { fileName, fileExtension } = namesOf(picture.fileName);
    // What can't be read as a picture has no width.
    if (!EXTENSIONS.includes(fileExtension) || !(picture.width > 0)) {
      systemAlert(wrongKindTitle, 'Only JPG, JPEG, or PNG allowed.');
      return undefined;
    }
    // A shrunk copy is a JPEG, whatever the picture was.
    const tooLarge = (picture.fileSize ?? 0) > MOST_BYTES;
    const uri = tooLarge ? await shrinkPicture(picture, 1280, 0.8) : picture.uri;
    const size = tooLarge ? await fileSize(uri) : picture.fileSize;
    if (!size || size > MOST_BYTES) {
      systemAlert('Image too large', 'Image size must be up to 2 MB');
      return undefined;
    }
    return { uri, fileName, fileExtension: tooLarge ? 'jpg' : fileExtension, ...purpose };
  } catch (error) {
    return { message: (error as Error | undefined)?.message || SOMETHING_WRONG };
  }
}

function namesOf(given: string | null | undefined): Pick<PickedImage, 'fileName' | 'fileExtension'> {
  const now = String(Date.now());
  const name = given || now;
  const end = name.lastIndexOf('.');
  const base = end < 0 ? name : name.slice(0, end);
  return {
    fileName: base && base.length <= LONGEST_NAME ? base : now,
    fileExtension: name.slice(end + 1).toLowerCase(),
  };
}
