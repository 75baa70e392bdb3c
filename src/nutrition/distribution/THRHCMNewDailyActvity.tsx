import { useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useNavigation, type ScreenProps } from '../../core/navigation';
import { fillPlaces } from '../../core/text/labels';
import { logEvent } from '../../platform/analytics';
import { CardDialog } from '../../ui/choices';
import { EntryPress } from '../../ui/fields';
import { closeOverlay } from '../../ui/headers';
import { Icon } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { useScreenShown } from '../../ui/screenShown';
import { VeloraText } from '../../ui/text';
import { COLOR, TOUCH_SIZE } from '../../ui/tokens';
import { ThrGate } from '../handover/ThrGate';
import { isPeriodOver, type ThrHcmListRecord } from '../row';
import { DistributionScreen } from './DistributionScreen';
import type { Outcome } from './save';
import { searchedFirst } from './search';
import { ThrHcmListItem } from './ThrHcmListItem';
import { useDistribution, type Save } from './useDistribution';

const GUARD_MS = 5000;

/** Meals are ticked and submitted together; a ration is handed over one by one, after a face check. */
export const THRHCMNewDailyActvity = ({ route: { params } }: ScreenProps<'THRHCMNewDailyActvity'>) => (
  <DailyDistribution key={params.screentype} screentype={params.screentype} />
);

function DailyDistribution({ screentype }: { screentype?: string }) {
  const { t } = useI18n();
  const navigation = useNavigation();
  const [typed, setTyped] = useState<string>();
  const [open, setOpen] = useState<{ what: 'gate' | 'periodMessage'; id: number }>();

  const isShown = useScreenShown();
  if (!isShown && typed !== undefined) setTyped(undefined);

  function onSave({ entries, isHcmGiven }: Save) {
    setTyped(undefined);
    logEvent('Daily_Tracking_THR_HCM_Clicked', { data: entries.length, isHcmGiven });
  }

  function onSaved(outcome: Outcome, { entries, isHcmGiven }: Save) {
    logOutcome(outcome, entries.length, isHcmGiven);
    if (!navigation.isFocused()) return;
    if (outcome.type === 'sent') {
      const ration = entries.findLast(({ thr_selected }) => thr_selected === 1);
      const beneficiaryData = ration && { name: ration.name, name_native: ration.name_native, last_thr: ration.last_thr };
      closeOverlay();
      navigation.navigate('ThrBeneficiarySuccess', { beneficiaryData, isHcmGiven });
    } else if (outcome.type === 'refused' || (outcome.type === 'queued' && outcome.because === 'noAnswer')) {
      navigation.goBack();
    }
  }

  const distribution = useDistribution(screentype, { checksFaces: true, guardMs: GUARD_MS, onSave, onSaved });
  const { rows, terms, offers, rowOf, handOver } = distribution;
  const openRow = rowOf(open?.id);
  const close = () => setOpen(undefined);

  return (
    <DistributionScreen
      distribution={distribution}
      search={{ text: typed ?? '', onChange: setTyped, shown: searchedFirst(rows, typed) }}
      row={row => (
        <ThrHcmListItem
          row={row}
          distribution={distribution}
          thr={
            <ThrButton
              name={row.name ?? ''}
              isOffered={offers(row, 'thr')}
              onPress={() => setOpen({ what: 'gate', id: row.beneficiary_id })}
            />
          }
          besideName={
            isPeriodOver(row, terms.today) && (
              <Pressable
                role="button"
                aria-label={t('THR Period Over')}
                onPress={() => setOpen({ what: 'periodMessage', id: row.beneficiary_id })}
                style={styles.info}
              >
                <Icon name="information" size={16} color={COLOR.LIGHT_BLUE} />
              </Pressable>
            )
          }
        />
      )}
    >
      {openRow && open?.what === 'periodMessage' && <DisableThrForNonAadhaarBeneficiaryMessage row={openRow} onClose={close} />}
      {openRow && open?.what === 'gate' && (
        <ThrGate
          key={open.id}
          row={openRow}
          terms={terms}
          onClose={close}
          onHandOver={ration => {
            close();
            void handOver(openRow, ration);
          }}
        />
      )}
    </DistributionScreen>
  );
}

function logOutcome(outcome: Outcome, data: number, isHcmGiven: boolean): void {
  const log = (end: string, more: object = { data }) => logEvent(`Daily_Tracking_THR_HCM_${end}`, { ...more, isHcmGiven });
  if (outcome.type === 'sent') log('Success');
  else if (outcome.type === 'refused') log('Error', { data, error: outcome.message });
  else if (outcome.type === 'notStored' || outcome.because === 'fault') log('Error_Catch');
  else if (outcome.because !== 'noAnswer') log('OFFLINE');
  else {
    log('TimeOut', {});
    log('Error', { data, error: 'Network is not reachable.' });
  }
}

function ThrButton({ name, isOffered, onPress }: { name: string; isOffered: boolean; onPress: () => void }) {
  const { t } = useI18n();
  const color = isOffered ? COLOR.LIGHT_BLUE : COLOR.SILVER_APPROX;
  return (
    <EntryPress role="button" aria-label={`${t('THR')}: ${name}`} disabled={!isOffered} onPress={onPress} style={styles.thr}>
      <VeloraText style={[styles.thrText, { color }]}>THR</VeloraText>
      <Icon name="chevron-right" size={20} color={color} />
    </EntryPress>
  );
}

function DisableThrForNonAadhaarBeneficiaryMessage({ row, onClose }: { row: ThrHcmListRecord; onClose: () => void }) {
  const { t } = useI18n();
  const days = row.enrollment_number ? 90 : 30;
  return (
    <CardDialog
      title={t('THR Period Over')}
      message={fillPlaces(
        t('{0}-day period from the approval date has ended. To continue THR, complete eKYC and Face Recognition (FRS).'),
        String(days),
      )}
      buttons={[{ text: t('Okay'), isFilled: true, onPress: onClose }]}
      onClose={onClose}
    />
  );
}

const styles = StyleSheet.create({
  thr: { minHeight: TOUCH_SIZE, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end' },
  thrText: { ...LOOK.label, flexShrink: 1 },
  info: { ...LOOK.disc(TOUCH_SIZE), marginVertical: -12, marginStart: -8 },
});
