import type { Feature } from '../../core/feature';

export default {
  screens: {
    EKycConsent: () => require('./entry').EKycConsent,
    AddAadhaar: () => require('./entry').AddAadhaar,
    EligibilityCheck: () => require('./EligibilityCheck').EligibilityCheck,
    AddAadhaarFaceCaptureGuide: () => require('./AddAadhaarFaceCaptureGuide').AddAadhaarFaceCaptureGuide,
    AddAadhaarVerifyPhoto: () => require('./AddAadhaarVerifyPhoto').AddAadhaarVerifyPhoto,
  },
} satisfies Feature;
