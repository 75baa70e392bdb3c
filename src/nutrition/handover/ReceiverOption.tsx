import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { EntryPress } from '../../ui/fields';
import { Icon } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { useShownAddress } from '../../ui/media';
import { VeloraText } from '../../ui/text';
import { COLOR, FONT_SIZE } from '../../ui/tokens';
import type { Receiver } from './receivers';

/** One of those who may take the ration, with the face that the phone holds of her. */
export function ReceiverOption({ receiver, isChosen, onPress }: { receiver: Receiver; isChosen: boolean; onPress: () => void }) {
  const { whose, label, photo, verifiedAt, isVerified, isEnabled } = receiver;
  const uri = useShownAddress(photo || undefined, verifiedAt);
  const color = isVerified ? COLOR.LIGHT_BLUE : COLOR.SILVER_GREY;

  return (
    <EntryPress
      role="radio"
      aria-checked={isChosen}
      disabled={!isEnabled}
      onPress={onPress}
      style={[styles.option, whose === 'nominee' && styles.second]}
    >
      {uri ? (
        // A new face is written over the old one's file.
        <Image source={{ uri }} cachePolicy="none" style={styles.face} />
      ) : (
        <View style={styles.face}>
          <Icon name="face-recognition" size={30} color={color} />
        </View>
      )}
      <View style={styles.texts}>
        {whose === 'nominee' && <VeloraText style={LOOK.note}>Nominee</VeloraText>}
        <VeloraText style={[LOOK.label, !isEnabled && styles.disabled]}>{label}</VeloraText>
        {isVerified && (
          <View style={styles.badge}>
            <Icon name="check" size={12} color={COLOR.GREEN_2} />
            <VeloraText style={styles.badgeText}>VERIFIED</VeloraText>
          </View>
        )}
      </View>
      <Icon
        name={isChosen ? 'radiobox-marked' : 'radiobox-blank'}
        color={isChosen ? COLOR.LIGHT_BLUE : isEnabled ? color : COLOR.SILVER_GREY}
      />
    </EntryPress>
  );
}

const styles = StyleSheet.create({
  option: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12 },
  second: { borderTopWidth: 1, borderColor: COLOR.MERCURY_SOLID },
  face: { ...LOOK.disc(55), backgroundColor: COLOR.VERY_LIGHT_BLUE },
  texts: { flex: 1, alignItems: 'flex-start', gap: 2 },
  disabled: { color: COLOR.MEDIUM_LIGHT_GREY },
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 3,
    paddingHorizontal: 8,
    paddingVertical: 1,
    borderRadius: 10,
    backgroundColor: COLOR.PALE_GREEN,
  },
  badgeText: { ...LOOK.label, fontSize: FONT_SIZE.f10, color: COLOR.GREEN_2 },
});
