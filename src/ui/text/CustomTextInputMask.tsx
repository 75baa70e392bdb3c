import { CustomTextInput, type CustomTextInputProps } from './CustomTextInput';

interface Props extends CustomTextInputProps {
  type: 'datetime';
  options: { format: string };
}

/** Puts the digits of `text` into the places of a format such as "DD/MM/YYYY"; a separator comes with the digit after it. */
export function maskDate(text: string, format: string): string {
  const digits = text.replace(/\D/g, '');
  let used = 0;
  let masked = '';
  for (const place of format) {
    if (used === digits.length) break;
    masked += /[A-Za-z]/.test(place) ? digits[used++] : place;
  }
  return masked;
}

/** A field in which a date is typed as digits. */
export const CustomTextInputMask = ({ type, options, value, onChangeText, ...props }: Props) => (
  <CustomTextInput
    keyboardType="number-pad"
    maxLength={options.format.length}
    {...props}
    value={value === undefined ? undefined : maskDate(value, options.format)}
    onChangeText={text => onChangeText?.(maskDate(text, options.format))}
  />
);
