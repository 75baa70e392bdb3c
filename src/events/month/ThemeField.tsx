import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { FieldFrame, PickerBox } from '../../ui/fields';
import { BottomSheet } from '../../ui/frames';
import { Icon } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { CBE_THEMES } from '../definitions';
import type { SecondField } from './MonthEntry';

export function ThemeField({ value, onChange }: SecondField) {
  const { t } = useI18n();
  const [isOpen, setOpen] = useState(false);
  const choose = (theme: string) => {
    onChange(theme);
    setOpen(false);
  };

  return (
    <FieldFrame label="Theme" mandate>
      <PickerBox text={t(value || 'Select Theme')} isEmpty={!value} aria-label={t('Theme')} aria-expanded={isOpen} onPress={() => setOpen(true)} />
      <BottomSheet visible={isOpen} onClose={() => setOpen(false)} style={styles.sheet}>
        <View style={styles.grab} />
        <VeloraText style={LOOK.heading}>Select Theme</VeloraText>
        {CBE_THEMES.map(theme => (
          <Pressable key={theme} role="radio" aria-checked={theme === value} onPress={() => choose(theme)} style={styles.row}>
            <VeloraText style={styles.text}>{theme}</VeloraText>
            <Icon name={theme === value ? 'radiobox-marked' : 'radiobox-blank'} color={COLOR.LIGHT_BLUE} />
          </Pressable>
        ))}
      </BottomSheet>
    </FieldFrame>
  );
}

const styles = StyleSheet.create({
  text: { ...LOOK.label, flex: 1 },
  sheet: { paddingTop: 10 },
  grab: { alignSelf: 'center', width: 44, height: 4, marginBottom: 16, borderRadius: 2, backgroundColor: COLOR.LIGHT_GREY },
  row: { ...LOOK.row, gap: 12, paddingVertical: 14 },
});
