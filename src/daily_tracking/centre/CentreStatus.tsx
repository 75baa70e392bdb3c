import dayjs from 'dayjs';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useContextState } from '../../core/store/contextStore';
import type { CentreState } from '../../core/store/userSlice';
import { convertMToKm } from '../../core/text/labels';
import { VeloraButton } from '../../ui/buttons';
import { Confirmation, VeloraSelect } from '../../ui/choices';
import { inLanguage } from '../../ui/dates';
import { useSubmit } from '../../ui/hooks';
import { Icon } from '../../ui/Icon';
import { Spinner } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../../ui/tokens';
import { chooseDayState, isSunday } from '../dayState';
import { PHONE_IS_FULL, type LoadRequest } from '../section';
import { StepCard } from '../StepCard';
import { usePositionCheck } from './usePositionCheck';

const REASONS = [
  { value: '1', option: 'I am on leave' },
  { value: '2', option: 'I am on official duty' },
  { value: '3', option: 'I am on additional charge' },
];

interface Props {
  day: string;
  status: CentreState;
  /** The back end has said what it knows of the day, or can't be asked. */
  isSettled: boolean;
  /** At each of the tracker's loads the position is looked at again. */
  load: LoadRequest | undefined;
}

/** The day's first step: the worker says once whether the centre is open. */
export function CentreStatus({ day, status, isSettled, load }: Props) {
  const { t, lang } = useI18n();
  const centreCode = useContextState(state => state.userData?.awc_code) ?? '';
  const isOpenToChoice = status === 'NOTSET' && !isSunday();
  const position = usePositionCheck(isOpenToChoice, load);
  const [reason, setReason] = useState('');
  const [asked, setAsked] = useState<'Open' | 'Close' | null>(null);

  const distance = position.state === 'away' && convertMToKm(position.distance).split(' ').map(t).join(' ');
  const { submit: choose, isSending } = useSubmit(
    async (isOpen: boolean) => {
      // The back end reads the reason in English, whatever the worker's language.
      const reasonText = position.state === 'away' ? (REASONS.find(({ value }) => value === reason)?.option ?? '') : '';
      if (!(await chooseDayState(isOpen, reasonText))) throw new Error(PHONE_IS_FULL);
    },
    // The reason for being away is all that she enters here.
    { holdsNothing: position.state !== 'away', about: t('AWC Status'), reopens: 'atOnce' },
  );
  const answer = (isConfirmed: boolean) => {
    setAsked(null);
    if (isConfirmed) void choose(asked === 'Open');
  };

  const summary = (
    <View style={styles.summary}>
      <View style={styles.fill}>
        <CustomText style={styles.code}>{`${t('AWC Code')} ${centreCode}`}</CustomText>
        <CustomText style={styles.date}>{inLanguage(dayjs(day), lang).format('LL')}</CustomText>
      </View>
      {status !== 'NOTSET' && (
        <View style={[styles.chip, { backgroundColor: status === '1' ? COLOR.GREEN_2 : COLOR.ALERT_RED }]}>
          <VeloraText style={styles.chipText}>{status === '1' ? 'Open' : 'Close'}</VeloraText>
        </View>
      )}
    </View>
  );

  return (
    <>
      {isOpenToChoice && isSettled && position.state === 'away' && (
        <View style={styles.notice}>
          <View style={styles.noticeRow}>
            <Icon name="map-marker-alert" size={28} color={COLOR.ROMAN_APPROX} />
            <View style={styles.fill}>
              <VeloraText style={styles.noticeText}>
                {"You're away from your Anganwadi center. Please select a reason for being away"}
              </VeloraText>
              <CustomText style={styles.date}>{`${t('Distance from Anganwadi Center - ')}${distance}`}</CustomText>
            </View>
          </View>
          <VeloraSelect items={REASONS} placeholder="Select" selectedValue={reason} setSelectedValue={value => setReason(String(value))} />
          {!reason && <VeloraText style={styles.required}>This field is required</VeloraText>}
        </View>
      )}

      <StepCard title="AWC Status" hasArrow={false} isDisabled={isSunday()} isExpanded={isOpenToChoice} summary={summary}>
        {isOpenToChoice &&
          (!isSettled || isSending || position.state === 'checking' ? (
            <Spinner size="small" style={styles.waiting} />
          ) : (
            <View style={styles.choice}>
              {(['Open', 'Close'] as const).map(choice => (
                <View key={choice} style={styles.fill}>
                  <VeloraButton
                    text={choice}
                    isDisable={position.state === 'away' && !reason}
                    onPress={() => setAsked(choice)}
                    customStyle={styles.button}
                  />
                </View>
              ))}
            </View>
          ))}
      </StepCard>

      {asked && isOpenToChoice && (
        <Confirmation
          message={`Once AWC status is set to ${asked}, you can’t change it.`}
          confirmText="OK"
          favoursConfirm
          onAnswer={answer}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  summary: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  code: LOOK.label,
  date: LOOK.note,
  chip: { minWidth: 64, paddingVertical: 4, paddingHorizontal: 12, borderRadius: 14, alignItems: 'center' },
  chipText: { fontFamily: FONT_FAMILY.POPPINSMEDIUM, fontSize: FONT_SIZE.f12, color: COLOR.WHITE },
  waiting: { minHeight: 48 },
  choice: { flexDirection: 'row', gap: 12 },
  button: { marginHorizontal: 0 },
  notice: { margin: 16, marginBottom: 0, padding: 16, gap: 8, borderRadius: 12, backgroundColor: COLOR.VERYLIGHTPINK },
  noticeRow: { flexDirection: 'row', gap: 12 },
  noticeText: LOOK.label,
  required: { fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: FONT_SIZE.f12, color: COLOR.RED },
});
