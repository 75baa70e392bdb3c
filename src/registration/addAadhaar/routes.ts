import type { ListRecord } from '../../storage/cache/lists';

interface Whose {
  beneficiaryDetail: ListRecord;
}

/** What the guide hands to the match. Photos are Base64. Without them the match takes her stored face. */
export interface HandedOver {
  capturedPhoto?: string;
  photoVector?: number[];
  ekycPhoto?: string;
  ekycPhotoPath?: string;
}

declare module '../../core/navigation' {
  interface RouteParams {
    eKycConsent: Whose;
    AddAadhaar: Whose;
    EligibilityCheck: Whose & { aadhaarData: { aadhaar_number: string; mobile_number: string } };
    /** `screen` is her list's name. */
    AddAadhaarFaceCaptureGuide: Whose & { screen?: string };
    AddAadhaarVerifyPhoto: Whose & { screen?: string } & HandedOver;
  }
}
