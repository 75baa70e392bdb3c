import { StyleSheet, View } from 'react-native';
import { CustomModal } from '../../ui/frames';
import { useTimeout } from '../../ui/hooks';
import { Icon } from '../../ui/Icon';
import { VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../../ui/tokens';

const SHOWN_MS = 5000;

/** Tells for a while that the last Aadhaar number didn't fit its person. */
export function AadhaarFailed({ onClose }: { onClose: () => void }) {
  useTimeout(onClose, SHOWN_MS);

  return (
    <CustomModal visible transparent animationType="fade" backdrop={COLOR.DIMMED} onRequestClose={onClose}>
      <View role="alert" style={styles.box}>
        <Icon name="close-circle" color={COLOR.ALERT_RED} />
        <View style={styles.texts}>
          <VeloraText style={styles.title}>Your previous attempt to verify Aadhaar failed.</VeloraText>
          <VeloraText style={styles.text}>Please enter correct Aadhaar number, Name, DOB and submit again.</VeloraText>
        </View>
      </View>
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    gap: 10,
    margin: 20,
    marginTop: 70,
    padding: 14,
    borderRadius: 10,
    backgroundColor: '#FFEEED',
  },
  texts: { flex: 1, gap: 4 },
  title: { fontFamily: FONT_FAMILY.POPPINSSEMIBOLD, fontSize: FONT_SIZE.f13, color: COLOR.ALERT_RED },
  text: { fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: FONT_SIZE.f12, color: COLOR.DARK_GREY },
});
