import { TextInput } from 'react-native';
import { useIsRightToLeft } from '../direction';

export type CustomTextInputProps = React.ComponentPropsWithRef<typeof TextInput>;

/** What is typed starts where the user's language starts; an empty field would begin on the left in every language. */
export function CustomTextInput({ style, ...props }: CustomTextInputProps) {
  const textAlign = useIsRightToLeft() ? 'right' : undefined;
  return <TextInput allowFontScaling={false} {...props} style={[{ textAlign }, style]} />;
}
