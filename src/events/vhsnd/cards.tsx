import { useState, type ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { appStore } from '../../core/store/appStore';
import { digitsOf } from '../../core/text/filters';
import { CategoryDisc } from '../../ui/CategoryIcon';
import { Captioned } from '../../ui/facts';
import { Icon, type IconName } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { CustomText, CustomTextInput, VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, TOUCH_SIZE } from '../../ui/tokens';
import type { Row, SectionName } from './catalogue';
import { isOn } from './entry';
import { setValue, useVhsnd } from './slice';

interface CardProps {
  /** Shown as it is given. */
  title: string;
  icon: IconName;
  staysOpen?: boolean;
  children: ReactNode;
}

/** Starts closed, and opens whatever the other cards do. */
export function FoldingCard({ title, icon, staysOpen = false, children }: CardProps) {
  const [isOpen, setOpen] = useState(staysOpen);
  const head = (
    <>
      <View style={styles.icon}>
        <Icon name={icon} size={22} color={COLOR.LIGHT_BLUE} />
      </View>
      <VeloraText style={styles.title}>{title}</VeloraText>
    </>
  );
  return (
    <View style={LOOK.card}>
      {staysOpen ? (
        <View style={styles.head}>{head}</View>
      ) : (
        <Pressable role="button" aria-expanded={isOpen} onPress={() => setOpen(!isOpen)} style={styles.head}>
          {head}
          <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} />
        </Pressable>
      )}
      {isOpen && <View style={styles.body}>{children}</View>}
    </View>
  );
}

export function ActualDate({ label }: { label: string }) {
  const actualDate = useVhsnd(entry => entry.actualDate);
  return (
    <View style={styles.line}>
      <View style={styles.calendar}>
        <Icon name="calendar-heart" color={COLOR.LIGHT_BLUE} />
      </View>
      <Captioned label={label} value={actualDate} />
    </View>
  );
}

export interface RowProps {
  section: SectionName;
  row: Row;
}

/** Whether a functionary or a topic is on, and what a press on it does. */
export function useMark({ section, row: { key } }: RowProps) {
  const isMarked = useVhsnd(entry => isOn(entry[section][key]));
  return { isMarked, toggle: () => void appStore.dispatch(setValue({ section, key, value: isMarked ? 0 : 1 })) };
}

const CountLine = ({ label, badge, children }: Omit<Row, 'key'> & { children: ReactNode }) => (
  <View style={styles.line}>
    {badge && <CategoryDisc type={badge} />}
    <VeloraText style={styles.label}>{label}</VeloraText>
    {children}
  </View>
);

/** `hidesLoadedZero` leaves the box empty for the number 0; a typed "0" always shows. */
export function CountRow({ section, row: { key, label, badge }, hidesLoadedZero }: RowProps & { hidesLoadedZero?: boolean }) {
  const { t } = useI18n();
  const count = useVhsnd(entry => entry[section][key]);
  return (
    <CountLine label={label} badge={badge}>
      <CustomTextInput
        aria-label={t(label)}
        keyboardType="numeric"
        maxLength={3}
        value={hidesLoadedZero && count === 0 ? '' : String(count ?? '')}
        onChangeText={text => appStore.dispatch(setValue({ section, key, value: digitsOf(text) }))}
        style={styles.box}
      />
    </CountLine>
  );
}

export function SavedCount({ section, row: { key, label } }: RowProps) {
  const count = useVhsnd(entry => entry[section][key]);
  return (
    <CountLine label={label}>
      <CustomText style={styles.figure}>{count || 0}</CustomText>
    </CountLine>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12 },
  icon: { ...LOOK.disc(38), backgroundColor: COLOR.SOFT_LAVENDER_BLUE },
  calendar: { ...LOOK.disc(44), backgroundColor: COLOR.WHITE },
  title: { ...LOOK.label, flex: 1, fontFamily: FONT_FAMILY.POPPINSSEMIBOLD },
  body: { gap: 6, padding: 12, borderTopWidth: 1, borderTopColor: COLOR.ATHENS_GRAY },
  line: { minHeight: TOUCH_SIZE, flexDirection: 'row', alignItems: 'center', gap: 10 },
  label: { ...LOOK.text, flex: 1 },
  box: {
    ...LOOK.label,
    width: 80,
    height: 40,
    paddingVertical: 0,
    borderWidth: 1,
    borderRadius: 5,
    borderColor: COLOR.SILVER_APPROX,
    textAlign: 'center',
  },
  figure: { ...LOOK.label, fontFamily: FONT_FAMILY.POPPINSSEMIBOLD },
});
