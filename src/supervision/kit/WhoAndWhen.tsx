import { StyleSheet, View } from 'react-native';
import { CustomText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { TYPE } from './look';

/** Below a header: whom the screen is about, and which day. */
export const WhoAndWhen = ({ name, day }: { name: string; day: string }) => (
  <View style={styles.box}>
    <CustomText style={styles.name}>{name}</CustomText>
    <CustomText style={TYPE.text}>{day}</CustomText>
  </View>
);

const styles = StyleSheet.create({
  box: { alignItems: 'center', gap: 4, padding: 15, backgroundColor: COLOR.WHITE },
  name: { ...TYPE.title, fontSize: 16, textAlign: 'center' },
});
