import dayjs, { type Dayjs } from 'dayjs';
import { yearsAndMonths } from '../../../core/text/labels';
import { COLOR } from '../../../ui/tokens';
import type { AadhaarHolder } from '../../draft';
import { Line, Passed, type PassedProps } from '../../road/eligibility/eligibilityPages';
import { PersonCard } from '../../road/PersonCard';

/** "24 years 3 months"; empty without a date or year of birth. */
export const holderAge = ({ dob, yob }: AadhaarHolder, today: Dayjs): string =>
  dob || yob ? yearsAndMonths(today.diff(dayjs(`${dob || yob}`), 'month')) : '';

interface Props extends Pick<PassedProps, 'number' | 'proceedText' | 'isBusy' | 'onProceed' | 'onCancel'> {
  /** Of a child: the mother as she is registered, or that she has to be first. */
  mother?: { name?: string; age: string } | 'missing';
}

/** Somebody may be registered on this Aadhaar number, and its holder's eKYC comes next. */
export function Eligible({ mother, ...page }: Props) {
  const words = mother
    ? { lead: 'Please continue with the registration process by proceeding to eKYC using Aadhaar number' }
    : {
        lead: 'Please complete the eKYC by using following Aadhaar number',
        afterNumber: 'You can now continue with the registration process by proceeding to eKYC',
      };
  return (
    <Passed title="Beneficiary is eligible for registration" phoneOf="beneficiary" {...words} {...page}>
      {mother === 'missing' && (
        <>
          <Line text="Mother profile does not exist." color={COLOR.ALERT_RED} />
          <Line text="To register the child aged 0–6 months, it is mandatory to register the mother first under lactating mother category" />
        </>
      )}
      {typeof mother === 'object' && (
        <>
          <Line text="Mother profile already exists." color={COLOR.GREEN_2} />
          <Line text="You can register the child." />
          <PersonCard name={mother.name} detail={mother.age} isTicked />
        </>
      )}
    </Passed>
  );
}
