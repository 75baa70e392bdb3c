import { remembered } from '../memory';

/** A registration without Aadhaar, on which the sector's supervisor decides. */
export interface NonAadhaarRequest {
  id: number;
  awc_id: number;
  status: 'PENDING' | 'APPROVED' | 'REJECTED';
}

export const nonAadhaarRequests = remembered((): NonAadhaarRequest[] => []);
