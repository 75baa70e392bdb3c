import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import type { StyleProp, TextStyle } from 'react-native';
import { useIsRightToLeft } from './direction';
import { COLOR } from './tokens';

export type IconName = keyof typeof MaterialCommunityIcons.glyphMap;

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
    <MaterialCommunityIcons
      name={name}
      size={size}
      color={color}
      allowFontScaling={false}
      accessibilityElementsHidden
      importantForAccessibility="no-hide-descendants"
      aria-hidden
      style={[mirrored && { transform: [{ scaleX: -1 }] }, style]}
    />
  );
}
