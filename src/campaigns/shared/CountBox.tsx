import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { twoDigits } from '../../core/text/numbers';
import { FieldFrame, Stepper, type FieldProps } from '../../ui/fields';
import { useNewest } from '../../ui/hooks';
import { Icon, type IconName } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { CustomTextInput } from '../../ui/text';
import { COLOR, TOUCH_SIZE } from '../../ui/tokens';

interface Props extends Pick<FieldProps, 'mandate' | 'errorMessage'> {
  label: string;
  /** Tells boxes with the same label apart for a screen reader. */
  group?: string;
  icon?: IconName;
  value: number;
  /** `typed` is missing after a press of minus or plus. */
  onChange: (count: number, typed?: string) => void;
  onBlur?: () => void;
  /** Where the minus stops. */
  min?: number;
  max?: number;
  /** Shows "07", and an empty box in place of 0 while it has the focus. */
  padded?: boolean;
  /** The count that a typed text means; nothing refuses the text. */
  read?: (text: string) => number | undefined;
}

const digitsOnly = (text: string) => (/^\d*$/.test(text) ? Number(text) : undefined);

/** A count with minus, plus and a box to type in. */
export function CountBox(props: Props) {
  const { label, group, icon, value, onChange, onBlur, min = 0, max = 99, padded, read = digitsOnly } = props;
  const { t } = useI18n();
  /** What the box holds while it has the focus. */
  const [typed, setTyped] = useState<string>();
  const name = group ? `${t(group)} ${t(label)}` : t(label);
  const paddedText = typed !== undefined && Number(typed) === value ? typed : twoDigits(value);

  const step = useNewest(value, count => onChange(count));

  const type = (text: string) => {
    const count = read(text);
    if (count === undefined) return;
    setTyped(text);
    onChange(Math.min(max, Math.max(0, count)), text);
  };
  const leave = () => {
    setTyped(undefined);
    onBlur?.();
  };

  return (
    <FieldFrame errorMessage={props.errorMessage}>
      <View style={styles.row}>
        {icon && <Icon name={icon} size={26} color={COLOR.LIGHT_BLUE} />}
        <FieldFrame label={label} mandate={props.mandate} style={styles.label} />
        <Stepper
          less={{ label: `${name} -`, disabled: value <= min, onPress: () => step(held => Math.max(held - 1, min)) }}
          more={{ label: `${name} +`, disabled: value >= max, onPress: () => step(held => Math.min(held + 1, max)) }}
        >
          <CustomTextInput
            aria-label={name}
            value={padded ? paddedText : String(value)}
            onChangeText={type}
            onFocus={() => setTyped('')}
            onBlur={leave}
            keyboardType="number-pad"
            maxLength={String(max).length}
            selectTextOnFocus
            style={[styles.count, max > 99 && styles.wide]}
          />
        </Stepper>
      </View>
    </FieldFrame>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  label: { flex: 1, paddingTop: 4 },
  count: { ...LOOK.label, width: TOUCH_SIZE, height: TOUCH_SIZE, padding: 0, textAlign: 'center' },
  wide: { width: 60 },
});
