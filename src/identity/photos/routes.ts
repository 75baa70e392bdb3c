import type { ListRecord } from '../../storage/cache/lists';

/** The list of photos still to take, or a beneficiary's profile. */
export type PhotoOrigin = 'CapturePhoto' | 'BeneficiaryCapturePhoto';

declare module '../../core/navigation' {
  interface RouteParams {
    CapturePhotoList: undefined;
    VerifyBeneficiaryPhoto: { photoCapture: string; photoVector: number[]; beneficiaryDetails: ListRecord; fromScreen: PhotoOrigin };
    CapturePhotoResult: { isOnline: boolean; fromScreen?: PhotoOrigin };
  }
}
