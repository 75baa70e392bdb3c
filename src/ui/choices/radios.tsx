import { memo } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { COLOR } from '../tokens';
import { RadioGroup, type RadioLook, type RadioProps } from './RadioGroup';

interface FullRadioProps extends RadioProps {
  tooltip?: boolean;
  toggle?: boolean;
  /** Replaces the look of the option texts. */
  radioStyle?: StyleProp<TextStyle>;
}

const RED: RadioLook = {
  colour: COLOR.PRIMARY,
  paleColour: '#e6a19c',
  optionStyle: { fontSize: 16, color: COLOR.CLOUD_BURST },
  hasRules: true,
  aboveSubTitle: 10,
};
const BLUE: RadioLook = { ...RED, colour: '#527CDC', paleColour: '#8EA6DE', optionStyle: { fontSize: 14, color: COLOR.CLOUD_BURST } };
const PLAIN: RadioLook = {
  ...RED,
  optionStyle: { fontSize: 12, lineHeight: 18, color: COLOR.CLOUD_BURST },
  hasRules: false,
  aboveSubTitle: 20,
};

export const VeloraRadio = memo(({ radioStyle, ...props }: FullRadioProps) => (
  <RadioGroup {...props} look={{ ...RED, optionStyle: radioStyle ?? RED.optionStyle }} />
));

/** Blue, for the guided forms and the newer screens. */
export const VeloraRadioNew = memo(({ radioStyle, ...props }: FullRadioProps) => (
  <RadioGroup {...props} look={{ ...BLUE, optionStyle: radioStyle ?? BLUE.optionStyle }} />
));

/** Small and without rules, for the rows of a list. */
export const VeloraRadioPlain = memo((props: RadioProps) => <RadioGroup {...props} look={PLAIN} />);
