import { Text } from 'react-native';

export type CustomTextProps = React.ComponentProps<typeof Text>;

/** Every text of the app. It keeps its designed size whatever the phone's font-size setting. */
export const CustomText = (props: CustomTextProps) => <Text allowFontScaling={false} {...props} />;
