import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useNewest } from '../hooks/useNewest';
import { LOOK } from '../look';
import { CustomText } from '../text';
import { FieldFrame } from './FieldFrame';
import { Stepper } from './Stepper';

interface Props {
  labelText?: string;
  /** A whole number, also as its text; absent, "" and 0 are empty. */
  value?: number | string | null;
  /** Only greys the minus sign; a step down from 1 empties the counter. */
  min?: number;
  max?: number;
  onChange?: (value: number | '') => void;
  errorMessage?: string | false | null;
}

export function VeloraCounter({ labelText, value, min, max, onChange, errorMessage }: Props) {
  const { t } = useI18n();
  const count = parseInt(String(value), 10) || 0;
  const label = t(labelText ?? '');
  const change = useNewest(count, next => onChange?.(next || ''));

  return (
    <FieldFrame label={labelText || undefined} errorMessage={errorMessage}>
      <View style={styles.line}>
        <Stepper
          less={{
            label: `${t('Decrease')} ${label}`.trim(),
            disabled: count === 0,
            isFaded: count === min,
            onPress: () => change(held => Math.max(held - 1, 0)),
          }}
          more={{
            label: `${t('Increase')} ${label}`.trim(),
            disabled: count === max,
            onPress: () => change(held => Math.min(held + 1, max ?? Infinity)),
          }}
        >
          <CustomText accessibilityLabel={`${label} ${count || ''}`} style={styles.value}>
            {count || ''}
          </CustomText>
        </Stepper>
      </View>
    </FieldFrame>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row' },
  value: { ...LOOK.label, width: 64, textAlign: 'center' },
});
