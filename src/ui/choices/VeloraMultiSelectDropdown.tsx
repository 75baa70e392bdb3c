import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { EntryPress } from '../fields/EntryPress';
import { useNewest } from '../hooks/useNewest';
import { Icon } from '../Icon';
import { CustomText } from '../text';
import { COLOR, FONT_FAMILY, FONT_SIZE, TOUCH_SIZE } from '../tokens';
import { ListDialog } from './ListDialog';

interface Props {
  /** What a screen reader calls the field. */
  label?: string;
  data?: string[];
  /** In the order in which they were chosen. */
  selectedItems: string[];
  setSelectedItems: (items: string[]) => void;
  /** Called after every change of the selection. */
  onTouch?: () => void;
  /** For the terms of a standard, which aren't translated: round ticks. */
  asWritten?: boolean;
}

const SQUARE_TICKS = { on: 'checkbox-marked', off: 'checkbox-blank-outline', offInk: COLOR.LIGHT_BLUE } as const;
/** In colour, an outlined tick would look chosen. */
const ROUND_TICKS = { on: 'check-circle', off: 'check-circle-outline', offInk: COLOR.ALTO_APPROX } as const;

/** Several choices from a list whose first row chooses all or none. */
export function VeloraMultiSelectDropdown({ label, data = [], selectedItems, setSelectedItems, onTouch, asWritten }: Props) {
  const { t } = useI18n();
  const shown = asWritten ? String : t;
  const ticks = asWritten ? ROUND_TICKS : SQUARE_TICKS;
  const [isOpen, setOpen] = useState(false);
  const [first, ...others] = selectedItems;
  const hasAll = selectedItems.length === data.length;

  const change = useNewest(selectedItems, items => {
    setSelectedItems(items);
    onTouch?.();
  });
  const toggle = (text: string) => change(items => (items.includes(text) ? items.filter(item => item !== text) : [...items, text]));
  const rows = [
    { text: t('Select All'), isChecked: hasAll, press: () => change(() => (hasAll ? [] : [...data])) },
    ...data.map(text => ({ text: shown(text), isChecked: selectedItems.includes(text), press: () => toggle(text) })),
  ];

  return (
    <>
      <EntryPress role="combobox" aria-label={label && t(label)} aria-expanded={isOpen} onPress={() => setOpen(true)} style={styles.field}>
        {first === undefined ? (
          <CustomText style={styles.nothing}>{t('Select')}</CustomText>
        ) : (
          <View style={styles.pills}>
            <CustomText numberOfLines={1} ellipsizeMode="tail" style={[styles.pill, styles.firstPill]}>
              {shown(first)}
            </CustomText>
            {others.length > 0 && <CustomText style={[styles.pill, styles.countPill]}>+{others.length}</CustomText>}
          </View>
        )}
        <Icon name="chevron-down" color={COLOR.LIGHT_BLUE} />
      </EntryPress>
      {isOpen && (
        <ListDialog
          rows={rows}
          renderRow={({ text, isChecked, press }) => (
            <EntryPress role="checkbox" aria-checked={isChecked} onPress={press} style={styles.row}>
              <Icon name={isChecked ? ticks.on : ticks.off} color={isChecked ? COLOR.LIGHT_BLUE : ticks.offInk} />
              <CustomText style={[styles.rowText, isChecked && styles.checkedText]}>{text}</CustomText>
            </EntryPress>
          )}
          footer={
            <Pressable role="button" onPress={() => setOpen(false)} style={styles.done}>
              <CustomText style={styles.doneText}>{t('Done')}</CustomText>
            </Pressable>
          }
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 48,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderColor: '#ccc',
    borderRadius: 10,
    backgroundColor: COLOR.WHITE,
  },
  nothing: { fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: FONT_SIZE.f14, color: '#9C9C9C' },
  pills: { flexDirection: 'row', gap: 6, flexShrink: 1 },
  pill: {
    paddingHorizontal: 12,
    paddingVertical: 4,
    borderRadius: 14,
    overflow: 'hidden',
    fontFamily: FONT_FAMILY.POPPINSMEDIUM,
    fontSize: FONT_SIZE.f12,
  },
  firstPill: { maxWidth: 180, color: COLOR.WHITE, backgroundColor: COLOR.LIGHT_BLUE },
  countPill: { color: COLOR.LIGHT_BLUE, backgroundColor: '#F8F9FE' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: TOUCH_SIZE,
    paddingHorizontal: 16,
    paddingVertical: 8,
  },
  rowText: { flex: 1, fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: 12.5, color: '#333333' },
  checkedText: { fontFamily: FONT_FAMILY.POPPINSMEDIUM },
  done: {
    minHeight: TOUCH_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    marginHorizontal: 16,
    marginTop: 8,
    marginBottom: 8,
    borderRadius: 8,
    backgroundColor: COLOR.LIGHT_BLUE,
  },
  doneText: { fontFamily: FONT_FAMILY.POPPINSMEDIUM, fontSize: FONT_SIZE.f16, color: COLOR.WHITE },
});
