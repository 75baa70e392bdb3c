import { TextInput } from 'react-native';
import { useIsRightToLeft } from '../direction';
import { useEntriesRest } from '../hooks/atWork';
import { inReadingOrder } from './readingOrder';

export interface CustomTextInputProps extends Omit<React.ComponentPropsWithRef<typeof TextInput>, 'readOnly'> {
  /** As a search: it stays in use while its screen's entries are sent. */
  entersNothing?: boolean;
}

/**
 * What is typed starts where the user's language starts; an empty field would begin on the left in every language. It rests
 * while its screen's entries are sent.
 */
export function CustomTextInput({ style, placeholder, editable = true, entersNothing, ...props }: CustomTextInputProps) {
  const rests = useEntriesRest();
  const isRightToLeft = useIsRightToLeft();
  const textAlign = isRightToLeft ? 'right' : undefined;
  // An empty field has no direction of its own, so the placeholder is set apart to be read in the order of its script.
  const hint = isRightToLeft && placeholder ? `\u2068${inReadingOrder(placeholder)}\u2069` : placeholder;
  return (
    <TextInput
      allowFontScaling={false}
      // As on the phone: in the browser it would leave the press to whatever holds it.
      onStartShouldSetResponder={() => true}
      {...props}
      editable={editable && (entersNothing || !rests)}
      placeholder={hint}
      style={[{ textAlign }, style]}
    />
  );
}
