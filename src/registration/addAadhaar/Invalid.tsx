import { useBackButton, useNavigation } from '../../core/navigation';
import { ResultPage } from '../../ui/results/ResultPage';
import { Screen } from '../../ui/Screen';

/** Stands in for a step that was opened without its beneficiary. */
export function Invalid({ text }: { text: string }) {
  useBackButton();
  const navigation = useNavigation();
  return (
    <Screen>
      <ResultPage picture="error" title={text} button={{ text: 'Go back', onPress: navigation.goBack }} />
    </Screen>
  );
}
