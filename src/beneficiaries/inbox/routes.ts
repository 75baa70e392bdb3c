import type { BeneficiaryRequestRecord } from './requests';

declare module '../../core/navigation' {
  interface RouteParams {
    BeneficiaryRegistrationRequest: undefined;
    BeneficiaryRequestProfile: { beneficiaryDetails: BeneficiaryRequestRecord };
    BeneficiaryRequestStatus: { isAccepted: boolean; name: string; receivedRequestDate: string };
  }
}
