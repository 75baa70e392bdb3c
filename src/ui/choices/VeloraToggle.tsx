import { Fragment, memo, useState } from 'react';
import { Keyboard, StyleSheet, View, type StyleProp, type TextStyle } from 'react-native';
import { useI18n } from '../../core/i18n';
import { EntryPress } from '../fields/EntryPress';
import { FieldFrame, type FieldProps } from '../fields/FieldFrame';
import { VeloraText } from '../text';
import { COLOR, FONT_FAMILY, FONT_SIZE, TOUCH_SIZE } from '../tokens';
import { SwitchTrack } from './Toggle';
import { VeloraAlert } from './VeloraAlert';

interface ToggleOption {
  name: string;
  label: string;
  help_text?: string | null;
}

interface Props extends Omit<FieldProps, 'mandate'> {
  options: ToggleOption[];
  /** The name of the chosen option. */
  value?: string | null;
  /** Receives the pressed option's name, also when it is chosen already: callers take that as a wish to clear it. */
  setSelected?: (name: string) => void;
  render_type?: string | null;
  /** Draws a rule below the last option too. */
  isUnderLine?: boolean;
  /** Asks before another option is chosen. */
  isConfirmAlert?: boolean;
  /** The question, translated by the caller. */
  alertTitle?: string;
  onColor?: string;
  offColor?: string;
  subLabelStyle?: StyleProp<TextStyle>;
}

/** One choice among options that each have their own switch. */
export const VeloraToggle = memo((props: Props) => {
  const { options, value, setSelected, render_type, isUnderLine, isConfirmAlert, alertTitle = '' } = props;
  const { label, labelStyle, subLabelStyle, errorMessage, onColor = COLOR.GREEN, offColor = COLOR.WHITE } = props;
  const { t } = useI18n();
  const [asked, setAsked] = useState<string | null>(null);
  const isHorizontal = render_type === 'horizontal';

  const press = (name: string) => {
    Keyboard.dismiss();
    if (isConfirmAlert && name !== value) setAsked(name);
    else setSelected?.(name);
  };

  const agree = () => {
    setAsked(null);
    if (asked !== null) setSelected?.(asked);
  };

  return (
    <FieldFrame label={label || undefined} labelStyle={labelStyle ?? styles.heading} errorMessage={errorMessage}>
      <View style={isHorizontal && styles.horizontal}>
        {options.map((option, index) => (
          <Fragment key={option.name}>
            <EntryPress
              role="switch"
              aria-checked={option.name === value}
              accessibilityLabel={t(option.label)}
              onPress={() => press(option.name)}
              style={styles.option}
            >
              <View style={styles.texts}>
                <VeloraText style={styles.label}>{option.label}</VeloraText>
                {!!option.help_text && <VeloraText style={[styles.help, subLabelStyle ?? styles.helpLook]}>{option.help_text}</VeloraText>}
              </View>
              <SwitchTrack isOn={option.name === value} trackColour={option.name === value ? onColor : offColor} />
            </EntryPress>
            {!isHorizontal && (isUnderLine || index < options.length - 1) && <View style={styles.rule} />}
          </Fragment>
        ))}
      </View>
      <VeloraAlert visible={asked !== null} alertContent={alertTitle} onCancel={() => setAsked(null)} onOk={agree} />
    </FieldFrame>
  );
});

const styles = StyleSheet.create({
  heading: { fontFamily: FONT_FAMILY.POPPINSSEMIBOLD, fontSize: FONT_SIZE.f16, color: COLOR.BLACK },
  horizontal: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 16 },
  option: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: TOUCH_SIZE, paddingVertical: 8 },
  texts: { flexGrow: 1, flexShrink: 1 },
  label: { fontFamily: FONT_FAMILY.POPPINSSEMIBOLD, fontSize: FONT_SIZE.f14, color: COLOR.BLACK },
  help: { fontFamily: FONT_FAMILY.POPPINSREGULAR },
  helpLook: { fontSize: FONT_SIZE.f14, color: COLOR.BLACK },
  rule: { height: 1, backgroundColor: '#0000001A' },
});
