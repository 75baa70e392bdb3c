import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { useI18n } from '../core/i18n';
import { FieldFrame, Overlay } from '../ui/fields';
import { Icon } from '../ui/Icon';
import { LOOK } from '../ui/look';
import { CustomText, VeloraText } from '../ui/text';
import { COLOR, TOUCH_SIZE } from '../ui/tokens';

interface Choices {
  numbers: number[];
  onChoose: (number: number) => void;
}

/** The card from which days or packets are chosen. */
export const PopUpModal = ({ numbers, onChoose, onClose }: Choices & { onClose: () => void }) => (
  <Overlay backdrop="#0000004D" onClose={onClose}>
    <View style={styles.card}>
      <Pressable onPress={onClose} style={styles.line}>
        <VeloraText role="heading" style={LOOK.heading}>
          Select
        </VeloraText>
      </Pressable>
      <ScrollView role="menu" persistentScrollbar style={styles.list}>
        {numbers.map(number => (
          <Pressable
            key={number}
            role="menuitem"
            onPress={() => {
              onChoose(number);
              onClose();
            }}
            style={styles.line}
          >
            <CustomText style={LOOK.label}>{number}</CustomText>
          </Pressable>
        ))}
      </ScrollView>
    </View>
  </Overlay>
);

/** A required field that shows what is chosen, and opens something to choose from. */
export function PickerField({ label, value, onPress }: { label: string; value: string | number; onPress: () => void }) {
  const { t } = useI18n();
  return (
    <FieldFrame label={label} mandate>
      <Pressable role="button" aria-label={`${t(label).trim()}: ${t(String(value))}`} onPress={onPress} style={styles.field}>
        <VeloraText style={styles.value}>{value}</VeloraText>
        <Icon name="chevron-down" color={COLOR.STEEL_GREY} />
      </Pressable>
    </FieldFrame>
  );
}

export function NumberField({ label, value, ...choices }: Choices & { label: string; value: string | number }) {
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <PickerField label={label} value={value} onPress={() => setOpen(true)} />
      {isOpen && <PopUpModal {...choices} onClose={() => setOpen(false)} />}
    </>
  );
}

const styles = StyleSheet.create({
  card: { ...LOOK.card, width: '86%', maxWidth: 400, paddingBottom: 10 },
  // Half a line shows below the third, so that more can be guessed.
  list: { height: 3.5 * TOUCH_SIZE },
  line: { ...LOOK.row, minHeight: TOUCH_SIZE, justifyContent: 'center' },
  field: {
    minHeight: TOUCH_SIZE,
    flexDirection: 'row',
    alignItems: 'center',
    paddingStart: 12,
    paddingEnd: 6,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: COLOR.SILVER_APPROX,
    backgroundColor: COLOR.WHITE,
  },
  value: { ...LOOK.text, flex: 1 },
});
