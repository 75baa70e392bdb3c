import { Pressable, StyleSheet, View } from 'react-native';
import type { Failure } from './hooks/failures';
import { Icon } from './Icon';
import { LoaderData } from './loaders';
import { LOOK } from './look';
import { VeloraText } from './text';
import { COLOR, TOUCH_SIZE } from './tokens';

/** Stands for a figure that couldn't be loaded, where 0 would say that there is nothing. */
export const UNKNOWN = '–';

/**
 * What happened to a load, and the way to try again; nothing while there is no fault. `Screen` draws it at its foot, so
 * only a modal has to. `foot` is the height of the phone's navigation bar, where it reaches down to that.
 */
export function LoadFailed({ fault, isBusy, reload, foot = 0 }: Failure & { foot?: number }) {
  if (fault === undefined) return null;
  return (
    <View testID="load failed" aria-live="polite" style={[styles.strip, { paddingBottom: PADDING + foot }]}>
      <Icon name="cloud-alert-outline" color={COLOR.ALERT_RED} />
      <View style={styles.texts}>
        <VeloraText style={LOOK.label}>Could not be loaded</VeloraText>
        <VeloraText numberOfLines={3} style={LOOK.note}>
          {fault}
        </VeloraText>
      </View>
      <Pressable role="button" disabled={isBusy} onPress={() => reload()} style={styles.button}>
        {isBusy ? <LoaderData /> : <VeloraText style={styles.again}>Try again</VeloraText>}
      </Pressable>
    </View>
  );
}

const PADDING = 8;

const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingTop: PADDING,
    paddingHorizontal: 12,
    borderTopWidth: 1,
    borderColor: COLOR.ALERT_RED,
    backgroundColor: COLOR.QUATERNARY,
  },
  texts: { flex: 1 },
  button: {
    minWidth: 88,
    maxWidth: '50%',
    minHeight: TOUCH_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 10,
    borderRadius: 8,
    borderWidth: 1,
    borderColor: COLOR.ALERT_RED,
    backgroundColor: COLOR.WHITE,
  },
  again: { ...LOOK.label, textAlign: 'center' },
});
