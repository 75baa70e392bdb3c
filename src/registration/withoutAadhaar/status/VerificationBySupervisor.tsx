import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../../core/i18n';
import { useBackButton } from '../../../core/navigation';
import { Api, dataOf, postSealed } from '../../../core/request';
import { readSession } from '../../../core/session';
import { showError } from '../../../core/toast';
import { CountedTabs } from '../../../ui/containers';
import { FactLines } from '../../../ui/facts';
import { AppBar } from '../../../ui/frames';
import { useLoad } from '../../../ui/hooks';
import { Icon, type IconName } from '../../../ui/Icon';
import { EmptyList, RowList } from '../../../ui/lists';
import { FullScreenLoader } from '../../../ui/loaders';
import { LOOK } from '../../../ui/look';
import { Screen } from '../../../ui/Screen';
import { SearchList } from '../../../ui/search';
import { CustomText, VeloraText } from '../../../ui/text';
import { COLOR } from '../../../ui/tokens';
import { BY_NAME, cardOf, type RequestRow } from './cardData';
import { PersonBlocks } from './PersonBlocks';

/** Both lists, or neither. */
async function loadRequests(): Promise<RequestRow[][]> {
  const session = await readSession();
  if (!session) throw new Error('Invalid session');
  const { awc_id } = session;
  if (awc_id === undefined || awc_id === null) throw new Error('AWC information not found');

  const load = async (url: string) => {
    const rows = dataOf(await postSealed<RequestRow[]>(url, { awc_id }));
    return Array.isArray(rows) ? rows : [];
  };
  return Promise.all([Api.NO_AADHAAR_BENEFICIARY_PENDING_LIST, Api.NO_AADHAAR_BENEFICIARY_REJECTED_LIST].map(load));
}

/** The centre's registrations without Aadhaar that wait for the supervisor, and those that she has rejected. */
export function VerificationBySupervisor() {
  useBackButton();
  const { lang } = useI18n();
  const { data, isLoading, isBusy } = useLoad(loadRequests, { key: lang, on: 'mount', onFault: showError });
  const tabs = ['PENDING', 'REJECTED'].map((name, place) => {
    const rows = data?.[place] ?? [];
    return { name, count: data && rows.length, scene: <Requests rows={rows} isBusy={isBusy} /> };
  });

  return (
    <Screen backgroundColor={COLOR.WILD_SAND} clearFoot={false}>
      <AppBar title="Registration Status" />
      {isLoading ? <FullScreenLoader /> : <CountedTabs tabs={tabs} />}
    </Screen>
  );
}

function Requests(props: { rows: RequestRow[]; isBusy: boolean }) {
  const nothing = <EmptyList text="No Records Found" />;
  const list = { ...props, row: (row: RequestRow) => <RequestCard row={row} /> };
  return props.rows.length > 0 ? <SearchList {...list} search={BY_NAME} noMatch={nothing} /> : <RowList {...list} empty={nothing} />;
}

const SIGNS: Record<string, { name: IconName; color: string } | undefined> = {
  PENDING: { name: 'arrow-top-right', color: COLOR.LIGHT_BLUE },
  REJECTED: { name: 'close', color: COLOR.ALERT_RED },
};

function RequestCard({ row }: { row: RequestRow }) {
  const { documents, persons, status, date, message } = cardOf(row);
  const sign = SIGNS[status];
  return (
    <View style={styles.card}>
      {documents.length > 0 && (
        <View style={styles.documents}>
          <FactLines facts={documents} />
        </View>
      )}
      <PersonBlocks persons={persons} />
      <View style={styles.status}>
        {sign && <Icon {...sign} size={18} />}
        <CustomText style={LOOK.note}>{date}</CustomText>
        <VeloraText style={styles.message}>{message}</VeloraText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { ...LOOK.card, gap: 12, marginHorizontal: '4.5%', marginVertical: 6, padding: 14 },
  documents: { gap: 4, padding: 10, borderRadius: 8, backgroundColor: COLOR.VERY_LIGHT_BLUE },
  status: { flexDirection: 'row', alignItems: 'center', gap: 6, paddingTop: 10, borderTopWidth: 1, borderTopColor: COLOR.ATHENS_GRAY },
  message: { ...LOOK.note, flexShrink: 1, marginStart: 'auto', color: COLOR.ALERT_RED },
});
