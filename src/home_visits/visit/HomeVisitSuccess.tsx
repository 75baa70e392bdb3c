import { useEffect } from 'react';
import { CustomModal } from '../../ui/frames';
import { ResultPage } from '../../ui/results/ResultPage';
import { COLOR } from '../../ui/tokens';
import { refreshVisitCount } from '../visits';

export const COMPLETED = 'Well Done! You have completed home visit successfully.';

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
      <ResultPage picture="success" title={COMPLETED} button={{ text: 'Go Back', onPress: close, inCapitals: true }} />
    </CustomModal>
  );
}
