import { useBackButton, useNavigation, type ScreenProps } from '../../core/navigation';
import { showError } from '../../core/toast';
import { MotherStatus, Refused } from '../../registration';
import { useLoad } from '../../ui/hooks';
import { NoDataFound } from '../../ui/NothingToShow';
import { Screen } from '../../ui/Screen';
import type { OutcomeParams } from '../routes';
import { loadUpcoming } from '../upcomingLists';
import { DELIVERY_TITLE, DeliveryPage } from './DeliveryPage';
import { useMove } from './useMove';

/** Records a delivery: the woman becomes a lactating mother, and her newborns are registered with her. */
export function MigrateToLactatingMother({ route: { params } }: ScreenProps<'MigrateToLactatingMother'>) {
  const { beneficiary } = params;
  return beneficiary ? <Move key={beneficiary.id} params={{ ...params, beneficiary }} /> : <NoDataFound title={DELIVERY_TITLE} />;
}

/** The result is an overlay of the delivery page; by itself, as a push message opens it, it is about nobody. */
export const BeneficiaryMigSuccessLm = () => <NoDataFound title={DELIVERY_TITLE} />;

function Move({ params }: { params: OutcomeParams }) {
  const navigation = useNavigation();
  const { page, proceed } = useMove(params.beneficiary);
  useBackButton();
  useLoad(() => loadUpcoming('expectedDeliveryData'), {
    on: 'mount',
    enabled: params.fromScreen === 'beneficiaryList',
    onFault: showError,
    quiet: true,
  });

  const goBack = () => (params.fromMigrationHome ? navigation.navigate('UpcomingBeneficiaryChanges') : navigation.goBack());

  return (
    <Screen>
      {page.type === 'count' && <MotherStatus onProceed={proceed} onBack={goBack} />}
      {page.type === 'refused' && <Refused {...page.refusal} onPress={navigation.goBack} />}
      {page.type === 'delivery' && (
        <DeliveryPage
          mother={params.beneficiary}
          places={page.places}
          transactionId={page.transaction_id}
          onBack={goBack}
          // Above this page, also when that form lies beneath it: going back to it there would drop what is entered here.
          onOtherOutcome={() => navigation.push('Miscarriage', { ...params, isOverDelivery: true })}
        />
      )}
    </Screen>
  );
}
