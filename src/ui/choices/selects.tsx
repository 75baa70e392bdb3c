import { memo, useState } from 'react';
import { Keyboard, Pressable, StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { useI18n } from '../../core/i18n';
import { FieldFrame, type FieldProps } from '../fields/FieldFrame';
import { PickerBox } from '../fields/PickerBox';
import { Icon } from '../Icon';
import { CustomText } from '../text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../tokens';
import { ListDialog } from './ListDialog';
import { sameOption, type OptionValue } from './sameOption';

interface SelectItem {
  option: string;
  value: OptionValue;
}

interface SelectProps extends Omit<FieldProps, 'labelStyle'> {
  items: SelectItem[];
  selectedValue?: OptionValue | null;
  setSelectedValue?: (value: OptionValue) => void;
  /** Heads the list; choosing it reports "". */
  placeholder?: string;
  disabled?: boolean;
  /** Any look turns the field grey. The look itself isn't applied, and the field still opens. */
  customStyle?: StyleProp<ViewStyle>;
}

export const VeloraSelect = memo((props: SelectProps) => {
  const { items, selectedValue, setSelectedValue, placeholder, disabled = false, customStyle, ...frame } = props;
  const { t } = useI18n();
  const [isOpen, setOpen] = useState(false);

  const entries = placeholder ? [{ option: placeholder, value: '' }, ...items] : items;
  const chosen = entries.find(entry => sameOption(selectedValue, entry.value));
  const shown = t((chosen ?? (placeholder ? entries[0] : undefined))?.option ?? '');
  const isGrey = disabled || Boolean(customStyle);

  const open = () => {
    Keyboard.dismiss();
    setOpen(true);
  };
  const choose = (value: OptionValue) => {
    setOpen(false);
    setSelectedValue?.(value);
  };

  return (
    <FieldFrame {...frame} label={frame.label || undefined}>
      <PickerBox
        text={shown}
        aria-expanded={isOpen}
        aria-valuetext={shown}
        accessibilityLabel={t(frame.label ?? placeholder ?? '')}
        disabled={disabled}
        isGrey={isGrey}
        onPress={open}
      />
      {isOpen && (
        <ListDialog
          rows={entries}
          onClose={() => setOpen(false)}
          renderRow={entry => (
            <Pressable
              role="option"
              aria-selected={entry === chosen}
              onPress={() => choose(entry.value)}
              style={({ pressed }) => [styles.row, (pressed || entry === chosen) && styles.markedRow]}
            >
              <CustomText style={styles.text}>{t(entry.option)}</CustomText>
              {entry === chosen && <Icon name="check" color={COLOR.PRIMARY} />}
            </Pressable>
          )}
        />
      )}
    </FieldFrame>
  );
});

const styles = StyleSheet.create({
  text: { flex: 1, fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: FONT_SIZE.f16, color: COLOR.BLACK },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    paddingHorizontal: 20,
    paddingVertical: 10,
  },
  markedRow: { backgroundColor: COLOR.VERYLIGHTPINK },
});
