import { StyleSheet } from 'react-native';
import { useI18n } from '../../core/i18n';
import { EntryPress } from '../fields/EntryPress';
import { Icon, type IconName } from '../Icon';
import { CustomText } from '../text';
import { COLOR, FONT_FAMILY, FONT_SIZE, TOUCH_SIZE } from '../tokens';

interface BoxLook {
  checked: IconName;
  unchecked: IconName;
}

const PLAIN: BoxLook = { checked: 'checkbox-marked', unchecked: 'checkbox-blank-outline' };
const DECLARATION: BoxLook = { checked: 'checkbox-marked-outline', unchecked: 'checkbox-blank-outline' };

const Box = ({ look, checked, disabled, size }: { look: BoxLook; checked: boolean; disabled: boolean; size: number }) => (
  <Icon
    name={(disabled ? PLAIN : look)[checked ? 'checked' : 'unchecked']}
    size={size}
    color={disabled ? COLOR.REGENT_GRAY : COLOR.PRIMARY}
  />
);

interface CheckBoxProps {
  checked?: boolean;
  /** Receives the opposite of `checked`, also while `disabled`: the caller decides what a press does then. */
  onPress?: (checked: boolean) => void;
  disabled?: boolean;
  /** What a screen reader says: the text that the screen shows beside the box. */
  accessibilityLabel?: string;
  /** How far around the box presses count. */
  hitSlop?: number;
}

const bareCheckBox =
  (look: BoxLook) =>
  ({ checked = false, onPress, disabled = false, accessibilityLabel, hitSlop }: CheckBoxProps) => (
    <EntryPress
      role="checkbox"
      aria-checked={Boolean(checked)}
      accessibilityLabel={accessibilityLabel}
      hitSlop={hitSlop}
      onPress={() => onPress?.(!checked)}
      style={styles.bare}
    >
      <Box look={look} checked={checked} disabled={disabled} size={24} />
    </EntryPress>
  );

export const VeloraCheckBox = bareCheckBox(PLAIN);

/** For the consent to a declaration. */
export const VeloraCheckBoxDeclaration = bareCheckBox(DECLARATION);

type SetFieldValue = (field: string, value: 0 | 1) => void;

interface FormCheckboxProps {
  value?: boolean;
  label?: string;
  /** "right" puts the box behind the label. */
  position?: string;
  disabled?: boolean;
  field_name?: string;
  setFieldValue?: SetFieldValue;
  onSelectCustomerHandler?: (field: string, value: 0 | 1, setFieldValue: SetFieldValue) => void;
}

/** An option of a form's checkbox field. */
export function FormCheckbox(props: FormCheckboxProps) {
  const { value = false, label = '', position, disabled = false, field_name, setFieldValue, onSelectCustomerHandler } = props;
  const { t } = useI18n();

  return (
    <EntryPress
      role="checkbox"
      aria-checked={Boolean(value)}
      accessibilityLabel={t(label)}
      disabled={disabled}
      onPress={() => setFieldValue && onSelectCustomerHandler?.(String(field_name), value ? 0 : 1, setFieldValue)}
      style={[styles.row, position === 'right' && styles.boxLast]}
    >
      <Box look={PLAIN} checked={value} disabled={disabled} size={20} />
      <CustomText style={styles.label}>{t(label)}</CustomText>
    </EntryPress>
  );
}

const styles = StyleSheet.create({
  bare: { minWidth: TOUCH_SIZE, minHeight: TOUCH_SIZE, alignItems: 'center', justifyContent: 'center' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    width: '100%',
    minHeight: TOUCH_SIZE,
    padding: 3,
    paddingVertical: 6,
    paddingStart: 18,
  },
  boxLast: { flexDirection: 'row-reverse', justifyContent: 'flex-end', paddingStart: 3 },
  label: { flexShrink: 1, fontFamily: FONT_FAMILY.POPPINSMEDIUM, fontSize: FONT_SIZE.f14, color: COLOR.BLACK },
});
