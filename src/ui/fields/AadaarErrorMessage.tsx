import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { VeloraText } from '../text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../tokens';

export const Warning = () => (
  <Svg width={24} height={24} viewBox="0 0 24 24" aria-hidden>
    <Path fill={COLOR.ROMAN_APPROX} fillRule="evenodd" d="M1 21 H23 L12 2 Z M11 10 H13 V14 H11 Z M11 16 H13 V18 H11 Z" />
  </Svg>
);

/** The warning above a registration form. */
export const AadaarErrorMessage = ({ message }: { message: string }) => (
  <View style={styles.margin}>
    <View role="alert" style={styles.band}>
      <Warning />
      <VeloraText style={styles.text}>{message}</VeloraText>
    </View>
  </View>
);

const styles = StyleSheet.create({
  margin: { width: '100%', paddingHorizontal: 20, backgroundColor: COLOR.WHITE },
  band: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    padding: 10,
    backgroundColor: '#ffeeed',
  },
  text: { flexShrink: 1, fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: FONT_SIZE.f14, color: COLOR.RED },
});
