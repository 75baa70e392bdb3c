import type { NomineeDraft } from '../draft';
import type { RowParams } from '../routes';

declare module '../../core/navigation' {
  interface RouteParams {
    NomineeImpInstruction: RowParams;
    NomineeVerifyAadhaar: undefined;
    NomineeVerificationProcess: { formValues: NomineeDraft };
    NomineeFaceCaptureGuide: undefined;
    NomineeVerifyPhotoFrs: undefined;
    NomineePreCheckSuccess: undefined;
  }
}
