import type { Feature } from '../../core/feature';

export default {
  screens: {
    NomineeImpInstruction: () => require('./NomineeImpInstruction').NomineeImpInstruction,
    NomineeVerifyAadhaar: () => require('./NomineeVerifyAadhaar').NomineeVerifyAadhaar,
    NomineeVerificationProcess: () => require('./NomineeVerificationProcess').NomineeVerificationProcess,
    NomineePreCheckSuccess: () => require('./NomineeVerificationProcess').NomineePreCheckSuccess,
    NomineeFaceCaptureGuide: () => require('../road/face/FaceCaptureGuide').NomineeFaceCaptureGuide,
    NomineeVerifyPhotoFrs: () => require('./NomineeVerifyPhotoFrs').NomineeVerifyPhotoFrs,
  },
} satisfies Feature;
