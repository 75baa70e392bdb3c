import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useWorksUnseen } from './hooks/atWork';
import { LOOK } from './look';
import { VeloraText } from './text';
import { COLOR, TOUCH_SIZE } from './tokens';

/** What ends sooner needs no word. */
const AFTER_MS = 1000;

/**
 * Says at the foot of its window that buttons wait for a submit or an answer. It lies over the greyed one, so that nothing
 * moves, and takes no presses. `Screen` and every modal draw it. `foot` is the height of the phone's navigation bar.
 */
export const WorkSign = ({ foot = 0 }: { foot?: number }) => useWorksUnseen() && <Sign foot={foot} />;

function Sign({ foot }: { foot: number }) {
  const [isDue, setDue] = useState(false);
  useEffect(() => {
    const timer = setTimeout(setDue, AFTER_MS, true);
    return () => clearTimeout(timer);
  }, []);
  if (!isDue) return null;
  return (
    <View testID="at work" role="status" aria-live="polite" style={[styles.strip, { paddingBottom: PADDING + foot }]}>
      <ActivityIndicator color={COLOR.ROMAN_APPROX} />
      <VeloraText style={LOOK.label}>Please wait</VeloraText>
    </View>
  );
}

const PADDING = 8;

const styles = StyleSheet.create({
  strip: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    minHeight: TOUCH_SIZE + 2 * PADDING,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    paddingTop: PADDING,
    borderTopWidth: 1,
    borderColor: COLOR.SILVER_APPROX,
    backgroundColor: COLOR.WHITE,
    pointerEvents: 'none',
  },
});
