import { Image } from 'expo-image';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { isOnline } from '../../core/network';
import { Api, postSealed } from '../../core/request';
import { ModalPage } from '../../identity';
import { EntryPress, FieldFrame } from '../../ui/fields';
import { AppBar, BottomButton } from '../../ui/frames';
import { useCounted, useIsOnline, useLoad } from '../../ui/hooks';
import { Icon } from '../../ui/Icon';
import { appImages } from '../../ui/images';
import { FullScreenLoader } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, FONT_SIZE, TOUCH_SIZE } from '../../ui/tokens';
import { NO_RECEIVER, type HandOver } from '../entry';
import type { Whose } from '../faces';
import { GivenCard } from '../GivenCard';
import { NumberField } from '../PopUpModal';
import { daysInSheet, packetsOffered, RATION_DAYS, shownName, type Terms, type ThrHcmListRecord } from '../row';
import { ErrorAlertModal, ThrPhotoMatchModal, ThrVideoLoadModal } from './matchModals';
import { ReceiverOption } from './ReceiverOption';
import { faceStateOf, proofOf, receiversOf, type FrsStatusRecord } from './receivers';
import { useReceiverMatch } from './useReceiverMatch';

interface Props {
  row: ThrHcmListRecord;
  terms: Terms;
  /** The server has just verified her; that holds until it answers anew. */
  verifiedFace?: FrsStatusRecord;
  onHandOver: (days: string, packets: number, proof: HandOver) => void;
  onClose: () => void;
}

/** Undefined offline. Where the server has no news of her face, or doesn't answer, her row stands for the status. */
async function askFrsStatus(beneficiary_id: number): Promise<FrsStatusRecord | 'noNews' | undefined> {
  if (!isOnline()) return undefined;
  const { error, data } = await postSealed(Api.CHECK_FRS_STATUS, { beneficiary_id }, { lang: 'en' });
  return error || Array.isArray(data.data) ? 'noNews' : (data.data ?? {});
}

/** One ration: for how many days, in how many packets, and to whom. */
export function ThrScreenModal({ row, terms, verifiedFace, onHandOver, onClose }: Props) {
  const { t } = useI18n();
  const isOnline = useIsOnline();
  const [chosenDays, setDays] = useState<number>();
  const [chosenPackets, setPackets] = useState(0);
  const [whose, setWhose] = useState<Whose>();
  const [wasProceeded, setProceeded] = useState(false);
  const { match, start, dismiss } = useReceiverMatch(row);
  const { data: asked, isLoading } = useLoad(() => askFrsStatus(row.beneficiary_id), { on: 'mount' });
  const face = faceStateOf(row, asked === 'noNews' ? (verifiedFace ?? row) : (asked ?? verifiedFace), terms.today);

  // A list that arrives may leave less than was chosen.
  const offeredDays = daysInSheet(row, terms.today);
  const days = offeredDays.find(one => one === chosenDays);
  const offeredPackets = packetsOffered(row, terms);
  const packets = Math.min(chosenPackets, ...offeredPackets.slice(-1));
  const receivers = receiversOf(row, face);
  const receiver = receivers.find(one => one.whose === whose);
  const canProceed = !!receiver || face.verifiedToday;
  useCounted('waits', isLoading && !canProceed && !receivers.some(one => one.isEnabled));

  const handOver = (proof: HandOver) => (days ? onHandOver(String(days), packets, proof) : dismiss());

  function proceed() {
    setProceeded(true);
    if (!days) return;
    if (receiver) void start(receiver);
    else handOver({ ...NO_RECEIVER, face_auth_method: 5 });
  }

  return (
    <ModalPage onBack={onClose}>
      <AppBar title="THR" onBackArrowPress={onClose} />
      <ScrollView contentContainerStyle={styles.page}>
        <View style={styles.head}>
          <Image source={appImages.THR_BENEFICIARY} contentFit="contain" style={styles.picture} />
          <VeloraText style={styles.name}>{shownName(row)}</VeloraText>
        </View>
        <GivenCard
          start={[t('THR Given'), `${row.total_thr ?? 0} ${t('Days')}`]}
          end={[t('HCM Given'), `${row.total_hcm ?? 0} ${t('Days')}`]}
        />
        <FieldFrame label="No. of days" mandate errorMessage={wasProceeded && !days && 'Please select No. of days to proceed'}>
          <View role="radiogroup" style={styles.days}>
            {RATION_DAYS.map(one => (
              <DaysOption
                key={one}
                text={`${one} ${t('days')}`}
                isChosen={one === days}
                isOffered={offeredDays.includes(one)}
                onPress={() => setDays(one)}
              />
            ))}
          </View>
        </FieldFrame>
        <NumberField label="No. of packets" value={packets} numbers={offeredPackets} onChoose={setPackets} />
        <FieldFrame label="Verification method" mandate>
          <View role="radiogroup" style={LOOK.card}>
            {receivers.map(one => (
              <ReceiverOption key={one.whose} receiver={one} isChosen={one === receiver} onPress={() => setWhose(one.whose)} />
            ))}
          </View>
        </FieldFrame>
        {face.lacksFace && <FaceMissing />}
      </ScrollView>
      <BottomButton text="PROCEED" isDisable={!canProceed || !!match} onPress={proceed} />

      <FullScreenLoader visible={match?.type === 'capturing'} transparent />
      {match?.type === 'waitingForServer' && <ThrVideoLoadModal onClose={dismiss} />}
      {match?.type === 'alert' && <ErrorAlertModal {...match} onClose={dismiss} />}
      {match?.type === 'result' && (
        <ThrPhotoMatchModal
          {...match}
          onMatched={() => handOver(proofOf(row, match.receiver, isOnline))}
          onTryAgain={dismiss}
          onBack={onClose}
        />
      )}
    </ModalPage>
  );
}

const DaysOption = ({
  text,
  isChosen,
  isOffered,
  onPress,
}: {
  text: string;
  isChosen: boolean;
  isOffered: boolean;
  onPress: () => void;
}) => (
  <EntryPress
    role="radio"
    aria-checked={isChosen}
    disabled={!isOffered}
    onPress={onPress}
    style={[styles.day, !isOffered && styles.closed]}
  >
    <Icon name={isChosen ? 'radiobox-marked' : 'radiobox-blank'} color={isOffered ? COLOR.LIGHT_BLUE : COLOR.GREY} />
    <CustomText style={LOOK.text}>{text}</CustomText>
  </EntryPress>
);

const FaceMissing = () => (
  <View role="alert" style={styles.notice}>
    <Icon name="lightbulb-on-outline" color={COLOR.OUTRAGEOUS_ORANGE} />
    <View style={styles.fill}>
      <VeloraText style={LOOK.label}>Action Required</VeloraText>
      <VeloraText style={styles.noticeText}>
        THR cannot be distributed as the beneficiary’s face has not been captured. Kindly visit the Beneficiary Profile and capture the face
      </VeloraText>
    </View>
  </View>
);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  page: { gap: 16, paddingHorizontal: 16, paddingBottom: 8 },
  head: { gap: 6 },
  picture: { height: 100 },
  name: { ...LOOK.heading, fontSize: FONT_SIZE.f18, textAlign: 'center' },
  days: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: 8 },
  day: { minHeight: TOUCH_SIZE, flexDirection: 'row', alignItems: 'center', gap: 6 },
  closed: { opacity: 0.4 },
  notice: { flexDirection: 'row', gap: 10, padding: 12, borderRadius: 12, backgroundColor: '#FFF1E3' },
  noticeText: { ...LOOK.note, color: COLOR.BLACK2 },
});
