import type { ReactElement, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useBackButton } from '../../core/navigation';
import { WellDoneAnimation } from '../../ui/animations';
import { Header } from '../../ui/headers';
import { EmptyList } from '../../ui/lists';
import { LoaderData } from '../../ui/loaders';
import { Screen } from '../../ui/Screen';
import { SearchList, type SearchRule } from '../../ui/search';
import { COLOR } from '../../ui/tokens';
import type { TaskRecord, Tasks } from './useTasks';

interface Props<Row extends TaskRecord> {
  title: string;
  tasks: Tasks<Row>;
  row: (row: Row) => ReactElement;
  search?: SearchRule<Row>;
  placeholder?: string;
  /** Said when the list is empty. */
  emptyText?: string;
  /** An empty list is the worker's achievement: "Well Done!" stands above the text. */
  praises?: boolean;
  /** Stands between the search field and the rows. */
  notice?: ReactNode;
  /** The screen's modals. */
  children?: ReactNode;
}

const NOBODY = 'No Data Found';

/** The screen of a list of beneficiaries for whom a check is still open. */
export function TaskList<Row extends TaskRecord>({ title, tasks, emptyText = NOBODY, praises, notice, children, ...list }: Props<Row>) {
  useBackButton();

  return (
    <Screen backgroundColor={COLOR.WILD_SAND}>
      <Header title={title} hasBackButton />
      <SearchList
        {...list}
        rows={tasks.rows}
        keyOf={row => row.id ?? row.transaction_id}
        isBusy={tasks.isBusy}
        empty={<EmptyList text={emptyText} {...(praises && { picture: <WellDoneAnimation />, title: 'Well Done!' })} />}
        noMatch={<EmptyList text={NOBODY} />}
      >
        {notice}
        {tasks.isBusy && Boolean(tasks.rows?.length) && (
          <View style={styles.reloading}>
            <LoaderData />
          </View>
        )}
      </SearchList>
      {children}
    </Screen>
  );
}

// Takes no room, so that no row moves under the worker's finger when the reply comes.
const styles = StyleSheet.create({ reloading: { height: 20, marginBottom: -20, zIndex: 1, pointerEvents: 'none' } });
