import type { Dayjs } from 'dayjs';
import { useState } from 'react';
import { Keyboard, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { useI18n } from '../../core/i18n';
import { EntryPress } from '../fields/EntryPress';
import { FieldFrame, type FieldProps } from '../fields/FieldFrame';
import { Icon, type IconName } from '../Icon';
import { LOOK } from '../look';
import { CustomText } from '../text';
import { COLOR, FONT_FAMILY, FONT_SIZE, TOUCH_SIZE } from '../tokens';
import type { Bounds } from './bounds';
import { Calendar } from './Calendar';

export interface DateFieldLook {
  height: number;
  spaceBelow: number;
  errorSize: number;
  icon: IconName;
  iconColour: string;
  background?: string;
}

interface Props extends FieldProps {
  look: DateFieldLook;
  /** The date as it is shown. */
  text: string;
  placeholder: string;
  textColour?: string;
  customStyle?: StyleProp<ViewStyle>;
  /** False for a field that doesn't open its calendar. */
  opens?: boolean;
  hasTime?: boolean;
  /** Read when the calendar opens, so that they count from the day that it is then. */
  calendar: () => Bounds & { opening: Dayjs };
  onChosen: (chosen: Dayjs) => void;
}

/** A date that is never typed: a press on the box opens the calendar. */
export function DateField({
  look,
  text,
  placeholder,
  textColour = COLOR.BLACK,
  customStyle,
  opens = true,
  hasTime,
  calendar,
  onChosen,
  ...frame
}: Props) {
  const { t } = useI18n();
  const [open, setOpen] = useState<ReturnType<Props['calendar']> | null>(null);
  const { height, background } = look;

  const press = () => {
    Keyboard.dismiss();
    setOpen(calendar());
  };
  const confirm = (chosen: Dayjs) => {
    setOpen(null);
    onChosen(chosen);
  };

  return (
    <FieldFrame {...frame} label={frame.label || undefined} errorSize={look.errorSize} style={{ marginBottom: look.spaceBelow }}>
      <EntryPress
        role="button"
        accessibilityLabel={`${t(frame.label || 'Select Date')} ${text}`.trim()}
        disabled={!opens}
        onPress={press}
        style={[
          customStyle,
          styles.box,
          { minHeight: height },
          background !== undefined && { backgroundColor: background },
          !opens && LOOK.lockedBox,
        ]}
      >
        <CustomText style={[styles.text, { color: text ? textColour : COLOR.MEDIUN_GRAY }]}>{text || placeholder}</CustomText>
        <View style={styles.icon}>
          <Icon name={look.icon} color={opens ? look.iconColour : COLOR.MUTED_GREY} />
        </View>
      </EntryPress>
      {open && <Calendar {...open} hasTime={hasTime} onConfirm={confirm} onCancel={() => setOpen(null)} />}
    </FieldFrame>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingStart: 10,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: COLOR.SILVER_APPROX,
  },
  text: { flex: 1, fontFamily: FONT_FAMILY.POPPINSMEDIUM, fontSize: FONT_SIZE.f14 },
  icon: { width: TOUCH_SIZE, alignItems: 'center' },
});
