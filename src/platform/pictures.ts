import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { CameraType, launchCameraAsync, launchImageLibraryAsync, type ImagePickerAsset, type ImagePickerOptions } from 'expo-image-picker';
import { deleteFile } from './files';

export type Picture = Pick<ImagePickerAsset, 'uri' | 'width' | 'height' | 'fileName' | 'fileSize'>;

const ONE_PICTURE: ImagePickerOptions = { mediaTypes: ['images'], quality: 1 };

/** The picture that the worker takes with the back camera; nothing when there is none. */
export async function takePicture(): Promise<Picture | undefined> {
  const { assets } = await launchCameraAsync({ ...ONE_PICTURE, cameraType: CameraType.back });
  return assets?.[0];
}

/** The same from the phone's gallery. */
export async function choosePicture(): Promise<Picture | undefined> {
  const { assets } = await launchImageLibraryAsync(ONE_PICTURE);
  return assets?.[0];
}

/** Writes a JPEG copy whose longer side has at most `longest` pixels, and answers its address. */
export async function shrinkPicture({ uri, width, height }: Picture, longest: number, quality: number): Promise<string> {
  const work = ImageManipulator.manipulate(uri);
  if (Math.max(width, height) > longest) work.resize(width >= height ? { width: longest } : { height: longest });
  const picture = await work.renderAsync();
  const copy = await picture.saveAsync({ format: SaveFormat.JPEG, compress: quality });
  work.release();
  picture.release();
  return copy.uri;
}

/** The same for a JPEG that is held as Base64, and is to be at most `widest` pixels wide. It leaves no file behind. */
export async function shrinkJpeg(base64: string, widest: number, quality: number): Promise<string> {
  const work = ImageManipulator.manipulate(`data:image/jpeg;base64,${base64}`);
  const whole = await work.renderAsync();
  const picture = whole.width > widest ? await work.resize({ width: widest }).renderAsync() : whole;
  const copy = await picture.saveAsync({ format: SaveFormat.JPEG, compress: quality, base64: true });
  for (const held of new Set([work, whole, picture])) held.release();
  await deleteFile(copy.uri);
  if (!copy.base64) throw new Error('The picture could not be written');
  return copy.base64;
}
