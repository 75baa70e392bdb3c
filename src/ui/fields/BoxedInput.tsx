import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { LOOK } from '../look';
import { CustomTextInput, type CustomTextInputProps } from '../text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../tokens';

/** What a caller may pass on to the text field itself. Its look is the widget's own. */
export type InputProps = Omit<CustomTextInputProps, 'style' | 'children'>;

interface Props extends InputProps {
  before?: ReactNode;
  after?: ReactNode;
  /** Lies below the box's own look: it can add room, but no other colour, border or width. */
  customStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** As many letters as surely fit on a line. */
const LINE = 30;

/** A text field in its rounded box, grey while it can't be changed. What can only be read is shown whole. */
export function BoxedInput({ before, after, customStyle, textStyle, editable = true, ...input }: Props) {
  const numberOfLines = editable ? 1 : Math.ceil((input.value?.length ?? 0) / LINE);
  return (
    <View style={[customStyle, styles.box, !editable && LOOK.lockedBox]}>
      {before}
      <CustomTextInput
        {...(numberOfLines > 1 && { multiline: true, numberOfLines })}
        {...input}
        editable={editable}
        importantForAutofill="no"
        autoComplete="off"
        placeholderTextColor={COLOR.MEDIUN_GRAY}
        style={[styles.text, numberOfLines > 1 && styles.lines, textStyle, !editable && LOOK.lockedText]}
      />
      {after}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    width: '100%',
    paddingHorizontal: 10,
    borderWidth: 1,
    borderColor: COLOR.SILVER_APPROX,
    borderRadius: 10,
    backgroundColor: COLOR.WHITE,
  },
  text: {
    flex: 1,
    minWidth: 0,
    height: 45,
    fontFamily: FONT_FAMILY.POPPINSMEDIUM,
    fontSize: FONT_SIZE.f14,
    color: COLOR.BLACK,
    // A browser would draw a second frame inside the box.
    outlineWidth: 0,
    outlineStyle: 'solid',
  },
  lines: { height: 'auto', paddingVertical: 12 },
});
