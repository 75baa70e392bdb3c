export { captureImage, pickImage, type PickedImage, type PickResult } from './pickImage';
export { handlePresignedUploads, uploadForRegistration } from './presignedUpload';
