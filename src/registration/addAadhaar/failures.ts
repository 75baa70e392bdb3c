import { appConfig } from '../../core/config';
import type { EkycOutcome, EkycRule } from '../../ui/media';
import { NUMBER_IS_FULL, type Refusal } from '../road/eligibility/eligibilityPages';

const AN_ERROR = 'An error occured while processing your request';

export const FAILURES = {
  limit: { title: 'Beneficiary is not eligible for completing Ekyc', reasons: [NUMBER_IS_FULL.aadhaar] },
  generic: {
    title: AN_ERROR,
    reasons: ['An error occurred while processing the Aadhaar details. Please check the information and try again.'],
  },
  aadhaar_mismatch: {
    title: 'Aadhaar number mismatch',
    reasons: ["The Aadhaar number you provided for e-KYC verification doesn't match the Aadhaar number in our database."],
  },
  not_completed: {
    title: 'eKYC not completed',
    reasons: ['The Aadhaar number used belongs to the child. Please share the Aadhaar of the selected parent or guardian.'],
  },
  photo_not_available: {
    title: AN_ERROR,
    reasons: ['eKYC photo is not available for this Aadhaar. Please try again or verify the Aadhaar details.'],
  },
  gender_mismatch: {
    title: 'Invalid age or gender',
    lines: ['Cannot proceed due to one of the following reasons:'],
    reasons: ["The beneficiary's age does not meet the criteria for this category", "The beneficiary's gender is not marked as female"],
  },
} satisfies Record<string, Refusal>;

export type Failure = keyof typeof FAILURES;

/** In the eKYC service's own words. The first that is found decides. */
const REASONS: [words: RegExp, failure: Failure][] = [
  [/Aadhaa?r\+not\+matched/, 'aadhaar_mismatch'],
  [/eKYC\+not\+completed/, 'not_completed'],
  [/eKYC\+photo\+not\+available/, 'photo_not_available'],
  [/GENDER\+MISMATCH|AGE\+OUT\+OF\+RANGE/, 'gender_mismatch'],
];

function read(address: string): EkycOutcome | undefined {
  if (/status=Success|Verification\+successful/.test(address)) return { end: 'success' };
  if (!/status=[Ff]ailed/.test(address)) return undefined;
  return { end: 'failed', reason: REASONS.find(([words]) => words.test(address))?.[1] ?? 'generic' };
}

/** The `reason` of its failures is a `Failure`. */
export const EKYC_RULE: EkycRule = { returnPage: `${appConfig.EKYC_INITIATE_URL}ekyc/redirect`, cancelsAtLocker: true, read };
