import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../../core/i18n';
import { appNavigation } from '../../../core/navigation';
import { fillPlaces } from '../../../core/text/labels';
import { maskEnrollmentNumber, maskVoterId } from '../../../core/text/masks';
import type { ListRecord } from '../../../storage/cache/lists';
import { ArrowLink } from '../../../ui/buttons';
import { InfoTooltip } from '../../../ui/fields';
import { Icon } from '../../../ui/Icon';
import { CustomText, VeloraText } from '../../../ui/text';
import { COLOR } from '../../../ui/tokens';
import { useToday } from '../../../ui/useToday';
import { EnrolmentSheets } from '../enrolment/EnrolmentSheets';
import { Line, Notice, TEXT } from '../parts';
import { RoundPhoto } from '../photos/RoundPhoto';
import type { Profile } from '../profile';
import { getDaysLeft } from './rules';

/** What stands in for an Aadhaar number until she has one. */
export function EnrolmentLine({ profile: { record, screen } }: { profile: Profile }) {
  const { t } = useI18n();
  const [isAdding, setAdding] = useState(false);
  const { enrollment_number, poi_name, poi_number } = record;
  const proof = poi_name ? `${screen === 'Children_0m_6m' ? t("Mother's ") : ''}${t(poi_name)}` : 'Certificate of identity';

  return (
    <View style={styles.enrolment}>
      <View style={styles.start}>
        <VeloraText style={TEXT.note}>Aadhaar Enrollment Number</VeloraText>
        {enrollment_number ? (
          <CustomText style={TEXT.value}>{maskEnrollmentNumber(enrollment_number)}</CustomText>
        ) : (
          <ArrowLink text="Add" onPress={() => setAdding(true)} />
        )}
      </View>
      <View style={styles.end}>
        <VeloraText style={TEXT.note}>{proof}</VeloraText>
        <CustomText style={TEXT.value}>{maskVoterId(poi_number) || '-'}</CustomText>
      </View>
      <EnrolmentSheets record={record} visible={isAdding} onClose={() => setAdding(false)} />
    </View>
  );
}

export function FaceCaptureLine({ record, face }: { record: ListRecord; face: string | undefined }) {
  const { t } = useI18n();
  if (record.is_profile_self_photo && record.is_profile_self_photo !== 'N') {
    return (
      <Line isRuled>
        <RoundPhoto address={face} label="Face photo" />
        <VeloraText style={TEXT.good}>Face Captured</VeloraText>
      </Line>
    );
  }
  const capture = () => appNavigation.navigate('NonAadhaarFaceCaptureGuide', { owner: { beneficiary: record } });
  const why = 'As per the latest guidelines, it is mandatory to capture face, in order to avail key services like Take home Ration';
  const controls = (
    <>
      <ArrowLink text="Capture Now" onPress={capture} />
      <InfoTooltip message={t(why)} />
    </>
  );
  return (
    <Line isRuled end={controls}>
      <Icon name="face-recognition" color={COLOR.ROMAN_APPROX} />
      <VeloraText style={TEXT.value}>Face Capture Pending</VeloraText>
    </Line>
  );
}

export function RationDays({ record }: { record: ListRecord }) {
  const { t } = useI18n();
  const days = getDaysLeft(record, useToday());
  const addAadhaar = () => appNavigation.navigate('eKycConsent', { beneficiaryDetail: record });
  return (
    <View style={styles.days}>
      <Notice ground={COLOR.VERYLIGHTPINK} action={<ArrowLink text="Complete Now" onPress={addAadhaar} />}>
        <CustomText style={TEXT.bad}>{fillPlaces(t('THR continues for {0} days'), String(days))}</CustomText>
        <VeloraText style={TEXT.small}>Complete eKYC for continuous THR distribution.</VeloraText>
      </Notice>
    </View>
  );
}

const styles = StyleSheet.create({
  enrolment: { flexDirection: 'row', gap: 12, paddingVertical: 10, borderTopWidth: 1, borderTopColor: COLOR.ATHENS_GRAY },
  start: { flex: 3, alignItems: 'flex-start' },
  end: { flex: 2, alignItems: 'flex-end' },
  days: { marginBottom: 8 },
});
