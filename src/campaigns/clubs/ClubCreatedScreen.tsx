import { useBackButton, type ScreenProps } from '../../core/navigation';
import { ResultPage } from '../../ui/results/ResultPage';
import { Screen } from '../../ui/Screen';
import { toClubList } from '../shared/wayBack';

export function ClubCreatedScreen({ route }: ScreenProps<'ClubCreatedScreen'>) {
  useBackButton();
  return (
    <Screen>
      <ResultPage
        picture="success"
        title={route.params?.message || 'Maa Sakhi Club Created\nSuccessfully'}
        button={{ text: 'OKAY', onPress: toClubList }}
      />
    </Screen>
  );
}
