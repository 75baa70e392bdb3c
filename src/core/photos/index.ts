export { captureImage, pickImage, type PickedImage, type PickResult } from './pickImage';
export { handlePresignedUploads, uploadForRegistration, uploadPresigned, type PresignedUploadResult } from './presignedUpload';
