import { useBackButton, type ScreenProps } from '../../core/navigation';
import { Header } from '../../ui/headers';
import { LOOK } from '../../ui/look';
import { Screen } from '../../ui/Screen';
import { CustomText } from '../../ui/text';

export function TicketRaising({ route: { params } }: ScreenProps<'TicketRaising'>) {
  useBackButton();
  return (
    <Screen>
      <Header title="Issue Form" hasBackButton />
      <CustomText style={[LOOK.text, { margin: 16 }]}>{params.ticket_id}</CustomText>
    </Screen>
  );
}
