import { Fragment, useEffect, useEffectEvent, useState } from 'react';
import { Keyboard, StyleSheet, View, type StyleProp, type TextStyle } from 'react-native';
import { useI18n } from '../../core/i18n';
import { EntryPress } from '../fields/EntryPress';
import { FieldFrame, type FieldProps } from '../fields/FieldFrame';
import { FieldNote } from '../fields/Note';
import { CustomText, VeloraText } from '../text';
import { COLOR, FONT_FAMILY, FONT_SIZE, TOUCH_SIZE } from '../tokens';
import { Confirmation } from './Confirmation';
import { sameOption, type OptionValue } from './sameOption';

interface RadioOption {
  value: OptionValue;
  /** Without it only the circle is drawn. */
  option?: string;
  /** Stands on a line of its own above the option. */
  sub_title?: string | null;
}

export interface RadioProps extends FieldProps {
  options: RadioOption[];
  value?: OptionValue | null;
  setSelected?: (value: OptionValue) => void;
  /** A second label on the first one's line, in the group's colour. */
  label2?: string;
  /** "horizontal" lays the options side by side. */
  render_type?: string | null;
  disabled?: boolean;
  /** Reports the value once when the group is first shown, also an empty one. */
  awc_radio?: boolean;
  /** What a screen reader says for options without a text. */
  accessibilityLabel?: string;
}

export interface RadioLook {
  colour: string;
  paleColour: string;
  optionStyle: StyleProp<TextStyle>;
  hasRules: boolean;
  aboveSubTitle: number;
}

interface Props extends RadioProps {
  look: RadioLook;
  /** Explains when a child goes to school and when to the centre. */
  tooltip?: boolean;
  /** Asks for confirmation when an option with the value 1 is chosen. */
  toggle?: boolean;
}

const STOPS_RATION =
  'If you select ‘Yes’, beneficiary will stop receiving THR/HCM. This cannot be changed later. \nAre you sure you want to proceed?';

export function RadioGroup({ look, options, value, setSelected, tooltip, toggle, awc_radio, ...props }: Props) {
  const { label, label2, render_type, disabled = false, accessibilityLabel } = props;
  const { t } = useI18n();
  const [isAsking, setAsking] = useState(false);

  // Only the first value counts; every later one comes from a press.
  const reportFirst = useEffectEvent(() => awc_radio && setSelected?.(value as OptionValue));
  useEffect(() => void reportFirst(), []);

  const press = (pressed: OptionValue) => {
    if (toggle && sameOption(pressed, 1)) setAsking(true);
    Keyboard.dismiss();
    setSelected?.(pressed);
  };

  const answer = (isConfirmed: boolean) => {
    setAsking(false);
    setSelected?.(isConfirmed ? 1 : 0);
  };

  const colour = disabled ? look.paleColour : look.colour;
  const isHorizontal = render_type === 'horizontal';

  return (
    <FieldFrame
      {...props}
      label={label || label2 || tooltip ? (label ?? '') : undefined}
      afterLabel={
        <>
          {!!label2 && <VeloraText style={[styles.label2, { color: look.colour }]}>{label2}</VeloraText>}
          {tooltip && <SchoolHelp />}
        </>
      }
    >
      <View role="radiogroup" accessibilityLabel={t(label ?? '')} style={isHorizontal && styles.horizontal}>
        {options.map((option, index) => {
          const isChosen = sameOption(value, option.value);
          return (
            <Fragment key={index}>
              <View>
                {!!option.sub_title && (
                  <VeloraText style={[styles.subTitle, { marginTop: look.aboveSubTitle }]}>{option.sub_title}</VeloraText>
                )}
                <EntryPress
                  role="radio"
                  aria-checked={isChosen}
                  accessibilityLabel={t(option.option || accessibilityLabel || label || '')}
                  disabled={disabled}
                  onPress={() => press(option.value)}
                  style={[styles.option, !option.option && styles.bare]}
                >
                  <View style={[styles.circle, { borderColor: colour }]}>
                    {isChosen && <View style={[styles.dot, { backgroundColor: colour }]} />}
                  </View>
                  {!!option.option && <CustomText style={[styles.optionText, look.optionStyle]}>{t(option.option)}</CustomText>}
                </EntryPress>
              </View>
              {look.hasRules && !isHorizontal && <View style={styles.rule} />}
            </Fragment>
          );
        })}
      </View>
      {isAsking && <Confirmation message={STOPS_RATION} onAnswer={answer} />}
    </FieldFrame>
  );
}

const SchoolHelp = () => (
  <FieldNote
    width={280}
    height={175}
    lines={[
      "If child is coming to Anganwadi center then select 'Anganwadi Center'",
      "If child is going to School other than Anganwadi center then select 'School'",
      "If child is going to School and Anganwadi center then select 'School'",
    ]}
  />
);

const styles = StyleSheet.create({
  label2: { fontFamily: FONT_FAMILY.POPPINSMEDIUM, fontSize: FONT_SIZE.f14 },
  horizontal: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 24 },
  subTitle: { fontFamily: FONT_FAMILY.POPPINSMEDIUM, fontSize: FONT_SIZE.f14, color: COLOR.BLACK2 },
  // The room above and below the rules belongs to the options, which makes them easy to hit.
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minWidth: TOUCH_SIZE,
    minHeight: TOUCH_SIZE,
    paddingVertical: 10,
  },
  bare: { justifyContent: 'center' },
  circle: { width: 20, height: 20, alignItems: 'center', justifyContent: 'center', borderWidth: 2, borderRadius: 10 },
  dot: { width: 12, height: 12, borderRadius: 6 },
  optionText: { flexShrink: 1, fontFamily: FONT_FAMILY.POPPINSREGULAR },
  rule: { height: 1, backgroundColor: '#0000001A' },
});
