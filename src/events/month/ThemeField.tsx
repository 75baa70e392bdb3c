import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { ChoiceRow } from '../../ui/choices';
import { FieldFrame, PickerBox } from '../../ui/fields';
import { BottomSheet } from '../../ui/frames';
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
      <PickerBox
        text={t(value || 'Select Theme')}
        isEmpty={!value}
        aria-label={t('Theme')}
        aria-expanded={isOpen}
        onPress={() => setOpen(true)}
      />
      <BottomSheet visible={isOpen} onClose={() => setOpen(false)} style={styles.sheet}>
        <View style={styles.grab} />
        <VeloraText style={LOOK.heading}>Select Theme</VeloraText>
        {CBE_THEMES.map(theme => (
          <ChoiceRow key={theme} text={theme} isChosen={theme === value} onChoose={() => choose(theme)} />
        ))}
      </BottomSheet>
    </FieldFrame>
  );
}

const styles = StyleSheet.create({
  sheet: { gap: 10, paddingTop: 10 },
  grab: { alignSelf: 'center', width: 44, height: 4, borderRadius: 2, backgroundColor: COLOR.LIGHT_GREY },
});
