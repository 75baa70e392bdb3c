import { useRef } from 'react';
import { StyleSheet, View, type TextInput } from 'react-native';
import { useI18n } from '../../core/i18n';
import { testSpecialChar } from '../../core/text/validators';
import { LeftToRight } from '../direction';
import { CustomText, CustomTextInput } from '../text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../tokens';
import { FieldFrame } from './FieldFrame';
import { PIN_LENGTH, isCompletePin, placeToErase, writePin, type PinValue } from './pin';

interface Props {
  label?: string;
  /** Leaves the red star after the label away. */
  isVisible?: boolean;
  /** Opens the keyboard on the first box. */
  focus?: boolean;
  value: PinValue;
  setPinInput?: (value: PinValue) => void;
  errorMessage?: string | false | null;
  /** Keeps the keyboard open once the code is complete. */
  blurDisable?: boolean;
  isBackgroundColor?: boolean;
}

/** Four boxes for a code whose digits are never shown. */
export function PinInput({
  label = '',
  isVisible,
  focus,
  value,
  setPinInput,
  errorMessage,
  blurDisable,
  isBackgroundColor,
}: Props) {
  const { t } = useI18n();
  const boxes = useRef<(TextInput | null)[]>([]);

  const write = (place: number, text: string) => {
    if (testSpecialChar(text)) return;
    const written = writePin(value, place, text);
    const isLast = place === PIN_LENGTH - 1;
    if (text && !isLast) boxes.current[place + 1]?.focus();
    if (!blurDisable && ((text && isLast) || isCompletePin(written))) boxes.current[PIN_LENGTH - 1]?.blur();
    setPinInput?.(written);
  };

  const erase = (place: number) => {
    const erased = placeToErase(value, place);
    if (erased !== place) boxes.current[erased]?.focus();
    setPinInput?.(writePin(value, erased, ''));
  };

  return (
    <FieldFrame label={label} mandate={!isVisible} errorMessage={errorMessage}>
      <LeftToRight style={styles.boxes}>
        {Array.from({ length: PIN_LENGTH }, (_, place) => (
          <View key={place} style={[styles.box, isBackgroundColor === true && { backgroundColor: COLOR.WHITE }]}>
            <CustomTextInput
              ref={box => {
                boxes.current[place] = box;
              }}
              accessibilityLabel={`${t(label)} ${place + 1}`.trim()}
              style={styles.input}
              cursorColor={COLOR.BLACK}
              keyboardType="numeric"
              maxLength={1}
              importantForAutofill="no"
              autoComplete="off"
              autoFocus={focus && place === 0}
              value={value[place] ? '*' : ''}
              onChangeText={text => write(place, text)}
              // The first box has none before it: its change of text says all.
              onKeyPress={({ nativeEvent }) => nativeEvent.key === 'Backspace' && place > 0 && erase(place)}
            />
            {/* The input's own text is transparent, for it shows what was typed until the star has replaced it. */}
            <CustomText aria-hidden style={styles.star}>
              {value[place] ? '*' : ''}
            </CustomText>
          </View>
        ))}
      </LeftToRight>
    </FieldFrame>
  );
}

const text = { fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: FONT_SIZE.f16, textAlign: 'center' } as const;

const styles = StyleSheet.create({
  boxes: { flexDirection: 'row', justifyContent: 'space-between', gap: 8 },
  box: {
    width: 66,
    flexShrink: 1,
    height: 48,
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: COLOR.SILVER_APPROX,
    borderRadius: 5,
  },
  input: { ...text, height: 46, padding: 0, color: 'transparent' },
  star: { ...text, position: 'absolute', left: 0, right: 0, color: COLOR.BLACK, pointerEvents: 'none' },
});
