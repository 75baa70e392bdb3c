// Words as the back ends send them.

/** How far the check of an Aadhaar or mobile number has come. */
export const STATUS = {
  VERIFIED_SUCCESS: 'verified_success',
  VERIFIED_ERROR: 'verified_error',
  NOT_VERIFIED: 'not_verified',
  VERIFIY_PENDING: 'verify_pending',
  VERIFIED: 'verified',
} as const;

/** The state of a beneficiary's record. */
export const USER_STATUS = {
  ACTIVE: 'active',
  INACTIVE: 'inactive',
  DELETED: 'deleted',
  REGISTRATION_PENDING: 'registration pending',
} as const;

/** The schemes that a registration can be made for. */
export const SCHEME_TYPES = {
  /** The programme's own nutrition services. */
  VL: 'VL',
  /** The maternity benefit. */
  KSDRA: 'KSDRA',
  BOTH: 'VL_KSDRA',
} as const;

/** The name of the colour that rings a child's icon, by the child's nutritional status. */
export const CHILD_NUTRI_STATUS = {
  sam: 'RED',
  mam: 'YELLOW',
  overweight: 'BROWN',
  obese: 'BLUE',
  normal: 'GREEN',
} as const;
