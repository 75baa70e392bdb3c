import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { shownDay } from '../../core/dates';
import { useI18n } from '../../core/i18n';
import { openChosen } from '../../core/navigation';
import { Api } from '../../core/request';
import { showError } from '../../core/toast';
import { PersonBlocks } from '../../registration';
import { CountedTabs } from '../../ui/containers';
import { useLoad } from '../../ui/hooks';
import { Icon } from '../../ui/Icon';
import { EmptyList, RowList } from '../../ui/lists';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { Card, GREEN, NAVY, NoData, Onward, ORANGE, RED, SupervisionScreen, TYPE, type Figure } from '../kit';
import { askRegistrations, type Registration } from './requests';
import { personsOf, TITLE } from './rows';
import { noteWaiting, reviewedCentre, reviewedRegistration } from './underReview';

/** One centre's registrations without Aadhaar: those that wait for her, and those that she has decided. */
export function NonAadharStatusList() {
  const awcId = reviewedCentre.useValue()?.awc_id;
  return awcId ? <Lists awcId={awcId} /> : <NoData title={TITLE} />;
}

/** The dashboard and the home count them too, also when she has gone back there before they come. */
async function askWaiting(awcId: Figure): Promise<Registration[]> {
  const rows = await askRegistrations(Api.SS_NON_UID_PENDINGLIST, awcId);
  noteWaiting(awcId, rows.length);
  return rows;
}

const useDecided = (url: string, awcId: Figure) => useLoad(() => askRegistrations(url, awcId), { key: awcId, onFault: showError });

function Lists({ awcId }: { awcId: Figure }) {
  const { t } = useI18n();
  const pending = useLoad(() => askWaiting(awcId), { key: awcId, needsCurrent: rows => rows.length > 0, onFault: showError });
  const rejected = useDecided(Api.SS_NON_UID_REJECTLIST, awcId);
  const accepted = useDecided(Api.SS_NON_UID_APPROVEDLIST, awcId);

  const isBusy = pending.isBusy || accepted.isBusy || rejected.isBusy;
  const nothing = <EmptyList text="No data available" />;
  const tab = (name: string, rows: Registration[] | undefined, foot: (row: Registration) => ReactNode) => {
    const card = (row: Registration) => (
      <Card style={styles.card}>
        <PersonBlocks persons={personsOf(row)} color={NAVY} />
        {foot(row)}
      </Card>
    );
    return {
      name,
      label: t(name).toUpperCase(),
      count: rows?.length,
      scene: <RowList rows={rows} isBusy={isBusy} row={card} empty={nothing} />,
    };
  };

  return (
    <SupervisionScreen title={TITLE}>
      <CountedTabs
        accent={ORANGE}
        tabs={[
          tab('Pending', pending.data, row => pendingFoot(row, pending.isCurrent)),
          tab('Accepted', accepted.data, acceptedFoot),
          tab('Rejected', rejected.data, rejectedFoot),
        ]}
      />
    </SupervisionScreen>
  );
}

const Dated = ({ time, children }: { time?: string | null; children: ReactNode }) => (
  <View style={styles.foot}>
    <Icon name="calendar-blank-outline" size={16} color={TYPE.note.color} />
    <CustomText style={TYPE.note}>{shownDay(time)}</CustomText>
    <View style={styles.end}>{children}</View>
  </View>
);

const review = (row: Registration): void => openChosen('NonAadhaarBeneficiaryView', () => reviewedRegistration.set(row));

/** An older list may still have what she has decided meanwhile. */
const pendingFoot = (row: Registration, isCurrent: boolean) => (
  <Dated time={row.updated_at}>{isCurrent && <Onward text="View Profile" onPress={() => review(row)} />}</Dated>
);

const AMBER = '#B26A00';
const UNDER_WAY: Record<string, string | undefined> = { PENDING: 'Pending', IN_PROGRESS: 'In Progress' };

function acceptedFoot({ status, status_updated_at }: Registration) {
  const underWay = UNDER_WAY[`${status}`];
  return (
    <Dated time={status_updated_at}>
      <VeloraText style={TYPE.note}>Profile Creation :</VeloraText>
      <VeloraText style={[TYPE.text, { color: underWay ? AMBER : GREEN }]}>{underWay ?? 'Success'}</VeloraText>
    </Dated>
  );
}

const rejectedFoot = (row: Registration) => (
  <Dated time={row.status_updated_at}>
    <VeloraText style={styles.reason}>{row.reason_of_rejection ?? ''}</VeloraText>
  </Dated>
);

const styles = StyleSheet.create({
  card: { marginHorizontal: 15, marginTop: 14, paddingBottom: 0 },
  foot: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44, borderTopWidth: 1, borderTopColor: COLOR.ATHENS_GRAY },
  end: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'flex-end', columnGap: 4 },
  reason: { ...TYPE.text, flexShrink: 1, color: RED },
});
