import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { TextLink } from '../../../ui/buttons';
import { appImages } from '../../../ui/images';
import { LOOK } from '../../../ui/look';
import { ResultPopup } from '../../../ui/results/ResultPage';
import { VeloraText } from '../../../ui/text';
import { COLOR } from '../../../ui/tokens';

interface Props {
  onHome: () => void;
  /** Given while her Aadhaar is not verified either. */
  onVerifyAadhaar?: () => void;
}

export const MobileVerifiedSuccess = ({ onHome, onVerifyAadhaar }: Props) => (
  <ResultPopup
    picture="success"
    title="Mobile Number verified successfully"
    button={{ text: 'Go To Home', onPress: onHome }}
    onBack={onHome}
  >
    {onVerifyAadhaar && (
      <View style={styles.card}>
        <Image source={appImages.AADHAAR} alt="" contentFit="contain" style={styles.picture} />
        <VeloraText style={styles.title}>Aadhaar Not Verified!</VeloraText>
        <VeloraText style={styles.text}>Please verify Aadhaar number to avail all</VeloraText>
        <VeloraText style={styles.text}>benefits of Velora Abhiyaan</VeloraText>
        <TextLink text="Verify Now" onPress={onVerifyAadhaar} />
      </View>
    )}
  </ResultPopup>
);

const styles = StyleSheet.create({
  card: {
    alignSelf: 'stretch',
    alignItems: 'center',
    padding: 16,
    paddingBottom: 4,
    borderRadius: 12,
    backgroundColor: COLOR.VERYLIGHTPINK,
  },
  picture: { width: 64, height: 48 },
  title: { ...LOOK.heading, marginVertical: 8, color: COLOR.UNVERIFIED, textAlign: 'center' },
  text: { ...LOOK.note, textAlign: 'center' },
});
