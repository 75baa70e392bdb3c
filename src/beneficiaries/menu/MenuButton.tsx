import { Pressable, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { isOnline } from '../../core/network';
import { NOT_OFFLINE } from '../../core/offline';
import { systemAlert } from '../../platform/alert';
import { Icon } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { COLOR, TOUCH_SIZE } from '../../ui/tokens';

/** The three dots that open the action menu, while the phone is online. Without `onPress` they are only drawn. */
export function MenuButton({ color = COLOR.REGENT_GRAY, onPress }: { color?: string; onPress?: () => void }) {
  const { t } = useI18n();
  const dots = <Icon name="dots-vertical" color={color} />;
  if (!onPress) return <View style={styles.button}>{dots}</View>;
  return (
    <Pressable
      role="button"
      aria-label={t('Menu')}
      onPress={() => (isOnline() ? onPress() : systemAlert(NOT_OFFLINE))}
      style={styles.button}
    >
      {dots}
    </Pressable>
  );
}

const styles = StyleSheet.create({ button: LOOK.disc(TOUCH_SIZE) });
