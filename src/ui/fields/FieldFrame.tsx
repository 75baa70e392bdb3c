import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { useI18n } from '../../core/i18n';
import { CustomText, Star, VeloraText } from '../text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../tokens';

/** What every form widget takes. */
export interface FieldProps {
  /** Translated. Without it there is no label line, and so no star. */
  label?: string;
  /** Replaces the label's look. */
  labelStyle?: StyleProp<TextStyle>;
  /** Marks the field as required by a red star. It takes the place of a star that ends the label's text. */
  mandate?: boolean;
  /** Translated. */
  errorMessage?: string | false | null;
}

interface Props extends FieldProps {
  /** Stands on the label's line, after it. */
  afterLabel?: ReactNode;
  errorSize?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** The label with its star above a field, and the field's error below it. */
export function FieldFrame({ label, labelStyle, mandate, errorMessage, afterLabel, errorSize, style, children }: Props) {
  return (
    <View style={style}>
      {label !== undefined && (
        <View style={styles.labelLine}>
          <Label label={label} labelStyle={labelStyle} mandate={mandate} />
          {afterLabel}
        </View>
      )}
      {children}
      {errorMessage ? (
        <VeloraText role="alert" style={[styles.error, errorSize !== undefined && { fontSize: errorSize }]}>
          {errorMessage}
        </VeloraText>
      ) : null}
    </View>
  );
}

function Label({ label = '', labelStyle, mandate }: FieldProps) {
  const text = useI18n().t(label);
  return (
    <CustomText style={[styles.labelPlace, labelStyle ?? styles.label]}>
      {mandate ? text.replace(/ ?\*$/, '') : text}
      {mandate && <Star />}
    </CustomText>
  );
}

const styles = StyleSheet.create({
  labelLine: { flexDirection: 'row', alignItems: 'center', columnGap: 6, marginBottom: 4 },
  labelPlace: { flexShrink: 1, fontFamily: FONT_FAMILY.POPPINSREGULAR },
  label: { fontFamily: FONT_FAMILY.POPPINSMEDIUM, fontSize: FONT_SIZE.f14, color: COLOR.BLACK },
  error: { fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: FONT_SIZE.f12, color: COLOR.RED, marginTop: 4 },
});
