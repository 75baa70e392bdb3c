import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import type { ScreenProps } from '../../core/navigation';
import { EntryPress } from '../../ui/fields';
import { Icon } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE, TOUCH_SIZE } from '../../ui/tokens';
import { CountRow, FoldingCard, useMark, type RowProps } from './cards';
import { BENEFICIARIES, FUNCTIONARIES } from './catalogue';
import { Step } from './Step';

export function VHSNDParticipantsDetails({ navigation }: ScreenProps<'VHSNDParticipantsDetails'>) {
  const { t } = useI18n();
  return (
    <Step step={0} onComplete={() => navigation.navigate('VHSNDActivitiesDetails')}>
      <FoldingCard title={t('Participants')} icon="account-group" staysOpen>
        <VeloraText style={LOOK.label}>Field Functionaries Present</VeloraText>
        <View style={styles.chips}>
          {FUNCTIONARIES.rows.map(row => (
            <Chip key={row.key} section={FUNCTIONARIES.name} row={row} />
          ))}
        </View>
        <VeloraText style={LOOK.label}>Beneficiaries</VeloraText>
        {BENEFICIARIES.rows.map(row => (
          <CountRow key={row.key} section={BENEFICIARIES.name} row={row} hidesLoadedZero />
        ))}
      </FoldingCard>
    </Step>
  );
}

function Chip(props: RowProps) {
  const { isMarked, toggle } = useMark(props);
  return (
    <EntryPress role="checkbox" aria-checked={isMarked} onPress={toggle} style={[styles.chip, isMarked && styles.filled]}>
      {isMarked && <Icon name="check" size={16} color={COLOR.WHITE} />}
      <VeloraText style={[styles.label, isMarked && styles.chosen]}>{props.row.label}</VeloraText>
    </EntryPress>
  );
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginBottom: 12 },
  chip: {
    minHeight: TOUCH_SIZE,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: TOUCH_SIZE / 2,
    borderColor: COLOR.LIGHT_GREY,
  },
  filled: { borderColor: COLOR.PRIMARY, backgroundColor: COLOR.PRIMARY },
  label: { ...LOOK.text, fontSize: FONT_SIZE.f13, textTransform: 'uppercase' },
  chosen: { fontFamily: FONT_FAMILY.POPPINSBOLD, color: COLOR.WHITE },
});
