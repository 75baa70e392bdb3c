import { useRef } from 'react';
import { StyleSheet, View, type TextInput } from 'react-native';
import { useI18n } from '../../core/i18n';
import { hasSpecialCharacter } from '../../core/text/validators';
import { LeftToRight } from '../direction';
import { CustomText, CustomTextInput } from '../text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../tokens';
import { FieldFrame } from './FieldFrame';
import { isCompletePin, PIN_LENGTH, placeToErase, writePin, type PinValue } from './pin';

export interface PinInputProps {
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
  length?: number;
  /** Refuses letters too, which some keyboards offer beside the digits. */
  digitsOnly?: boolean;
  /** Takes no input. */
  locked?: boolean;
  /** Draws the boxes' borders red. */
  isRed?: boolean;
}

/** The boxes of a code whose digits are never shown. */
export function PinInput({
  label = '',
  isVisible,
  focus,
  value,
  setPinInput,
  errorMessage,
  blurDisable,
  isBackgroundColor,
  length = PIN_LENGTH,
  digitsOnly,
  locked,
  isRed,
}: PinInputProps) {
  const { t } = useI18n();
  const boxes = useRef<(TextInput | null)[]>([]);

  const write = (place: number, text: string) => {
    if (locked || hasSpecialCharacter(text) || (digitsOnly && /\D/.test(text))) return;
    const written = writePin(value, place, text);
    const isLast = place === length - 1;
    if (!blurDisable && ((text && isLast) || isCompletePin(written, length))) boxes.current[place]?.blur();
    else if (text && !isLast) boxes.current[place + 1]?.focus();
    setPinInput?.(written);
  };

  const erase = (place: number) => {
    if (locked) return;
    const erased = placeToErase(value, place);
    if (erased !== place) boxes.current[erased]?.focus();
    setPinInput?.(writePin(value, erased, ''));
  };

  return (
    <FieldFrame label={label} mandate={!isVisible} errorMessage={errorMessage}>
      <LeftToRight style={styles.boxes}>
        {Array.from({ length }, (_, place) => (
          <View key={place} style={[styles.box, isBackgroundColor && styles.white, isRed && styles.red, locked && styles.locked]}>
            <CustomTextInput
              ref={box => {
                boxes.current[place] = box;
              }}
              accessibilityLabel={`${t(label)} ${place + 1}`.trim()}
              style={styles.input}
              cursorColor={COLOR.BLACK}
              keyboardType="numeric"
              maxLength={1}
              editable={!locked}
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
  white: { backgroundColor: COLOR.WHITE },
  red: { borderColor: COLOR.ALERT_RED },
  locked: { opacity: 0.6 },
  input: { ...text, height: 46, padding: 0, color: 'transparent' },
  star: { ...text, position: 'absolute', left: 0, right: 0, color: COLOR.BLACK, pointerEvents: 'none' },
});
