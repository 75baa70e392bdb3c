export { captureImage, pickImage, type PickedImage, type PickResult } from './pickImage';
export { handlePresignedUploads, uploadPresigned, type PresignedUploadResult } from './presignedUpload';
