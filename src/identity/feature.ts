import type { Feature } from '../core/feature';

export default {
  screens: {
    BeneficiaryEkyc: () => require('./ekyc/BeneficiaryEkyc').BeneficiaryEkyc,
    BeneficiaryKycError: () => require('./ekyc/BeneficiaryEkyc').NoEkycResult,
    BeneficiaryKycSuccess: () => require('./ekyc/BeneficiaryEkyc').NoEkycResult,
    CapturePhotoList: () => require('./photos/CapturePhotoList').CapturePhotoList,
    CapturePhotoResult: () => require('./photos/CapturePhotoResult').CapturePhotoResult,
    VerifyBeneficiaryPhoto: () => require('./photos/VerifyBeneficiaryPhoto').VerifyBeneficiaryPhoto,
  },
} satisfies Feature;
