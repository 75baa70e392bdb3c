// Words as the back ends send them.

/** How far the check of an Aadhaar or mobile number has come. */
export const STATUS = {
  VERIFIED_SUCCESS: 'verified_success',
  VERIFIED_ERROR: 'verified_error',
  NOT_VERIFIED: 'not_verified',
  VERIFIED: 'verified',
} as const;

/** The name of the colour that rings a child's icon, by the child's nutritional status. */
export const CHILD_NUTRI_STATUS = {
  sam: 'RED',
  mam: 'YELLOW',
  overweight: 'BROWN',
  obese: 'BLUE',
  normal: 'GREEN',
} as const;
