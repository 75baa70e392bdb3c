import { TextInput } from 'react-native';
import { useIsRightToLeft } from '../direction';
import { inReadingOrder } from './readingOrder';

export type CustomTextInputProps = React.ComponentPropsWithRef<typeof TextInput>;

/** What is typed starts where the user's language starts; an empty field would begin on the left in every language. */
export function CustomTextInput({ style, placeholder, ...props }: CustomTextInputProps) {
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
      placeholder={hint}
      style={[{ textAlign }, style]}
    />
  );
}
