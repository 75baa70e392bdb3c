import GLYPHS from '@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/MaterialCommunityIcons.json';
import { StyleSheet, Text, type StyleProp, type TextStyle } from 'react-native';
import { useIsRightToLeft } from './direction';
import { COLOR } from './tokens';

export type IconName = keyof typeof GLYPHS;

interface Props {
  name: IconName;
  size?: number;
  color?: string;
  style?: StyleProp<TextStyle>;
}

/** Names that point along a line of text, and so point the other way where that runs from right to left. */
const points = /^(arrow|chevron|menu)-(left|right)/;

/** The one family of small drawings. An icon is decoration: what a control does is said by the control's label. */
export function Icon({ name, size = 24, color = COLOR.BLACK2, style }: Props) {
  const mirrored = useIsRightToLeft() && points.test(name);
  return (
    <Text
      selectable={false}
      allowFontScaling={false}
      accessibilityElementsHidden
      importantForAccessibility="no-hide-descendants"
      aria-hidden
      style={[{ fontSize: size, color }, mirrored && styles.mirrored, style, styles.face]}
    >
      {String.fromCodePoint(GLYPHS[name] ?? GLYPHS.help)}
    </Text>
  );
}

const styles = StyleSheet.create({
  // The face comes with the app's others. The package's own component would load it again, and draw nothing until then.
  face: { fontFamily: 'material-community' },
  mirrored: { transform: [{ scaleX: -1 }] },
});
