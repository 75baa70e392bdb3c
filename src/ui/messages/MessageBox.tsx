import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useContextState } from '../../core/store/contextStore';
import { SuccessAnimation } from '../animations';
import { Direction } from '../direction';
import { BareModal } from '../frames';
import { VeloraText } from '../text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../tokens';

interface Props {
  showDialog: boolean;
  message: string;
  subText?: string;
}

/**
 * Tells that something was saved or queued. It has no button and no timer, and the phone's back button doesn't close
 * it: whoever opened it does.
 */
export function MessageBox({ showDialog, message, subText }: Props) {
  // In the browser a modal lies above only those that were mounted before it.
  if (!showDialog) return null;
  return (
    <BareModal transparent animationType="none">
      <Direction style={styles.backdrop}>
        <MessageCard message={message} subText={subText} />
      </Direction>
    </BareModal>
  );
}

/** The box's card, for a modal that closes in its own way. */
export function MessageCard({ message, subText }: Omit<Props, 'showDialog'>) {
  const { width } = useWindowDimensions();
  const text = <VeloraText style={styles.text}>{message}</VeloraText>;
  return (
    <View role="alert" style={[styles.card, { width: width - 85 }]}>
      {!!subText && text}
      <View style={styles.animation}>
        <SuccessAnimation />
      </View>
      {subText ? <VeloraText style={styles.text}>{subText}</VeloraText> : text}
    </View>
  );
}

/** The app's one message box, opened and closed by `toggleAlert`. */
export const GlobalMessageBox = () => (
  <MessageBox
    showDialog={useContextState(state => state.showAlert)}
    message={useContextState(state => state.messageToShow)}
    subText={useContextState(state => state.subText)}
  />
);

const styles = StyleSheet.create({
  backdrop: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: COLOR.DIMMED },
  card: {
    alignItems: 'center',
    marginTop: 70,
    paddingHorizontal: 18,
    paddingVertical: 40,
    borderRadius: 10,
    backgroundColor: COLOR.WHITE,
    boxShadow: '0 2px 4px rgba(0, 0, 0, 0.25)',
  },
  animation: { marginTop: 20, marginBottom: 15 },
  text: { fontFamily: FONT_FAMILY.POPPINSSEMIBOLD, fontSize: FONT_SIZE.f16, color: '#42b280', textAlign: 'center' },
});
