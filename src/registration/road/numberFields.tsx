import { useState } from 'react';
import { useI18n } from '../../core/i18n';
import { digitsOf } from '../../core/text/filters';
import { isVerhoeffValid } from '../../core/text/validators';
import { PhoneInput, VeloraInput } from '../../ui/fields';

const REQUIRED = 'This field is required';

export function aadhaarFault(number: string): string | undefined {
  if (!number) return REQUIRED;
  if (number.length < 12 || !isVerhoeffValid(number)) return 'Please enter a valid 12-digit Aadhaar number';
}

export function mobileFault(number: string): string | undefined {
  if (!number) return REQUIRED;
  if (!/^[6-9]/.test(number)) return 'Number should start from 9, 8, 7 or 6';
  if (number.length < 10) return 'Please enter a valid 10-digit Mobile number';
}

/** The digits of a field. Its fault shows from each change on and when it is left, and hides when it is entered. */
export function useNumberEntry(faultOf: (number: string) => string | undefined) {
  const [value, setValue] = useState('');
  const [showsFault, setShowsFault] = useState(false);
  const fault = faultOf(value);
  const errorMessage = showsFault ? fault : undefined;

  return {
    value,
    /** Enables the button. A hidden fault does too, so the press asks `check`. */
    looksReady: value !== '' && !errorMessage,
    /** Whether the number is valid; shows why not. */
    check() {
      setShowsFault(true);
      return !fault;
    },
    input: {
      value,
      errorMessage,
      onChangeText(text: string) {
        setValue(digitsOf(text));
        setShowsFault(true);
      },
      onFocus: () => setShowsFault(false),
      onBlur: () => setShowsFault(true),
    },
  };
}

interface Props {
  entry: ReturnType<typeof useNumberEntry>;
}

export const AadhaarField = ({ entry, label = 'Aadhaar Number' }: Props & { label?: string }) => (
  <VeloraInput label={label} placeholder="Enter Aadhaar Number" keyboardType="numeric" maxLength={12} mandate {...entry.input} />
);

export function MobileField({ entry }: Props) {
  const { t } = useI18n();
  return <PhoneInput label="Mobile Number" placeholder={t('Enter mobile number')} maxLength={10} mandate {...entry.input} />;
}
