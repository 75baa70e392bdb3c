import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { EntryPress, FieldFrame } from '../../ui/fields';
import { Icon } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, TOUCH_SIZE } from '../../ui/tokens';

interface Props {
  label: string;
  options: string[];
  chosen: string[];
  /** Gives each option a tick box. */
  several?: boolean;
  isOpen: boolean;
  onToggle: () => void;
  onOption: (option: string) => void;
}

/** A choice whose options unfold below it. */
export function OptionBox({ label, options, chosen, several, isOpen, onToggle, onOption }: Props) {
  const { t } = useI18n();
  return (
    <FieldFrame label={label} mandate>
      <View style={styles.box}>
        <EntryPress role="combobox" aria-label={t(label)} aria-expanded={isOpen} onPress={onToggle} style={styles.line}>
          <CustomText style={[styles.text, chosen.length === 0 && styles.nothing]}>{chosen.map(t).join(', ') || t('Select')}</CustomText>
          <Icon name="chevron-down" color={COLOR.LIGHT_BLUE} />
        </EntryPress>
        {isOpen &&
          options.map(option => {
            const isChosen = chosen.includes(option);
            return (
              <EntryPress
                key={option}
                role={several ? 'checkbox' : 'radio'}
                aria-checked={isChosen}
                onPress={() => onOption(option)}
                style={[styles.line, styles.option, isChosen && styles.chosen]}
              >
                {several && <Icon name={isChosen ? 'checkbox-marked' : 'checkbox-blank-outline'} color={COLOR.LIGHT_BLUE} />}
                <VeloraText style={styles.text}>{option}</VeloraText>
              </EntryPress>
            );
          })}
      </View>
    </FieldFrame>
  );
}

const styles = StyleSheet.create({
  box: { borderWidth: 1, borderColor: COLOR.SILVER_APPROX, borderRadius: 10, overflow: 'hidden' },
  line: { minHeight: TOUCH_SIZE, flexDirection: 'row', alignItems: 'center', gap: 10, padding: 10 },
  option: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: COLOR.SILVER_APPROX },
  chosen: { backgroundColor: COLOR.VERY_LIGHT_BLUE },
  text: { ...LOOK.text, flex: 1 },
  nothing: { color: COLOR.MEDIUN_GRAY },
});
