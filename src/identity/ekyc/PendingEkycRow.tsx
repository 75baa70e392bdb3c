import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { isMotherType } from '../../core/constants/beneficiaryLists';
import { useI18n } from '../../core/i18n';
import { displayAadhaar } from '../../core/text/masks';
import { ArrowLink } from '../../ui/buttons';
import { FactLine } from '../../ui/facts';
import { Icon } from '../../ui/Icon';
import { appImages } from '../../ui/images';
import { LOOK } from '../../ui/look';
import { CustomText } from '../../ui/text';
import { COLOR, FONT_SIZE } from '../../ui/tokens';
import { TaskRow } from '../lists/TaskRow';
import type { TaskRecord } from '../lists/useTasks';

export interface PendingEkyc extends TaskRecord {
  husband_name?: string;
  mother_name?: string;
  aadhar_number?: string | null;
  aadhar_verified?: string;
}

export function PendingEkycRow({ record, onStart }: { record: PendingEkyc; onStart: () => void }) {
  const { t } = useI18n();
  const { aadhar_number } = record;
  return (
    <TaskRow
      record={record}
      unknownGender="M"
      tellsPending
      bottom={
        <View style={styles.strip}>
          <View style={styles.number}>
            <Image source={appImages.AADHAAR} contentFit="contain" style={styles.card} />
            <CustomText style={LOOK.note}>{aadhar_number ? displayAadhaar(aadhar_number) : t('Aadhaar not found')}</CustomText>
            {record.aadhar_verified === 'verified_success' && <Icon name="check-circle" size={16} color={COLOR.SUCCESS_GREEN} />}
          </View>
          {!!aadhar_number && <ArrowLink text="Complete e-KYC" onPress={onStart} style={styles.start} textStyle={styles.startText} />}
        </View>
      }
    >
      {isMotherType(record.beneficiary_type) ? (
        <FactLine asWritten label="Husband's Name" value={record.husband_name} />
      ) : (
        <FactLine asWritten label="Mother's Name" value={record.mother_name} />
      )}
    </TaskRow>
  );
}

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: 8, paddingHorizontal: 12 },
  number: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 40 },
  start: { marginStart: 'auto' },
  startText: { fontSize: FONT_SIZE.f12 },
  card: { width: 22, height: 22 },
});
