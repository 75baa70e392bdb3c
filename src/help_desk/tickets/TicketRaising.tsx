import { useBackButton, type ScreenProps } from '../../core/navigation';
import { Header } from '../../ui/headers';
import { LOOK } from '../../ui/look';
import { NoDataFound } from '../../ui/NothingToShow';
import { Screen } from '../../ui/Screen';
import { CustomText } from '../../ui/text';

const TITLE = 'Issue Form';

export function TicketRaising({ route: { params } }: ScreenProps<'TicketRaising'>) {
  useBackButton();
  if (!params.ticket_id) return <NoDataFound title={TITLE} />;
  return (
    <Screen>
      <Header title={TITLE} hasBackButton />
      <CustomText style={[LOOK.text, { margin: 16 }]}>{params.ticket_id}</CustomText>
    </Screen>
  );
}
