import { Modal, StyleSheet, View } from 'react-native';
import { Direction } from '../../ui/direction';
import { Icon, type IconName } from '../../ui/Icon';
import { VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../../ui/tokens';
import { GateButton } from './GateButton';

interface Props {
  shown: boolean;
  icon: IconName;
  title: string;
  lines: string[];
  button: string;
  onPress: () => void;
}

/** Closes the whole app behind one message. The phone's back button does nothing here. */
export const FullScreenGate = ({ shown, icon, title, lines, button, onPress }: Props) => (
  <Modal visible={shown} animationType="fade" onRequestClose={() => undefined}>
    <Direction style={styles.page}>
      <View style={styles.disc}>
        <Icon name={icon} size={88} color={COLOR.ROMAN_APPROX} />
      </View>
      <VeloraText role="heading" style={styles.title}>
        {title}
      </VeloraText>
      {lines.map(line => (
        <VeloraText key={line} style={styles.line}>
          {line}
        </VeloraText>
      ))}
      <GateButton text={button} onPress={onPress} />
    </Direction>
  </Modal>
);

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 32, gap: 12, backgroundColor: COLOR.WHITE },
  disc: {
    width: 168,
    height: 168,
    borderRadius: 84,
    marginBottom: 16,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: COLOR.VERYLIGHTPINK,
  },
  title: {
    fontFamily: FONT_FAMILY.POPPINSSEMIBOLD,
    fontSize: FONT_SIZE.f20,
    color: COLOR.ROMAN_APPROX,
    textAlign: 'center',
  },
  line: { fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: FONT_SIZE.f14, color: COLOR.BLACK2, textAlign: 'center' },
});
