import { memo, useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { FieldFrame, type FieldProps } from '../fields/FieldFrame';
import { FieldNote } from '../fields/Note';
import { useScreenShown } from '../screenShown';
import { COLOR } from '../tokens';
import { Confirmation } from './Confirmation';
import { sameOption, type OptionValue } from './sameOption';
import { Toggle } from './Toggle';

interface Props extends FieldProps {
  /** One switch is drawn for each entry; all show and change the one value. */
  options: unknown[];
  value?: OptionValue | null;
  setSelected?: (value: 0 | 1) => void;
  /** The form field. "accept_nutrition" asks when it is switched off, never when it is switched on. */
  name?: string;
  /** Asks when the switch is turned on. */
  showConfirmation?: boolean;
  confirmMessage?: string;
  tooltip?: boolean;
  tooltipMessage?: string;
  render_type?: string | null;
  disabled?: boolean;
}

export const VeloraSwitch = memo((props: Props) => {
  const { options, value, setSelected, name, showConfirmation, confirmMessage, disabled = false } = props;
  const { label = '', labelStyle, mandate, tooltip, tooltipMessage, render_type, errorMessage } = props;
  const { t } = useI18n();
  const isScreenShown = useScreenShown();
  const [heldValue, setHeldValue] = useState(value);
  const [isOn, setOn] = useState(sameOption(value, 1));
  const [isAsking, setAsking] = useState(false);
  const [answer, setAnswer] = useState<{ isOn: boolean } | null>(null);

  if (heldValue !== value) {
    setHeldValue(value);
    setOn(sameOption(value, 1));
  }

  const settle = (on: boolean) => {
    setOn(on);
    setSelected?.(on ? 1 : 0);
  };

  // An answer given after another screen has opened waits until the form is back on show.
  const apply = useEffectEvent((on: boolean) => {
    setAnswer(null);
    settle(on);
  });
  useEffect(() => {
    if (answer && isScreenShown) apply(answer.isOn);
  }, [answer, isScreenShown]);

  const asksWhenTurned = name === 'accept_nutrition' ? 'off' : showConfirmation ? 'on' : null;
  const turn = () => (asksWhenTurned === (isOn ? 'off' : 'on') ? setAsking(true) : settle(!isOn));

  const answerQuestion = (isConfirmed: boolean) => {
    setAsking(false);
    setAnswer({ isOn: isConfirmed === (asksWhenTurned === 'on') });
  };

  const isHorizontal = render_type === 'horizontal';

  return (
    <FieldFrame errorMessage={errorMessage}>
      <View style={isHorizontal && styles.horizontal}>
        {options.map((_, index) => (
          <View key={index} style={[styles.row, isHorizontal && styles.beside]}>
            <FieldFrame
              style={styles.label}
              label={label}
              labelStyle={labelStyle}
              mandate={mandate}
              afterLabel={tooltip && <FieldNote width={280} height={85} lines={[tooltipMessage ?? '']} />}
            />
            <Toggle
              isOn={isOn}
              onToggle={turn}
              disabled={disabled}
              accessibilityLabel={t(label)}
              trackColour={disabled ? COLOR.ATHENS_GRAY : isOn ? '#EFABA9' : '#C4C4C4'}
              knobColour={disabled ? '#C4C4C4' : isOn ? '#E05754' : '#9C9C9C'}
            />
          </View>
        ))}
      </View>
      {isAsking && <Confirmation message={confirmMessage} onAnswer={answerQuestion} />}
    </FieldFrame>
  );
});

const styles = StyleSheet.create({
  horizontal: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 16 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  beside: { flexGrow: 1 },
  label: { flexShrink: 1 },
});
