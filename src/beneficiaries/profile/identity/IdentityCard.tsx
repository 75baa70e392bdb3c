import { StyleSheet } from 'react-native';
import { awaitsAadhaar, isWithoutAadhaar } from '../../../core/constants/beneficiaryLists';
import { calculateAge } from '../../../core/dates';
import { useI18n } from '../../../core/i18n';
import { useRationList, type ListRecord } from '../../../storage/cache/lists';
import { ArrowLink } from '../../../ui/buttons';
import { CategoryIcon } from '../../../ui/CategoryIcon';
import { Captioned } from '../../../ui/facts';
import { InfoTooltip } from '../../../ui/fields';
import { Icon } from '../../../ui/Icon';
import { CustomText, VeloraText } from '../../../ui/text';
import { COLOR, FONT_SIZE } from '../../../ui/tokens';
import { Card, Line, TEXT, Tick } from '../parts';
import { RoundPhoto } from '../photos/RoundPhoto';
import { usePhoto } from '../photos/usePhoto';
import { calendarDay, type Profile } from '../profile';
import { AadhaarLine, MobileLine } from './contactLines';
import { EnrolmentLine, FaceCaptureLine, RationDays } from './nonAadhaarLines';
import { mayRecaptureFace } from './rules';

interface Props {
  profile: Profile;
  aadhaarStatus: string | null | undefined;
  /** The address of her face photo. */
  face: string | undefined;
  isFaceVerified: boolean;
  onRecapture: () => void;
}

/** Who she is, and how much of that has been proved. */
export function IdentityCard({ profile, aadhaarStatus, face, isFaceVerified, onRecapture }: Props) {
  const { record } = profile;
  const approved = calendarDay(record.ls_verification_date);
  return (
    <Card>
      <Line end={<Captioned label="Age" value={calculateAge(record.dob ?? '')} style={styles.end} />}>
        {!!approved && <Captioned label="Approved on" value={approved} />}
      </Line>
      <MobileLine profile={profile} />
      <AadhaarLine profile={profile} status={aadhaarStatus} />
      {isWithoutAadhaar(record) && record.aadhar_verified === 'not_verified' && <EnrolmentLine profile={profile} />}
      {isWithoutAadhaar(record) && <FaceCaptureLine record={record} face={face} />}
      {awaitsAadhaar(record) && record.is_profile_self_photo === 'Y' && <RationDays record={record} />}
      {record.ekyc_status === 'Y' && (
        <Line isRuled end={<CustomText style={TEXT.note}>{calendarDay(record.ekyc_date)}</CustomText>}>
          <Icon name="shield-account-outline" color={COLOR.ROMAN_APPROX} />
          <VeloraText style={TEXT.value}>eKYC</VeloraText>
          <Tick />
        </Line>
      )}
      {isFaceVerified && <FaceVerifiedLine profile={profile} face={face} onRecapture={onRecapture} />}
      {!!record.nominee_pin && <NomineeLine record={record} />}
    </Card>
  );
}

const WHEN_TO_RECAPTURE =
  'If you are facing frequent errors of face mismatch during THR distribution and if you think the earlier face captured is not proper as per “Face capturing guide”, you can now recapture face.';

function FaceVerifiedLine({ profile: { record, screen }, face, onRecapture }: Pick<Props, 'profile' | 'face' | 'onRecapture'>) {
  const { t } = useI18n();
  const rationRow: object | undefined = useRationList(record.beneficiary_type).list?.find(({ id }) => `${id}` === `${record.id}`);
  const controls = (
    <>
      <ArrowLink
        text="Recapture"
        disabled={!mayRecaptureFace(record.face_verified_at, rationRow)}
        onPress={onRecapture}
        textStyle={styles.small}
      />
      <InfoTooltip message={t(WHEN_TO_RECAPTURE)} />
    </>
  );
  return (
    <Line isRuled end={controls}>
      <RoundPhoto address={face} label="Face photo">
        <CategoryIcon type={screen} gender={record.gender} size={22} color={COLOR.ROMAN_APPROX} />
      </RoundPhoto>
      <VeloraText style={TEXT.good}>Face Verified</VeloraText>
      <Tick />
    </Line>
  );
}

function NomineeLine({ record }: { record: ListRecord }) {
  const { address, isLoading } = usePhoto('nominee', record);
  const relation = <Captioned label={record.nominee_relation ?? ''} value={`XXXX-XXXX-${record.nominee_pin}`} style={styles.end} />;
  return (
    <Line isRuled end={relation}>
      <RoundPhoto address={address} isLoading={isLoading} label="Nominee's photo">
        <Icon name="account" color={COLOR.ROMAN_APPROX} />
      </RoundPhoto>
      <Captioned label="Nominee" value={record.nominee_name} style={styles.name} />
    </Line>
  );
}

const styles = StyleSheet.create({ name: { flexShrink: 1 }, end: { alignItems: 'flex-end' }, small: { fontSize: FONT_SIZE.f13 } });
