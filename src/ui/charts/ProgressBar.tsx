import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

export const BAR_COLORS = {
  blue: { bar: '#6284FD', track: '#e0e6ff' },
  orange: { bar: '#F58634', track: '#fbd5b8' },
  green: { bar: '#28854C', track: '#d4e7db' },
  pink: { bar: '#F14A75', track: '#fcdbe3' },
  red: { bar: '#E31217', track: '#f4ccd1' },
  olive: { bar: '#BFC640', track: '#f2f4d9' },
  yellow: { bar: '#FFC236', track: '#fff3d7' },
};

/** The part of a bar, from 0 to 1, that a percentage fills. What isn't a number fills nothing. */
export const shareOfBar = (percentage: unknown): number =>
  Math.round(Math.min(Math.max(parseFloat(String(percentage)) || 0, 0), 100)) / 100;

interface Props {
  /** From 0 to 1. */
  progress: number;
  colors?: { bar: string; track: string };
  /** Says what is measured, to those who can't see it. */
  label?: string;
  style?: StyleProp<ViewStyle>;
}

export function ProgressBar({ progress, colors = BAR_COLORS.blue, label, style }: Props) {
  const percent = Math.min(Math.max(progress || 0, 0), 1) * 100;
  return (
    <View
      role="progressbar"
      aria-label={label}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(percent)}
      style={[styles.track, { backgroundColor: colors.track }, style]}
    >
      <View style={[styles.bar, { width: `${percent}%`, backgroundColor: colors.bar }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  track: { height: 8, flexDirection: 'row', overflow: 'hidden', borderRadius: 4 },
  bar: { borderRadius: 4 },
});
