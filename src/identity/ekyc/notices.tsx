import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { appImages } from '../../ui/images';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';

export const CANNOT_BE_CHANGED = 'Once the e-KYC details are saved, you cannot modify them later';

export const EkycNotice = ({ text }: { text: string }) => (
  <View style={styles.row}>
    <Image source={appImages.INFO_EKYC} style={styles.icon} />
    <VeloraText style={[LOOK.note, styles.fill]}>{text}</VeloraText>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  fill: { flex: 1 },
  icon: { width: 22, height: 22 },
});
