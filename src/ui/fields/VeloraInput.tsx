import type { ReactNode } from 'react';
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { useI18n } from '../../core/i18n';
import { Icon } from '../Icon';
import { LoaderData } from '../loaders';
import { VeloraText } from '../text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../tokens';
import { BoxedInput, type InputProps } from './BoxedInput';
import { FieldFrame, type FieldProps } from './FieldFrame';
import { FieldNote } from './Note';

/** How far the check of an ABHA number has come. */
export interface AbhaCheck {
  /** True while the check runs, false once it has ended. */
  state: boolean | null;
  /** 200 when the number was accepted. */
  status_code: number | null;
  health_id: string | null;
  /** The beneficiary's stored verification status. */
  keyFromApi?: string | null;
}

export interface VeloraInputProps extends InputProps, FieldProps {
  /** Shows the help about the UDID number. */
  tooltip?: boolean;
  /** False lets the field grow with its text. */
  viewHight?: boolean;
  customStyle?: StyleProp<ViewStyle>;
  /** "Abha Number-text" marks the field that shows how the check of its number stands. */
  keyType?: string;
  icon?: AbhaCheck;
  help_text?: string;
  /** Drawn below the error. */
  children?: ReactNode;
}

export function VeloraInput({
  label,
  labelStyle,
  mandate,
  errorMessage,
  tooltip,
  placeholder = '',
  viewHight = true,
  keyType,
  icon,
  help_text,
  children,
  ...input
}: VeloraInputProps) {
  const { t } = useI18n();
  const frame = { label: label || undefined, labelStyle, mandate, errorMessage };

  return (
    <>
      <FieldFrame {...frame} afterLabel={tooltip && <UdidHelp />}>
        <BoxedInput
          keyboardType="default"
          accessibilityLabel={t(label || placeholder)}
          {...input}
          placeholder={t(placeholder)}
          textStyle={!viewHight && [styles.free, input.multiline && styles.area]}
          after={keyType === 'Abha Number-text' && icon && <AbhaMark {...icon} />}
        />
        {!!help_text && <VeloraText style={styles.help}>*{t(help_text)}</VeloraText>}
      </FieldFrame>
      {children}
    </>
  );
}

function AbhaMark({ state, status_code, health_id, keyFromApi }: AbhaCheck) {
  const tick = <Icon name="check-circle" size={30} color={COLOR.SUCCESS_GREEN} />;
  if (keyFromApi === 'verified_success') return tick;
  if (!health_id || state === null) return null;
  if (state) return <LoaderData />;
  return status_code === 200 ? tick : <Icon name="close" color={COLOR.ALERT_RED} />;
}

const UdidHelp = () => (
  <FieldNote
    width={250}
    height={120}
    fontSize={11}
    title="What is UDID?"
    lines={[
      'UDID (Unique Disability ID) is the identification number of 18 digits or characters that the national authorities issue to persons with disabilities.',
    ]}
  />
);

const styles = StyleSheet.create({
  free: { height: undefined, textAlignVertical: 'top', paddingTop: 10 },
  area: { minHeight: 100 },
  help: { fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: FONT_SIZE.f12, color: COLOR.NATURAL_GREY, marginTop: 4 },
});
