import { StyleSheet, View, type ColorValue } from 'react-native';
import { CategoryIcon } from '../CategoryIcon';
import { COLOR } from '../tokens';

interface Props {
  /** Gives the badge a ring. */
  borderColor?: ColorValue;
}

/** The round mark of a pregnant woman, the same in every list. */
export const PregnantWomenIcon = ({ borderColor }: Props) => (
  <View style={[styles.badge, !!borderColor && { borderWidth: 2, borderColor }]}>
    <CategoryIcon type="pregnant_woman" size={30} color={COLOR.ROMAN_APPROX} />
  </View>
);

const styles = StyleSheet.create({
  badge: {
    width: 43,
    height: 43,
    borderRadius: 21.5,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: COLOR.VERYLIGHTPINK,
  },
});
