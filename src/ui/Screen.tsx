import { StatusBar, type StatusBarStyle } from 'expo-status-bar';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Direction } from './direction';
import { useScreenFailure } from './hooks/failures';
import { KeyboardRoom } from './KeyboardRoom';
import { LoadFailed } from './LoadFailed';
import { COLOR } from './tokens';
import { WorkSign } from './WorkSign';

interface Props {
  children: ReactNode;
  backgroundColor?: string;
  /** The ground behind the phone's status bar. */
  barColor?: string;
  /** The status bar's own signs. */
  barStyle?: StatusBarStyle;
  /** False on screens above the tab bar, which keeps the foot of the window clear itself. */
  clearFoot?: boolean;
}

/** The frame of a screen: clear of status bar, cut-outs, navigation bar and keyboard. It tells what couldn't be loaded, and that it is at work. */
export function Screen({
  children,
  backgroundColor = COLOR.WHITE,
  barColor = COLOR.ROMAN_APPROX,
  barStyle = 'light',
  clearFoot = true,
}: Props) {
  const { top, right, bottom, left } = useSafeAreaInsets();
  const failure = useScreenFailure();
  const foot = clearFoot ? bottom : 0;
  const footOfContent = failure.fault === undefined ? foot : 0;
  return (
    <Direction style={[styles.fill, { backgroundColor }]}>
      <StatusBar style={barStyle} />
      <View style={{ height: top, backgroundColor: barColor }} />
      <KeyboardRoom foot={footOfContent} style={{ paddingLeft: left, paddingRight: right }}>
        {children}
      </KeyboardRoom>
      {/* Without a height of its own. The way to try again stays in sight below. */}
      <View>
        <WorkSign foot={footOfContent} />
      </View>
      <LoadFailed {...failure} foot={foot} />
    </Direction>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
