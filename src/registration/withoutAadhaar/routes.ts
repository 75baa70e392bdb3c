import { BeneficiaryType } from '../../core/constants/beneficiaryLists';
import type { FacePhoto } from '../../identity';
import type { ListRecord } from '../../storage/cache/lists';

/** Whose face it is: that of somebody registered, or of whoever is being registered in this transaction. */
export type FaceOwner = { beneficiary: ListRecord } | { transaction_id: string | undefined };

declare module '../../core/navigation' {
  interface RouteParams {
    BeneficiaryNonAadhaarDeclaration: { formValues: { beneficiary_type: BeneficiaryType | '' } };
    BeneficiaryProofIdentity: undefined;
    NonAadhaarFaceCaptureGuide: { owner: FaceOwner };
    NonAadhaarConsent: { owner: FaceOwner };
    NonAadhaarFaceCapturePreview: { owner: FaceOwner; face: FacePhoto };
    VerificationBySupervisor: undefined;
  }
}
