import { StyleSheet, View } from 'react-native';
import { initialsOf } from '../core/text/labels';
import { CustomText } from '../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../ui/tokens';

/** The signed-in worker, as a round badge on the coloured bands. */
export const WorkerBadge = ({ name }: { name: string }) => (
  <View style={styles.badge}>
    <CustomText style={styles.initials}>{initialsOf(name)}</CustomText>
  </View>
);

const SIZE = 60;

const styles = StyleSheet.create({
  badge: {
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: COLOR.WHITE,
  },
  initials: { fontFamily: FONT_FAMILY.POPPINSSEMIBOLD, fontSize: FONT_SIZE.f20, color: COLOR.ROMAN_APPROX },
});
