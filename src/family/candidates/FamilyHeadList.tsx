import { StyleSheet, View } from 'react-native';
import { ageIn } from '../../core/dates';
import { useI18n } from '../../core/i18n';
import { useSender } from '../../core/navigation';
import { displayAadhaarMask } from '../../core/text/masks';
import { VeloraButton } from '../../ui/buttons';
import { CategoryDisc } from '../../ui/CategoryIcon';
import { EntryPress } from '../../ui/fields';
import { BottomBar } from '../../ui/frames';
import { EmptyList, RowList } from '../../ui/lists';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { useToday } from '../../ui/useToday';
import type { FamilySurveyCandidate } from '../people';
import { Marker } from '../pieces';

interface Props {
  candidates: readonly FamilySurveyCandidate[] | undefined;
  isBusy?: boolean;
  chosenId: number | undefined;
  /** A press on the chosen row chooses nobody. */
  onChoose: (id: number | undefined) => void;
  showsNumber?: boolean;
  showsIcon?: boolean;
  hasDividers?: boolean;
}

export const ROW_HEIGHT = 64;

/** People of whom the worker picks one. */
export function FamilyHeadList({ candidates, isBusy, chosenId, onChoose, showsNumber, showsIcon = true, hasDividers }: Props) {
  const { t } = useI18n();
  const today = useToday();

  function row(candidate: FamilySurveyCandidate) {
    const { id, name, beneficiary_type, gender, aadhar_number, added } = candidate;
    const years = ageIn('year', candidate, today);
    const facts = [showsNumber && displayAadhaarMask(aadhar_number), years !== undefined && `${years} ${t('Years')}`];
    return (
      <EntryPress
        role="radio"
        aria-checked={id === chosenId}
        disabled={added}
        onPress={() => onChoose(id === chosenId ? undefined : id)}
        style={[styles.row, !hasDividers && styles.undivided]}
      >
        {showsIcon && !!beneficiary_type && <CategoryDisc type={beneficiary_type} gender={gender === 'M' ? 'M' : 'F'} />}
        <View style={styles.grow}>
          <CustomText numberOfLines={1} style={styles.name}>
            {name}
          </CustomText>
          <CustomText style={LOOK.note}>{facts.filter(Boolean).join('  |  ')}</CustomText>
        </View>
        {added ? <VeloraText style={styles.added}>ADDED</VeloraText> : <Marker isChosen={id === chosenId} />}
      </EntryPress>
    );
  }

  return <RowList rows={candidates} isBusy={isBusy} row={row} empty={<EmptyList text="No data found" />} />;
}

interface BarProps {
  label: string;
  /** Nobody while the chosen person isn't on show. */
  chosen: FamilySurveyCandidate | undefined;
  onProceed: (chosen: FamilySurveyCandidate) => void;
}

export function ChoiceBar({ label, chosen, onProceed }: BarProps) {
  const passOn = useSender();
  const proceed = () => {
    if (!chosen) return;
    passOn();
    onProceed(chosen);
  };
  return (
    <BottomBar inRow isRaised>
      <View style={styles.grow}>
        <VeloraText style={LOOK.note}>{label}</VeloraText>
        <CustomText numberOfLines={1} style={styles.name}>
          {chosen?.name ?? ' '}
        </CustomText>
      </View>
      <VeloraButton text="PROCEED" isDisable={!chosen} onPress={proceed} customStyle={styles.proceed} />
    </BottomBar>
  );
}

const styles = StyleSheet.create({
  row: { ...LOOK.row, minHeight: ROW_HEIGHT, gap: 12, marginHorizontal: 16 },
  undivided: { borderBottomWidth: 0 },
  grow: { flex: 1 },
  name: { ...LOOK.label, textTransform: 'capitalize' },
  added: { ...LOOK.note, color: COLOR.GREEN_2 },
  proceed: { marginHorizontal: 0, paddingHorizontal: 20 },
});
