import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { ageIn } from '../../core/dates';
import { useI18n } from '../../core/i18n';
import { maskAbhaID } from '../../core/text/masks';
import { appImages } from '../../ui/images';
import { Person } from '../../ui/lists';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { useToday } from '../../ui/useToday';
import { Card } from '../parts';
import type { HealthConsentRequestParams } from '../routes';
import { genderWordOf } from './rules';

/** Whose consents these are. */
export function BeneficiaryCard({ theProfileData: person, healthId, abhaAddress }: Partial<HealthConsentRequestParams>) {
  const { t } = useI18n();
  const today = useToday();
  if (!person) return null;

  return (
    <Card>
      <Person type={person.beneficiary_type} gender={person.gender} name={person.name || person.name_native}>
        <CustomText
          style={LOOK.note}
        >{`${t(genderWordOf(person))}, ${ageIn('year', { dob: person.dob }, today) ?? 0} ${t('years')}`}</CustomText>
      </Person>
      <View style={styles.account}>
        <View style={styles.line}>
          <Image source={appImages.CREATE_ABHA_ID} alt="" style={styles.icon} />
          <VeloraText style={LOOK.label}>ABHA</VeloraText>
        </View>
        <View style={styles.names}>
          <CustomText style={LOOK.label}>{maskAbhaID(healthId)}</CustomText>
          <CustomText style={styles.address}>{abhaAddress}</CustomText>
        </View>
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  account: { gap: 4, padding: 12, borderRadius: 10, backgroundColor: COLOR.VERY_LIGHT_BLUE },
  icon: { width: 24, height: 24 },
  names: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', columnGap: 8 },
  address: { ...LOOK.note, flexShrink: 1 },
});
