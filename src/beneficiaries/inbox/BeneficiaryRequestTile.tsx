import { StyleSheet, View } from 'react-native';
import { shownDay } from '../../core/dates';
import { useNavigation } from '../../core/navigation';
import { ArrowLink } from '../../ui/buttons';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, TOUCH_SIZE } from '../../ui/tokens';
import { RequestPhoto, RequestRows, STATUS_LOOKS, StatusMark } from './parts';
import type { BeneficiaryRequestRecord, RequestStatus } from './requests';
import { nameOf } from './rows';

interface Props {
  beneficiaryDetails: BeneficiaryRequestRecord;
  status: RequestStatus;
}

export function BeneficiaryRequestTile({ beneficiaryDetails: request, status }: Props) {
  return (
    <View role="listitem" style={styles.card}>
      <View style={styles.person}>
        <RequestPhoto request={request} />
        <View style={styles.lines}>
          <CustomText style={LOOK.label}>{nameOf(request)}</CustomText>
          <RequestRows request={request} place="tile" />
        </View>
      </View>
      <View style={styles.strip}>
        <StatusMark status={status} size={16} />
        <CustomText style={styles.date}>{shownDay(status === 'pending' ? request.created_at : request.status_updated_at)}</CustomText>
        <Outcome beneficiaryDetails={request} status={status} />
      </View>
    </View>
  );
}

function Outcome({ beneficiaryDetails, status }: Props) {
  const navigation = useNavigation();
  const { reason_of_rejection, accepted_status } = beneficiaryDetails;

  if (status === 'rejected') return <VeloraText style={styles.reason}>{reason_of_rejection}</VeloraText>;
  if (status === 'accepted') {
    return (
      <View style={styles.end}>
        <VeloraText style={LOOK.note}>Profile Creation :</VeloraText>
        <VeloraText style={[styles.strong, { color: accepted_status === 'Success' ? STATUS_LOOKS.accepted.ink : '#FFB829' }]}>
          {accepted_status}
        </VeloraText>
      </View>
    );
  }
  return <ArrowLink text="View Profile" onPress={() => navigation.navigate('BeneficiaryRequestProfile', { beneficiaryDetails })} />;
}

const styles = StyleSheet.create({
  card: { ...LOOK.card, marginHorizontal: 16, marginBottom: 14 },
  person: { flexDirection: 'row', gap: 12, padding: 12 },
  lines: { flex: 1, gap: 2 },
  strip: {
    minHeight: TOUCH_SIZE,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 12,
    borderTopWidth: 1,
    borderTopColor: COLOR.SOFT_NEUTRAL_GREY,
  },
  date: { ...LOOK.note, flexGrow: 1 },
  end: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 4 },
  strong: { ...LOOK.note, fontFamily: FONT_FAMILY.POPPINSSEMIBOLD, color: COLOR.LIGHT_BLUE },
  reason: { ...LOOK.note, maxWidth: '50%', fontSize: 11 },
});
