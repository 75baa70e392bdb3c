import type { ComponentType } from 'react';
import { useSelector } from 'react-redux';
import { loadUpcoming, type UpcomingList } from '../../beneficiaries';
import { useI18n } from '../../core/i18n';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import type { RootState } from '../../core/store/appStore';
import { showError } from '../../core/toast';
import { CountedTabs } from '../../ui/containers';
import { Header } from '../../ui/headers';
import { useLoad } from '../../ui/hooks';
import { Screen } from '../../ui/Screen';
import { ALL_BUT_LETTERS_AND_DIGITS, SearchList } from '../../ui/search';
import { ListNote } from '../MigrantRow';
import { CategoryChangeRow, ExpectedDeliveryRow, InactiveRow, type UpcomingBeneficiaryItem } from './rows';

interface Tab {
  name: string;
  list: UpcomingList;
  note: [label: string, text: string];
  Row: ComponentType<{ row: UpcomingBeneficiaryItem }>;
}

const EXPECTED_DELIVERY: Tab = {
  name: 'EXPECTED DELIVERY',
  list: 'expectedDeliveryData',
  note: [
    'Note :',
    'Expected Delivery Date (EDD) has arrived for the following beneficiaries. Migrate the beneficiary to the lactating mother category if the beneficiary gave birth successfully',
  ],
  Row: ExpectedDeliveryRow,
};
const INACTIVE: Tab = {
  name: 'INACTIVE',
  list: 'inactiveData',
  note: ['Note:', 'Following beneficiaries will become inactive within the next 30 days'],
  Row: InactiveRow,
};
const CATEGORY_CHANGE: Tab = {
  name: 'CATEGORY CHANGE',
  list: 'categoryData',
  note: ['Note:', 'Following beneficiaries will move to another category within the next 30 days'],
  Row: CategoryChangeRow,
};

/** The badge counts what this screen has received; the rows are the stored ones, which outlast a failure. */
function useTab(tab: Tab) {
  const { data, fault, isLoading, isBusy } = useLoad(() => loadUpcoming(tab.list), { onFault: showError });
  return {
    name: tab.name,
    count: data?.length ?? (fault ? undefined : 0),
    isCounting: isLoading,
    scene: <Scene {...tab} isBusy={isBusy} />,
  };
}

/** Who is about to deliver, to become inactive or to change category. */
export function UpcomingBeneficiaryChanges({ navigation }: ScreenProps<'UpcomingBeneficiaryChanges'>) {
  const tabs = [useTab(EXPECTED_DELIVERY), useTab(INACTIVE), useTab(CATEGORY_CHANGE)];
  const goHome = () => navigation.goToTab('PreHome');
  useBackButton(goHome);

  return (
    <Screen>
      <Header title="Upcoming Beneficiary Changes" hasBackButton backHandler={goHome} />
      <CountedTabs tabs={tabs} />
    </Screen>
  );
}

function Scene({ list, note: [label, text], Row, isBusy }: Tab & { isBusy: boolean }) {
  const { t } = useI18n();
  const rows = useSelector((state: RootState) => state.upcomingBeneficiary[list]);
  return (
    <>
      <ListNote label={t(label)} text={text} />
      <SearchList
        rows={rows}
        isBusy={isBusy}
        search={{ fields: ['name', 'aadhar_number'], refused: ALL_BUT_LETTERS_AND_DIGITS }}
        row={row => <Row row={row} />}
      />
    </>
  );
}
