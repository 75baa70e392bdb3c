import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation } from '../../core/navigation';
import { showError } from '../../core/toast';
import { EmptyListAnimation, WellDoneAnimation } from '../../ui/animations';
import { VeloraButton } from '../../ui/buttons';
import { useLoad } from '../../ui/hooks';
import { EmptyList, RowList } from '../../ui/lists';
import { LoaderData } from '../../ui/loaders';
import { SearchField, useNameSearch, type SearchRule } from '../../ui/search';
import { loadVisitList, refreshVisitCount, type HomeVisitListRow, type VisitListType } from '../visits';
import { ShowVisitPopup } from './ShowVisitPopup';
import { VisitRow, type DateLine } from './VisitRow';

interface ListLook {
  lastLine: DateLine;
  empty: ReactNode;
  /** Its rows lead to the visit. */
  visits?: boolean;
  namesPeriod?: boolean;
}

const wellDone = <WellDoneAnimation size={173} loop />;

const LOOKS: Record<VisitListType, ListLook> = {
  due: {
    lastLine: { label: 'Due Till', field: 'visit_end_date' },
    empty: <EmptyList picture={wellDone} title="Well Done!" text="You don't have any visits due!" />,
    visits: true,
  },
  completed: {
    lastLine: { label: 'Visit Date', field: 'actual_visit_date' },
    empty: <EmptyList picture={<EmptyListAnimation size={173} />} title="Lets Get Started!" />,
  },
  missed: {
    lastLine: { label: 'Expired On', field: 'visit_end_date' },
    empty: <EmptyList picture={wellDone} title="Well Done!" text="You have not missed any visits!" />,
    namesPeriod: true,
  },
};

const SEARCH: SearchRule<HomeVisitListRow> = { fields: ['beneficiary_name'], clearsOnFocus: true };
const NO_MATCH = <EmptyList text="No records found" />;
const SLOW = <EmptyList text="Records loading taking time. Please try again later" />;

/** Loads its visits each time it comes to the front. */
export function VisitList({ type, comeFromAwwHome }: { type: VisitListType; comeFromAwwHome?: boolean }) {
  const { lastLine, empty, visits, namesPeriod } = LOOKS[type];
  const navigation = useNavigation();
  const { data, isBusy, reload } = useLoad(() => loadVisitList(type), { onFault: showError });
  const { text, onChange, shown } = useNameSearch(data, SEARCH);
  // No row asks for the confirmation at present: a visit is recorded by its questionnaire.
  const [toConfirm, setToConfirm] = useState<HomeVisitListRow>();

  const open = (item: HomeVisitListRow) => navigation.navigate('HomeVisitTasks', { item, comeFromAwwHome });
  const afterConfirmed = () => {
    void reload();
    refreshVisitCount('completed');
    onChange('');
  };

  const hasRows = shown.length > 0;
  return (
    <View style={styles.fill}>
      {namesPeriod && hasRows && (
        <VeloraButton text="Current Month" accessibilityRole="radio" aria-checked isInline customStyle={styles.period} />
      )}
      <SearchField text={text} onChange={onChange} style={styles.search} />
      {isBusy && hasRows && <LoaderData />}
      <RowList
        rows={shown}
        isBusy={isBusy}
        empty={data?.length ? NO_MATCH : empty}
        failed={SLOW}
        row={visit => <VisitRow visit={visit} lastLine={lastLine} onVisit={visits ? () => open(visit) : undefined} />}
      />
      {visits && (
        <ShowVisitPopup
          visit={toConfirm}
          onClose={() => setToConfirm(undefined)}
          onContinue={afterConfirmed}
          comeFromAwwHome={comeFromAwwHome}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  period: { alignSelf: 'center', marginTop: 12 },
  search: { marginHorizontal: '4.5%', marginTop: 12, marginBottom: 6 },
});
