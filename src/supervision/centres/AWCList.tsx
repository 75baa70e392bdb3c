/*
 * Lists the entries assigned to whoever is signed in, as centre cards for a sector role and as
 * officer cards for other roles. One load first fetches the ids of the centres that learned, then
 * the entries, and joins the two into the flag that a centre's card reads. The joined list passes
 * through the name search before it is drawn. The spinner, the fault and the empty list are each
 * dealt with before the rows.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { showError } from '../../core/toast';
import { useLoad } from '../../ui/hooks';
import { RowList } from '../../ui/lists';
import { SearchField, useNameSearch } from '../../ui/search';
import { CustomText } from '../../ui/text';
import { useRole } from '../charge';
import { Card, Spinner, SupervisionScreen, TYPE } from '../kit';
import { isSectorRole, labelsOf } from '../roles';
import type { AssignedEntry } from './entry';
import { CentreCard, OfficerCard } from './EntryCards';
import { loadAssigned, loadCentresThatLearned } from './loads';

/**
 * Only the names are lowered here, so the text must come in lower case to match. A missing name
 * counts as no match.
 */
const matches = (entry: AssignedEntry, text: string) =>
  [entry.first_name, entry.last_name, entry.zone_name].some(name => name?.toLowerCase().includes(text));

/** The centres of a supervisor, or the officers below a higher one. */
export function AWCList() {
  const { t } = useI18n();
  const role = useRole();
  const labels = labelsOf(role);
  // A failure of the list itself takes it away; one of the learning states only while there is no list.
  const [hidesList, setHidesList] = useState(false);

  const { data, fault, isBusy } = useLoad(
    async () => {
      // The order matters: a failure here leaves `hidesList` as it was, while one in
      // `loadAssigned` leaves it true, because the line that clears it isn't reached.
      const learned = await loadCentresThatLearned();
      setHidesList(true);
      const entries = await loadAssigned();
      setHidesList(false);
      // `includes` compares without conversion, so an id kept as a number isn't found among ids
      // kept as text.
      return entries.map((entry): AssignedEntry => ({ ...entry, completevideo: learned.includes(entry.zone_id) ? 1 : 0 }));
    },
    { onFault: showError },
  );
  const { text, onChange, shown } = useNameSearch(data, { matches, refused: null });
  const EntryCard = isSectorRole(role) ? CentreCard : OfficerCard;

  function body() {
    if (isBusy) return <Spinner />;
    // With a list from an earlier load, a failure of the learning states alone falls through and
    // the old rows stay.
    if (fault && (hidesList || !data)) return null;
    // A search without a match ends here too, not just an empty list.
    if (shown.length === 0) {
      return (
        <Card style={styles.entry}>
          <CustomText style={TYPE.text}>{t(`No ${labels.assigned} available`)}</CustomText>
        </Card>
      );
    }
    return (
      <RowList
        rows={shown}
        keyOf={entry => entry.zone_id}
        row={entry => (
          <View style={styles.entry}>
            <EntryCard entry={entry} />
          </View>
        )}
      />
    );
  }

  return (
    <SupervisionScreen title={labels.list}>
      {data && <SearchField text={text} onChange={onChange} onSearch={() => Keyboard.dismiss()} style={styles.search} />}
      {body()}
    </SupervisionScreen>
  );
}

const styles = StyleSheet.create({
  search: { margin: 15, marginBottom: 6 },
  entry: { marginHorizontal: 15, marginVertical: 7 },
});
