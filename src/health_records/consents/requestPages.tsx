import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { EmptyListAnimation } from '../../ui/animations';
import { VeloraButton } from '../../ui/buttons';
import { EmptyList } from '../../ui/lists';
import { ResultPage } from '../../ui/results/ResultPage';
import { Screen } from '../../ui/Screen';
import { COLOR } from '../../ui/tokens';
import { BeneficiaryCard } from './BeneficiaryCard';
import { Frame } from './Frame';

export const REQUESTED = 'Consent Request Form Submitted Successfully';

/** Stands in place of the list while her account has never been asked for a consent. */
export function HealthConsentRequest({ navigation, route: { params } }: ScreenProps<'HealthConsentRequest'>) {
  const { t } = useI18n();
  const request = () => navigation.navigate('HealthConsentRequestForm', { ...params, isFirstRequest: true });
  return (
    <Frame title={t('Health Records')}>
      <BeneficiaryCard {...params} />
      <View style={styles.middle}>
        <EmptyList picture={<EmptyListAnimation />} text="There are no consent requests for any health records at the moment." />
        <VeloraButton text="SEND NEW CONSENT REQUEST" onPress={request} />
      </View>
    </Frame>
  );
}

export function HealthSuccessRequest({ navigation, route: { params } }: ScreenProps<'HealthSuccessRequest'>) {
  const { isFirstRequest, ...account } = params;
  useBackButton();

  const leave = () => {
    // Opened by a message, it has no form beneath it.
    navigation.pop(account.abhaAddress ? 2 : 1);
    if (isFirstRequest) navigation.replace('HealthRecordList', account);
  };

  return (
    <Screen barColor={COLOR.WHITE} barStyle="dark">
      <ResultPage
        picture="success"
        title={REQUESTED}
        lines={['Records will be visible once the beneficiary grants consent']}
        button={{ text: 'OKAY', onPress: leave }}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({ middle: { flex: 1, justifyContent: 'center', gap: 24 } });
