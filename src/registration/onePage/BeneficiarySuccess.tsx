import { useEffect, useState, type ReactNode } from 'react';
import { Animated, Platform, StyleSheet } from 'react-native';
import { useNavigation } from '../../core/navigation';
import { syncRegistrations } from '../../storage/registrations/uploads';
import { TextLink, VeloraButton } from '../../ui/buttons';
import { CustomModal } from '../../ui/frames';
import { useTimeout } from '../../ui/hooks';
import { ResultPage } from '../../ui/results/ResultPage';
import { COLOR } from '../../ui/tokens';

interface Props {
  modalVisible: boolean;
  setModalVisible: (isVisible: boolean) => void;
}

/** Lies over a form whose registration has been queued. */
export function BeneficiarySuccess({ modalVisible, setModalVisible }: Props) {
  const navigation = useNavigation();
  // The home has no header that would send what waits, and she is told that it is on its way.
  useEffect(() => {
    if (modalVisible) void syncRegistrations();
  }, [modalVisible]);
  if (!modalVisible) return null;

  const close = () => setModalVisible(false);
  const addAnother = () => {
    close();
    navigation.goToTab('BeneficiaryHome', { addsAnother: true });
  };
  const goHome = () => {
    close();
    navigation.goToTab('Home');
  };

  return (
    <CustomModal animationType="fade" backdrop={COLOR.WHITE} onRequestClose={close}>
      <ResultPage picture="success" title="Success!" lines={['Beneficiary Account Creation In Process']} />
      <Arriving>
        <VeloraButton text="ADD ANOTHER BENEFICIARY" onPress={addAnother} />
        <TextLink text="Go To Home" onPress={goHome} />
      </Arriving>
    </CustomModal>
  );
}

const UNSEEN_MS = 1000;

/**
 * Fades in and slides up once the animation above has had its moment. It lies where SUBMIT was, so while it is unseen
 * it takes no press: a second tap on SUBMIT would lead away at once.
 */
function Arriving({ children }: { children: ReactNode }) {
  const [opacity] = useState(() => new Animated.Value(0));
  const [translateY] = useState(() => new Animated.Value(40));
  const [isSeen, setSeen] = useState(false);
  useTimeout(() => setSeen(true), UNSEEN_MS);
  useEffect(() => {
    const shared = { duration: 400, useNativeDriver: Platform.OS !== 'web' };
    const run = Animated.parallel([
      Animated.timing(opacity, { ...shared, toValue: 1, delay: UNSEEN_MS }),
      Animated.timing(translateY, { ...shared, toValue: 0, delay: 1300 }),
    ]);
    run.start();
    return () => run.stop();
  }, [opacity, translateY]);

  return (
    <Animated.View style={[styles.actions, !isSeen && styles.unseen, { opacity, transform: [{ translateY }] }]}>{children}</Animated.View>
  );
}

const styles = StyleSheet.create({
  actions: { gap: 8, marginBottom: 40 },
  unseen: { pointerEvents: 'none' },
});
