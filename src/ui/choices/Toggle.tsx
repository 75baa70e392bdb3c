import { StyleSheet, View } from 'react-native';
import { EntryPress } from '../fields/EntryPress';
import { COLOR, TOUCH_SIZE } from '../tokens';

interface TrackProps {
  isOn: boolean;
  trackColour: string;
  knobColour?: string;
}

/** An on/off switch as a drawing: what is pressed is the control around it. */
export const SwitchTrack = ({ isOn, trackColour, knobColour = COLOR.WHITE }: TrackProps) => (
  <View style={[styles.track, { backgroundColor: trackColour, justifyContent: isOn ? 'flex-end' : 'flex-start' }]}>
    <View style={[styles.knob, { backgroundColor: knobColour }]} />
  </View>
);

interface Props extends TrackProps {
  onToggle: () => void;
  disabled?: boolean;
  accessibilityLabel: string;
}

export const Toggle = ({ isOn, onToggle, disabled = false, accessibilityLabel, ...colours }: Props) => (
  <EntryPress
    role="switch"
    aria-checked={isOn}
    accessibilityLabel={accessibilityLabel}
    disabled={disabled}
    onPress={onToggle}
    style={styles.target}
  >
    <SwitchTrack isOn={isOn} {...colours} />
  </EntryPress>
);

const styles = StyleSheet.create({
  target: { minHeight: TOUCH_SIZE, justifyContent: 'center' },
  track: {
    flexDirection: 'row',
    alignItems: 'center',
    width: 50,
    height: 30,
    paddingHorizontal: 1.5,
    borderWidth: 1,
    borderColor: COLOR.LIGHT_GREY,
    borderRadius: 15,
  },
  knob: { width: 25, height: 25, borderRadius: 12.5, boxShadow: '0 1px 3px rgba(0, 0, 0, 0.25)' },
});
