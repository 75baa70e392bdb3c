import { TextInput } from 'react-native';

export type CustomTextInputProps = React.ComponentPropsWithRef<typeof TextInput>;

export const CustomTextInput = (props: CustomTextInputProps) => <TextInput allowFontScaling={false} {...props} />;
