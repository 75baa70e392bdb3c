import { ScrollView, StyleSheet, View } from 'react-native';
import { useNavigation } from '../../core/navigation';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { useToday } from '../../ui/useToday';
import { fallsOn } from '../shared/days';
import { CBEVHSNDButton, EventScreen } from '../shared/pieces';
import { ActualDate, FoldingCard, SavedCount } from './cards';
import { ACTIVITIES, BENEFICIARIES, FUNCTIONARIES, type Section } from './catalogue';
import { isOn } from './entry';
import { useVhsnd } from './slice';

const LISTED_FUNCTIONARIES: Section = {
  ...FUNCTIONARIES,
  rows: [...FUNCTIONARIES.rows].sort((a, b) => a.listedAt - b.listedAt).map(({ key, listedAs }) => ({ key, label: listedAs })),
};

export const VHSNDActivitiesDetailsView = () => (
  <EventScreen title="VHSND">
    <SavedRecord />
  </EventScreen>
);

export function SavedRecord() {
  const navigation = useNavigation();
  const today = useToday();
  const createdAt = useVhsnd(entry => entry.createdAt);

  return (
    <ScrollView contentContainerStyle={styles.page}>
      <View style={styles.date}>
        <ActualDate label="ACTUAL DATE" />
      </View>
      <FoldingCard title="Participants" icon="account-group">
        <VeloraText style={LOOK.label}>Field Functionaries</VeloraText>
        <Rows section={LISTED_FUNCTIONARIES} />
        <View style={styles.rule} />
        <Rows section={BENEFICIARIES} />
      </FoldingCard>
      {ACTIVITIES.map(activity => (
        <FoldingCard key={activity.name} title={activity.title} icon={activity.icon}>
          <Rows section={activity} />
        </FoldingCard>
      ))}
      {fallsOn(today, createdAt) && (
        <CBEVHSNDButton text="Edit" onPress={() => navigation.navigate('VHSNDParticipantsDetails')} customStyle={styles.button} />
      )}
    </ScrollView>
  );
}

/** Every count; of marks, those that are on. */
function Rows({ section: { name, holds, rows } }: { section: Section }) {
  const values = useVhsnd(entry => entry[name]);
  if (holds === 'counts') return rows.map(row => <SavedCount key={row.key} section={name} row={row} />);
  return rows
    .filter(({ key }) => isOn(values[key]))
    .map(({ key, label }) => (
      <VeloraText key={key} style={LOOK.text}>
        {label}
      </VeloraText>
    ));
}

const styles = StyleSheet.create({
  page: { gap: 12, padding: 16, paddingBottom: 30 },
  date: { padding: 12, borderRadius: 12, backgroundColor: COLOR.SOFT_LAVENDER_BLUE },
  rule: { height: 1, marginTop: 6, backgroundColor: COLOR.ATHENS_GRAY },
  button: { marginTop: 12 },
});
