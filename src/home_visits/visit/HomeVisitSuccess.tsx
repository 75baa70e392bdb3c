import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { SuccessAnimation } from '../../ui/animations';
import { VeloraButton } from '../../ui/buttons';
import { CustomModal } from '../../ui/frames';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { refreshVisitCount } from '../visits';

interface Props {
  modalVisible: boolean;
  setModalVisible: (visible: false) => void;
}

export function HomeVisitSuccess({ modalVisible, setModalVisible }: Props) {
  useEffect(() => refreshVisitCount('completed'), []);
  // The button is still there while the page fades.
  const close = () => modalVisible && setModalVisible(false);

  return (
    <CustomModal visible={modalVisible} animationType="fade" backdrop={COLOR.WHITE} onRequestClose={close}>
      <View style={styles.page}>
        <SuccessAnimation size={173} />
        <VeloraText role="heading" style={styles.text}>
          Well Done! You have completed home visit successfully.
        </VeloraText>
        <VeloraButton text="Go Back" onPress={close} customStyle={styles.button} textCustomStyle={styles.buttonText} />
      </View>
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 24, padding: 24 },
  text: { ...LOOK.heading, textAlign: 'center' },
  button: { alignSelf: 'stretch' },
  buttonText: { textTransform: 'uppercase' },
});
