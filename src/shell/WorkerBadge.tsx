import { StyleSheet, View } from 'react-native';
import { initialsOf } from '../core/text/labels';
import { LOOK } from '../ui/look';
import { CustomText } from '../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../ui/tokens';

/** The signed-in worker, as a round badge on the coloured bands. */
export const WorkerBadge = ({ name }: { name: string }) => (
  <View style={styles.badge}>
    <CustomText style={styles.initials}>{initialsOf(name)}</CustomText>
  </View>
);

const styles = StyleSheet.create({
  badge: { ...LOOK.disc(60), backgroundColor: COLOR.WHITE },
  initials: { fontFamily: FONT_FAMILY.POPPINSSEMIBOLD, fontSize: FONT_SIZE.f20, color: COLOR.ROMAN_APPROX },
});
