import { useRef } from 'react';
import type { FilteredResponse } from '../../core/envelope';

/** Checks an OTP with the server. Digits that have passed aren't sent again, since a used OTP would be called wrong. */
export function useOtpCheck(verify: (otp: string) => Promise<FilteredResponse>) {
  const passed = useRef<string>(undefined);
  return async (otp: string): Promise<FilteredResponse | undefined> => {
    if (otp === passed.current) return undefined;
    const reply = await verify(otp);
    if (!reply.error) passed.current = otp;
    return reply;
  };
}
