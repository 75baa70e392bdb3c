import { Platform, Text } from 'react-native';
import { useIsRightToLeft } from '../direction';

export type CustomTextProps = React.ComponentProps<typeof Text>;

/** Every text of the app. It keeps its designed size whatever the phone's font-size setting. */
export function CustomText({ style, ...props }: CustomTextProps) {
  // The phone aligns a text by the direction of its surroundings; the browser by the text's own script, which would
  // tear a name in Latin letters away from its icon.
  const alignsRight = useIsRightToLeft() && Platform.OS === 'web';
  return <Text allowFontScaling={false} {...props} style={[alignsRight && { textAlign: 'right' }, style]} />;
}
