import { appConfig } from '../../core/config';
import type { EkycErrorKind } from '../../identity';
import type { EkycRule } from '../../ui/media';
import type { Road } from './roads';

const failed = (reason: string) => ({ end: 'failed', reason }) as const;

function ruleOf(road: Road['name'], meansGender: string[] = []): EkycRule {
  return {
    returnPage: `${appConfig.API_URL_new_reg}beneficiary/${road}/ekyc/redirect`,
    cancelsAtLocker: true,
    anywhere: [
      ['Aadhaar+not+matched', failed('Aadhaar not matched')],
      ['status=Success', { end: 'success' }],
      ['Successfully+verified', { end: 'success' }],
      ['eKYC+not+completed', failed('eKYC not completed')],
      ['eKYC+photo+not+available', failed('eKYC photo not available')],
      ['user+cancelled', { end: 'cancelled' }],
      ...['GENDER+MISMATCH', ...meansGender].map(words => [words, failed('GENDER MISMATCH')] as const),
      ['AGE+OUT+OF+RANGE', failed('AGE OUT OF RANGE')],
    ],
  };
}

export const EKYC_RULES: Record<Road['name'], EkycRule> = {
  registration: ruleOf('registration'),
  nominee: ruleOf('nominee', ['Something+went+wrong.+Please+try+again.+verifier+not+matched']),
};

/** The reasons are spelt as the service spells them. */
export function errorKindOnRoad(road: Road['name'], reason: string): EkycErrorKind {
  switch (reason) {
    case 'Aadhar not matched':
    case 'Aadhaar not matched':
      return 'mismatch';
    case 'eKYC not completed':
      return 'notCompleted';
    case 'GENDER MISMATCH':
      return road === 'nominee' ? 'nomineeGender' : 'ageOrGender';
    case 'AGE OUT OF RANGE':
      return road === 'nominee' ? 'nomineeAge' : 'ageOrGender';
    default:
      return 'other';
  }
}
