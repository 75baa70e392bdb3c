import { View } from 'react-native';
import { Icon } from './Icon';
import { COLOR } from './tokens';

export const ProductLogo = ({ size }: { size: number }) => (
  <View
    style={{
      width: size,
      height: size,
      borderRadius: size / 2,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: COLOR.WHITE,
    }}
  >
    <Icon name="mother-nurse" size={size * 0.6} color={COLOR.ROMAN_APPROX} />
  </View>
);
