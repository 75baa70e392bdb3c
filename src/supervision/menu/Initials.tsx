import { StyleSheet, View } from 'react-native';
import { LOOK } from '../../ui/look';
import { CustomText } from '../../ui/text';
import { COLOR, FONT_SIZE } from '../../ui/tokens';
import { ORANGE, TYPE } from '../kit';

export const Initials = ({ letters }: { letters: string }) => (
  <View style={styles.disc}>
    <CustomText style={styles.letters}>{letters}</CustomText>
  </View>
);

const styles = StyleSheet.create({
  disc: { ...LOOK.disc(90), alignSelf: 'center', borderWidth: 5, borderColor: ORANGE, backgroundColor: COLOR.WHITE },
  letters: { ...TYPE.figure, fontSize: FONT_SIZE.f27 },
});
