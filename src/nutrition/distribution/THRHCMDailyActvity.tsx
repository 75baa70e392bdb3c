import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useNavigation, type ScreenProps } from '../../core/navigation';
import { sleep } from '../../core/timing';
import { useTimeout } from '../../ui/hooks';
import { useNameSearch, type SearchRule } from '../../ui/search';
import { NumberField } from '../PopUpModal';
import { daysInPicker, packetsOffered, stockFor, type ThrHcmListRecord } from '../row';
import { DistributionScreen } from './DistributionScreen';
import type { Outcome } from './save';
import { ThrHcmListItem, Tick } from './ThrHcmListItem';
import { useDistribution, type Distribution } from './useDistribution';

const FIRST_SPINNER_MS = 7000;

const SEARCH: SearchRule<ThrHcmListRecord> = { refused: /[^A-Za-z '.]/, clearsOnFocus: true };

/** The distribution without a face check: days and packets are chosen in the row, and submitted with the meals. */
export const THRHCMDailyActvity = ({ route: { params } }: ScreenProps<'THRHCMDailyActvity'>) => (
  <PlainDistribution key={params.screentype} screentype={params.screentype} />
);

function PlainDistribution({ screentype }: { screentype?: string }) {
  const navigation = useNavigation();
  const [isWaiting, setWaiting] = useState(true);
  useTimeout(() => setWaiting(false), FIRST_SPINNER_MS);

  async function onSaved(outcome: Outcome) {
    if (outcome.type === 'sent') await sleep(2000);
    if (!navigation.isFocused()) return;
    if (outcome.type === 'sent' || outcome.type === 'refused') navigation.goToTab('DailyTracking');
    else if (outcome.type === 'queued' && outcome.because === 'offline') navigation.goBack();
  }

  const distribution = useDistribution(screentype, { checksFaces: false, onSaved });
  const search = useNameSearch(distribution.rows, SEARCH);

  return (
    <DistributionScreen
      distribution={distribution}
      search={search}
      thrHead="THR"
      isWaiting={isWaiting}
      row={row => <Row row={row} distribution={distribution} />}
    />
  );
}

function Row({ row, distribution }: { row: ThrHcmListRecord; distribution: Distribution }) {
  const { t } = useI18n();
  const { terms, offers, choiceOf, choose } = distribution;
  const choice = choiceOf(row);
  const ration = choice?.kind === 'thr' ? choice : undefined;
  const hasSetting = stockFor(row, 'thr', terms).thr_is_not_applicable !== undefined;

  return (
    <ThrHcmListItem
      row={row}
      distribution={distribution}
      thr={
        <Tick
          label={`${t('THR')}: ${row.name}`}
          isTicked={choice ? !!ration : Number(row.thr_provided) > 0}
          isOffered={offers(row, 'thr')}
          onPress={() => choose(row, { kind: 'thr', days: 7, packets: 0 })}
        />
      }
      below={
        ration &&
        hasSetting && (
          <View key={row.beneficiary_id} style={styles.panel}>
            <View style={styles.half}>
              <NumberField
                label="Days "
                value={ration.days}
                numbers={daysInPicker(row, terms.today)}
                onChoose={days => choose(row, { ...ration, days })}
              />
            </View>
            <View style={styles.half}>
              <NumberField
                label="Packets "
                value={ration.packets}
                numbers={packetsOffered(row, terms)}
                onChoose={packets => choose(row, { ...ration, packets })}
              />
            </View>
          </View>
        )
      }
    />
  );
}

const styles = StyleSheet.create({
  panel: { flexDirection: 'row', gap: 12, marginTop: 8 },
  half: { flex: 1 },
});
