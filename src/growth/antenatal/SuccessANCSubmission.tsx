import { StyleSheet } from 'react-native';
import { shownDay } from '../../core/dates';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { TextLink, VeloraButton } from '../../ui/buttons';
import { FactCells } from '../../ui/facts';
import { NothingToShow } from '../../ui/NothingToShow';
import { ResultPage } from '../../ui/results/ResultPage';
import { Screen } from '../../ui/Screen';

export const VISIT_ADDED = 'ANC details has been added successfully';

export function SuccessANCSubmission({ navigation, route: { params } }: ScreenProps<'ANCDetailSubmit'>) {
  const { beneficiary_id, name, anc_date } = params;
  useBackButton();
  if (!beneficiary_id) return <NothingToShow title="Add ANC Details" />;

  return (
    <Screen>
      <ResultPage picture="success" title={VISIT_ADDED} lines={['ANC details will be reflected in beneficiary profile shortly']}>
        <FactCells
          facts={[
            ['Beneficiary ', name],
            ['ANC Date', shownDay(anc_date, 'DD-MM-YYYY')],
          ]}
        />
        <VeloraButton
          text="GESTATIONAL WEIGHT GAIN CHART"
          onPress={() => navigation.navigate('GraphData', { beneficiary_id, name })}
          customStyle={styles.button}
        />
        <TextLink role="button" text="Go Back" onPress={() => navigation.goBack()} />
      </ResultPage>
    </Screen>
  );
}

const styles = StyleSheet.create({ button: { alignSelf: 'stretch', marginHorizontal: 0, marginTop: 12 } });
