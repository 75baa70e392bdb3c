import { useBackButton } from '../core/navigation';
import { Header } from './headers';
import { EmptyList } from './lists/EmptyList';
import { Screen } from './Screen';

/** Stands in for a screen that was opened without what it is about, as a push message can do. */
export function NothingToShow({ title, text = 'No data available' }: { title: string; text?: string }) {
  useBackButton();
  return (
    <Screen>
      <Header title={title} hasBackButton />
      <EmptyList text={text} fills />
    </Screen>
  );
}

export const NoDataFound = ({ title }: { title: string }) => <NothingToShow title={title} text="No data found" />;
