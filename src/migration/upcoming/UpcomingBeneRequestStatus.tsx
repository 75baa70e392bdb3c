import { useBackButton, type ScreenProps } from '../../core/navigation';
import { mothersCard, MOVE_IN_PROCESS } from '../../registration';
import { Submitted } from '../../ui/results/ChangeResult';
import { Screen } from '../../ui/Screen';

/** A sample of the page that ends a move. Only a push message opens it, and it sends nothing. */
export function UpcomingBeneRequestStatus({ navigation }: ScreenProps<'UpcomingBeneRequestStatus'>) {
  const done = () => {
    navigation.goBack();
    navigation.navigate('UpcomingBeneficiaryChanges');
  };
  useBackButton(done);

  return (
    <Screen>
      <Submitted text={MOVE_IN_PROCESS} cards={[mothersCard('24/3/2023', 'Sunita Devi')]} button={{ text: 'DONE', onPress: done }} />
    </Screen>
  );
}
