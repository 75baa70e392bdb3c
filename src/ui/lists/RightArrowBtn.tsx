import { Pressable, StyleSheet, type PressableProps } from 'react-native';
import { useI18n } from '../../core/i18n';
import { Icon } from '../Icon';

/** The arrow at the end of a row. It reacts to presses well beyond its drawing. */
export function RightArrowBtn(props: PressableProps) {
  const { t } = useI18n();
  return (
    <Pressable role="button" aria-label={t('Open')} hitSlop={8} {...props} style={styles.button}>
      <Icon name="chevron-right" size={22} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { width: 28, height: 28, alignItems: 'center', justifyContent: 'center' },
});
