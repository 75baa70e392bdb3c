import { useState } from 'react';
import { BeneficiaryType } from '../../../core/constants/beneficiaryLists';
import { OtpVerificationBottomModal } from './OtpVerificationBottomModal';

/** `askOtp` opens `otpSheet`, and tells whether the worker verified a code or closed the sheet. */
export function useWorkerOtp(beneficiaryType: BeneficiaryType) {
  const [asking, setAsking] = useState<{ answer: (isVerified: boolean) => void }>();

  const end = (isVerified: boolean) => {
    setAsking(undefined);
    asking?.answer(isVerified);
  };

  return {
    askOtp: () => new Promise<boolean>(answer => setAsking({ answer })),
    otpSheet: asking && (
      <OtpVerificationBottomModal beneficiaryType={beneficiaryType} onClose={() => end(false)} onVerified={() => end(true)} />
    ),
  };
}
