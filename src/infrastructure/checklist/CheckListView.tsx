import { StyleSheet } from 'react-native';
import { DATE_FORMATS, shownDay } from '../../core/dates';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { Api, dataOf, getOpened } from '../../core/request';
import { VeloraButton } from '../../ui/buttons';
import { Header } from '../../ui/headers';
import { useLoad } from '../../ui/hooks';
import { EmptyList, RightArrowBtn, RowList, VeloraListItem } from '../../ui/lists';
import { LOOK } from '../../ui/look';
import { Screen } from '../../ui/Screen';
import { CustomText } from '../../ui/text';
import { useToday } from '../../ui/useToday';
import { isReadOnly, newestFirst, type MonitoringChecklistRecord } from './rules';

async function loadChecklists(): Promise<MonitoringChecklistRecord[]> {
  const records = dataOf(await getOpened(Api.GET_MONITORING_CHECKLIST));
  return Array.isArray(records) ? newestFirst(records) : [];
}

export function CheckListView({ navigation }: ScreenProps<'CheckListScreen'>) {
  useBackButton();
  const today = useToday();
  const { data: items, isBusy, isCurrent } = useLoad(loadChecklists, { needsCurrent: () => true });
  const thisDay = today.format(DATE_FORMATS.YYYY_MM_DD);
  // Today's answers are sent back whole, so they start from the newest ones.
  const isReady = (day: string) => day !== thisDay || isCurrent;
  const open = (dateOfInfo: string) => navigation.navigate('AWCStatus', { readOnly: isReadOnly(dateOfInfo, today), dateOfInfo, items });

  return (
    <Screen>
      <Header title="Past Monitoring Checklist" hasBackButton />
      <RowList
        rows={items}
        isBusy={isBusy}
        empty={<EmptyList text="No data available" />}
        row={({ data_entered_date: day }) => (
          <VeloraListItem
            leftComponent={<CustomText style={LOOK.label}>{shownDay(day)}</CustomText>}
            rightComponent={<RightArrowBtn disabled={!isReady(day)} onPress={() => open(day)} />}
            onItemClick={isReady(day) ? () => open(day) : undefined}
          />
        )}
      />
      <VeloraButton text="ADD NEW CHECKLIST" isDisable={!isReady(thisDay)} onPress={() => open(thisDay)} customStyle={styles.button} />
    </Screen>
  );
}

const styles = StyleSheet.create({ button: { marginVertical: 16 } });
