/*
 * Draws one blocking message with an icon, a title, some lines and a single button inside a
 * `BareModal`. It holds no state: `shown` opens and closes it, and a press does no more than call
 * `onPress`, so the caller has to change `shown` for the gate to go. Two looks share one tree, a
 * white page or, with `asCard`, a card above the dimmed app. The styles for the card come last in
 * their arrays, so they override the base ones.
 */
import { StyleSheet, View } from 'react-native';
import { VeloraButton } from '../../ui/buttons';
import { Direction } from '../../ui/direction';
import { BareModal } from '../../ui/frames';
import { Icon, type IconName } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../../ui/tokens';

interface Props {
  shown: boolean;
  /** The message stands on a card above the dimmed app, and not on a page of its own. */
  asCard?: boolean;
  icon: IconName;
  title: string;
  /**
   * Each line is also its own React key, so one gate may not hold the same text twice.
   */
  lines: string[];
  button: string;
  onPress: () => void;
}

/** Closes the whole app behind one message. The phone's back button does nothing here. */
export const FullScreenGate = ({ shown, asCard = false, icon, title, lines, button, onPress }: Props) => (
  <BareModal visible={shown} transparent={asCard} animationType="fade">
    <Direction style={[styles.page, asCard && styles.dimmed]}>
      <View role="alert" style={[styles.message, asCard && styles.card]}>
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
        <VeloraButton text={button} onPress={onPress} customStyle={[styles.button, asCard && styles.wide]} />
      </View>
    </Direction>
  </BareModal>
);

/**
 * `dimmed` replaces the white of `page`, and `card` brings the white back behind the message.
 */
const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 32, backgroundColor: COLOR.WHITE },
  dimmed: { backgroundColor: COLOR.DIMMED },
  message: { alignItems: 'center', gap: 12 },
  card: { width: '100%', maxWidth: 420, padding: 24, borderRadius: 16, backgroundColor: COLOR.WHITE },
  disc: {
    ...LOOK.disc(168),
    marginBottom: 16,
    backgroundColor: COLOR.VERYLIGHTPINK,
  },
  button: { minWidth: 180, marginTop: 20 },
  wide: { alignSelf: 'stretch', marginHorizontal: 0 },
  title: {
    fontFamily: FONT_FAMILY.POPPINSSEMIBOLD,
    fontSize: FONT_SIZE.f20,
    color: COLOR.ROMAN_APPROX,
    textAlign: 'center',
  },
  line: { ...LOOK.text, textAlign: 'center' },
});
