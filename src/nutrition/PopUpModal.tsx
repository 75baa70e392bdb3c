import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { useI18n } from '../core/i18n';
import { FieldFrame, Overlay, PickerBox } from '../ui/fields';
import { LOOK } from '../ui/look';
import { CustomText, VeloraText } from '../ui/text';
import { TOUCH_SIZE } from '../ui/tokens';

interface Choices {
  numbers: number[];
  onChoose: (number: number) => void;
}

/** The card from which days or packets are chosen. */
const PopUpModal = ({ numbers, onChoose, onClose }: Choices & { onClose: () => void }) => (
  <Overlay onClose={onClose}>
    <View style={styles.card}>
      <Pressable accessible={false} tabIndex={-1} onPress={onClose} style={styles.line}>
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
      <PickerBox role="button" text={t(String(value))} aria-label={`${t(label).trim()}: ${t(String(value))}`} onPress={onPress} />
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
  list: { maxHeight: 3.5 * TOUCH_SIZE },
  line: { ...LOOK.row, minHeight: TOUCH_SIZE, justifyContent: 'center' },
});
