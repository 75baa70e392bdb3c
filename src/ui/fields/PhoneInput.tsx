import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { useI18n } from '../../core/i18n';
import { LeftToRight } from '../direction';
import { LOOK } from '../look';
import { CustomText } from '../text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../tokens';
import { BoxedInput, type InputProps } from './BoxedInput';
import { FieldFrame, type FieldProps } from './FieldFrame';

interface Props extends InputProps, FieldProps {
  customStyle?: StyleProp<ViewStyle>;
}

/** A mobile number behind its country code. The code isn't part of the text it reports; its placeholder comes translated. */
export function PhoneInput({ label = '', labelStyle, mandate, errorMessage, ...input }: Props) {
  const { t } = useI18n();
  const isLocked = input.editable === false;

  return (
    <FieldFrame label={label} labelStyle={labelStyle} mandate={mandate} errorMessage={errorMessage}>
      <LeftToRight>
        <BoxedInput
          keyboardType="numeric"
          accessibilityLabel={t(label)}
          {...input}
          textStyle={styles.number}
          before={
            <>
              <CustomText style={[styles.code, isLocked && LOOK.lockedText]}>+91</CustomText>
              <View style={styles.bar} />
            </>
          }
        />
      </LeftToRight>
    </FieldFrame>
  );
}

const styles = StyleSheet.create({
  code: { fontFamily: FONT_FAMILY.POPPINSMEDIUM, fontSize: FONT_SIZE.f14, color: COLOR.BLACK },
  bar: { width: 1, height: '40%', marginStart: 8, backgroundColor: COLOR.MUTED_GREY },
  number: { paddingLeft: 8, paddingRight: 15, textAlign: 'left' },
});
