/*
 * Draws a strip in one of two looks, online or offline, while a change of connectivity is flagged,
 * and nothing otherwise. The global variant feeds it the flag from the context store and the
 * connection from a hook.
 */
import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useContextState } from '../../core/store/contextStore';
import { Direction } from '../direction';
import { Icon } from '../Icon';
import { useIsOnline } from '../hooks';
import { VeloraText } from '../text';
import { COLOR, FONT_FAMILY } from '../tokens';

interface Props {
  networkStatusChanged: boolean;
  /**
   * Picks colour, icon and text, and has no effect while `networkStatusChanged` is false.
   */
  netIsConnected: boolean;
}

/** The strip at the foot of the window that reports a change of connectivity. */
export function NetworkIndicator({ networkStatusChanged, netIsConnected }: Props) {
  // Read before the early return, because hooks must run in the same order on every render.
  const { bottom } = useSafeAreaInsets();
  if (!networkStatusChanged) return null;
  // The inset is added as padding, so the strip's colour reaches the window's edge while the text
  // stays above it: an inset of 34 gives 36.
  return (
    <Direction role="status" style={[styles.strip, { backgroundColor: netIsConnected ? 'green' : COLOR.BLACK, paddingBottom: 2 + bottom }]}>
      <Icon name={netIsConnected ? 'wifi' : 'wifi-off'} size={14} color={netIsConnected ? COLOR.WHITE : COLOR.ROMAN_APPROX} />
      <VeloraText style={styles.text}>
        {netIsConnected ? 'You are online now.' : 'Offline mode can store last 5 days data only.'}
      </VeloraText>
    </Direction>
  );
}

/** The app's one network strip. */
export const GlobalNetworkIndicator = () => (
  <NetworkIndicator networkStatusChanged={useContextState(state => state.networkStatusChanged)} netIsConnected={useIsOnline()} />
);

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', paddingTop: 2, paddingHorizontal: 8 },
  text: { flexShrink: 1, marginStart: 5, fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: 11, color: COLOR.WHITE },
});
