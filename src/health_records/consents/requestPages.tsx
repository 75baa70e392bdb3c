/*
 * Leads into and out of a consent request. The entry screen shows either the account's list of
 * consents or an invitation to send a first request, and the result page closes a request that
 * went through. The choice rests on askedAccounts, a value shared for the session that is read but
 * not written here. The route params pass unchanged from the entry screen to the list or the form,
 * so both work on the same account.
 */
import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { sessionValue } from '../../core/store/sharedValue';
import { EmptyListAnimation } from '../../ui/animations';
import { VeloraButton } from '../../ui/buttons';
import { EmptyList } from '../../ui/lists';
import { ResultPage } from '../../ui/results/ResultPage';
import { Screen } from '../../ui/Screen';
import { COLOR } from '../../ui/tokens';
import { BeneficiaryCard } from './BeneficiaryCard';
import { Frame } from './Frame';
import { HealthRecordList } from './lists';

export const REQUESTED = 'Consent Request Form Submitted Successfully';

/** The accounts that were asked for a consent since the worker signed in. */
export const askedAccounts = sessionValue<readonly (string | undefined)[]>([]);

/** Stands in place of the list while her account has never been asked for a consent. */
export function HealthConsentRequest(props: ScreenProps<'HealthConsentRequest'>) {
  // The whole address is compared exactly, so one that differs in a single letter counts as an
  // account not yet asked.
  const wasAsked = askedAccounts.useValue().includes(props.route.params.abhaAddress);
  // The two are separate components, so each keeps its own hooks, and a change of the answer swaps
  // one for the other.
  return wasAsked ? <HealthRecordList {...props} /> : <NeverAsked {...props} />;
}

function NeverAsked({ navigation, route: { params } }: ScreenProps<'HealthConsentRequest'>) {
  const { t } = useI18n();
  const request = () => navigation.navigate('HealthConsentRequestForm', params);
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

/**
 * OKAY takes 2 screens off the stack when the params carry an abhaAddress, this page and the form
 * under it, and otherwise 1.
 */
export function HealthSuccessRequest({ navigation, route: { params } }: ScreenProps<'HealthSuccessRequest'>) {
  useBackButton();
  // Opened by a message, it has no form beneath it.
  const leave = () => navigation.pop(params.abhaAddress ? 2 : 1);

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
