import { Fragment, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import type { ScreenProps } from '../../core/navigation';
import { Api, dataOf, postSealed } from '../../core/request';
import { showError } from '../../core/toast';
import { VeloraButton } from '../../ui/buttons';
import { useLoad } from '../../ui/hooks';
import { EmptyList } from '../../ui/lists';
import { Spinner } from '../../ui/loaders';
import { BeneficiaryCard } from './BeneficiaryCard';
import { Frame } from './Frame';
import { ConsentCard, NamedRow, type ConsentListItem } from './rows';
import { FACILITY_BADGES, sharesRecords } from './statuses';

// From a granted consent to its facilities, and from a facility to its records. None of it is kept on the phone.

interface ConsentArtefactItem {
  organization?: string;
  status: string;
  transaction_id?: string | number;
}

interface HealthRecordItem {
  care_context_reference?: string;
  display?: string;
  docDate?: string;
  practitioner?: string;
  content?: string;
}

interface RowsProps<Row> {
  url: string;
  /** The request's one field. Without its value nothing is asked. */
  field: string;
  value: string | number | undefined;
  row: (row: Row) => ReactNode;
  spins?: boolean;
}

/** Asks again each time its screen comes to the front; a failure empties it. */
function Rows<Row>({ url, field, value, row, spins }: RowsProps<Row>) {
  const ask = async () => dataOf(await postSealed<Row[]>(url, { [field]: value }), []);
  const { data, fault, isBusy } = useLoad(ask, { key: value, enabled: value != null, onFault: showError });
  const rows = !fault && Array.isArray(data) ? data : [];
  return (
    <>
      {spins && isBusy && <Spinner />}
      {data && !fault && !isBusy && rows.length === 0 && <EmptyList text="No data available" />}
      {rows.map((one, place) => (
        <Fragment key={place}>{row(one)}</Fragment>
      ))}
    </>
  );
}

export function HealthRecordList({ navigation, route: { params } }: ScreenProps<'HealthRecordList' | 'HealthConsentRequest'>) {
  const { t } = useI18n();
  const { healthId, abhaAddress } = params;
  const request = () => navigation.navigate('HealthConsentRequestForm', params);
  const card = (consent: ConsentListItem) => (
    <ConsentCard
      consent={consent}
      onOpen={() => navigation.navigate('HealthRecordListNew', { healthId, abhaAddress, consentId: consent.consent_request_id })}
    />
  );

  return (
    <Frame title={t('Consents')} foot={<VeloraButton text="New Consent Request" onPress={request} customStyle={styles.floating} />}>
      <BeneficiaryCard {...params} />
      <Rows url={Api.M3_CONSENT_LISTING} field="abha_address" value={abhaAddress} row={card} spins />
      <View style={styles.belowButton} />
    </Frame>
  );
}

export function HealthRecordListNew({ navigation, route: { params } }: ScreenProps<'HealthRecordListNew'>) {
  const { t } = useI18n();
  const { healthId, abhaAddress, consentId } = params;
  const facility = ({ organization, status, transaction_id: transactionId }: ConsentArtefactItem) => {
    const onPress = transactionId
      ? () => navigation.navigate('HealthRecordIndividualList', { healthId, abhaAddress, organizationName: organization, transactionId })
      : undefined;
    return (
      <NamedRow
        name={organization}
        badge={FACILITY_BADGES[status]}
        link={sharesRecords(status) ? { text: 'View All', onPress } : undefined}
      />
    );
  };

  return (
    <Frame title={t('Health Records')}>
      <Rows url={Api.M3_ARTEFACT_LISTING} field="consent_id" value={consentId} row={facility} spins />
    </Frame>
  );
}

export function HealthRecordIndividualList({ navigation, route: { params } }: ScreenProps<'HealthRecordIndividualList'>) {
  const { organizationName, transactionId } = params;
  const record = ({ care_context_reference: careContextRef, display, docDate: performed, practitioner, content }: HealthRecordItem) => {
    const onPress = () =>
      navigation.navigate('HealthRecordView', { careContextRef, display, performed, practitioner, organizationName, content });
    return <NamedRow name={careContextRef} link={{ text: 'View', onPress }} />;
  };

  return (
    <Frame title={organizationName}>
      <Rows url={Api.M3_RECORD_LISTING} field="transaction_id" value={transactionId} row={record} />
    </Frame>
  );
}

const styles = StyleSheet.create({
  floating: {
    position: 'absolute',
    end: 16,
    bottom: 16,
    maxWidth: '90%',
    marginHorizontal: 0,
    paddingHorizontal: 12,
    borderRadius: 24,
    boxShadow: '0 2px 8px rgba(34, 51, 80, 0.3)',
  },
  belowButton: { height: 44 },
});
