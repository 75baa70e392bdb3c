import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isAadhaarVerified, isChild } from '../../../core/constants/beneficiaryLists';
import { appNavigation } from '../../../core/navigation';
import { groupedHealthId, maskAbhaID } from '../../../core/text/masks';
import type { ListRecord } from '../../../storage/cache/lists';
import { ArrowLink } from '../../../ui/buttons';
import { Icon } from '../../../ui/Icon';
import { appImages } from '../../../ui/images';
import { CustomText, VeloraText } from '../../../ui/text';
import { COLOR } from '../../../ui/tokens';
import { destinationOf, listMenuOf } from '../../menu/entries';
import { HEALTH_ACCOUNT, HEALTH_ACCOUNT_OF_CHILD } from '../../menu/listMenus';
import { Card, Line, TEXT, Tick } from '../parts';
import { isFromHealthList, type Profile } from '../profile';
import { useHasConsents } from './useDetails';

const AbhaIcon = () => <Image source={appImages.CREATE_ABHA_ID} style={styles.icon} />;

/** The menu's own entry. An orphan's menu has none: a child's serves. */
function createOrRetrieve({ record, screen, fromScreen }: Profile): void {
  const entry = listMenuOf(screen).includes(HEALTH_ACCOUNT) ? HEALTH_ACCOUNT : HEALTH_ACCOUNT_OF_CHILD;
  appNavigation.open(destinationOf(entry, { item: record, screenName: screen, fromScreen })!);
}

/** Her national health account: whether she has one, and whether the app's records are linked to it. */
export function HealthAccount({ profile, more }: { profile: Profile; more: ListRecord | undefined }) {
  const { record, screen } = profile;
  const hasConsents = useHasConsents(profile);

  if (!record.health_id) {
    if (!isAadhaarVerified(record) || record.abha_verified === 'verified_success') return null;
    return (
      <View style={styles.box}>
        <Line end={<ArrowLink text="Create/Retrieve" onPress={() => createOrRetrieve(profile)} />}>
          <AbhaIcon />
          <VeloraText style={TEXT.value}>ABHA not found</VeloraText>
        </Line>
      </View>
    );
  }

  const isMother = screen === 'PregnantWomen' || screen === 'LactatingWoman';
  const viewConsents = () =>
    appNavigation.navigate(hasConsents ? 'HealthRecordList' : 'HealthConsentRequest', {
      healthId: groupedHealthId(record.health_id),
      abhaAddress: record.abha_address ?? undefined,
      nameOfBeneficiary: record.name,
      theProfileData: record,
    });

  return (
    <View style={styles.box}>
      {isMother && <Linking record={record} more={more} />}
      <Line
        isRuled={isMother}
        end={isMother && <ArrowLink text="View Consents" disabled={hasConsents === undefined} onPress={viewConsents} />}
      >
        <AbhaIcon />
        <View style={styles.texts}>
          <CustomText style={TEXT.value}>{maskAbhaID(record.health_id)}</CustomText>
          <CustomText style={TEXT.note}>{record.abha_address}</CustomText>
        </View>
      </Line>
    </View>
  );
}

function Linking({ record, more }: { record: ListRecord; more: ListRecord | undefined }) {
  if (more?.phr_status === 1) {
    return (
      <Line>
        <Tick />
        <VeloraText style={TEXT.good}>Care Profile is linked with ABHA</VeloraText>
      </Line>
    );
  }
  const canLink = !!more?.beneficiary_data_id && [0, 2].includes(Number(more.phr_status ?? NaN));
  const link = () => appNavigation.navigate('LinkProfileAbhaDemo', { item: { ...record, ...more } });
  return (
    <>
      <Line>
        <Icon name="link-variant-off" size={20} color={COLOR.UNVERIFIED} />
        <VeloraText style={TEXT.bad}>Care Profile is not linked with ABHA</VeloraText>
      </Line>
      <VeloraText style={TEXT.note}>{'Linking enables secure sharing of  care profile information with ABHA'}</VeloraText>
      <View style={styles.end}>
        <ArrowLink text="Link Now" disabled={!canLink} onPress={link} />
      </View>
    </>
  );
}

const MATERNAL_PROFILES = { pregnant_woman: 'RCHProfilePW', lactating_mother: 'RCHProfileLM' } as const;

/** The way to a mother's record in the national maternal health register. */
export function MaternalProfile({ record }: { record: ListRecord }) {
  const [wasRefused, setRefused] = useState(false);
  const route = MATERNAL_PROFILES[record.beneficiary_type as keyof typeof MATERNAL_PROFILES];
  if (!route) return null;

  const isListed = !!record.health_id && isAadhaarVerified(record);
  const isRefused = wasRefused && !isListed;
  const open = () => (isListed ? appNavigation.navigate(route, { profile: record }) : setRefused(true));
  return (
    <>
      <View style={styles.middle}>
        <ArrowLink text="View RCH Profile" disabled={isRefused} onPress={open} />
      </View>
      {isRefused && (
        <View role="alert" style={styles.box}>
          <Line>
            <Image source={appImages.INFORMATION_ABHA} style={styles.icon} />
            <VeloraText style={TEXT.small}>Please ensure your Aadhaar is verified and ABHA ID is created</VeloraText>
          </Line>
        </View>
      )}
    </>
  );
}

export function VaccinationCard({ profile }: { profile: Profile }) {
  if (!isChild(profile.record)) return null;
  const disabled = !profile.record.health_id || isFromHealthList(profile);
  return (
    <Card style={styles.vaccination}>
      <Image source={appImages.VACCINATIONICON} style={styles.icon} />
      <View style={styles.fill}>
        <VeloraText style={TEXT.value}>U-Win Vaccination</VeloraText>
        <VeloraText style={TEXT.note}>Monitor vaccination status and keep track of schedules</VeloraText>
      </View>
      <ArrowLink text="View" disabled={disabled} onPress={() => appNavigation.navigate('UWinVaccination')} />
    </Card>
  );
}

const styles = StyleSheet.create({
  box: { marginVertical: 8, paddingHorizontal: 12, borderRadius: 10, backgroundColor: COLOR.VERY_LIGHT_BLUE },
  icon: { width: 28, height: 28 },
  texts: { flexShrink: 1 },
  fill: { flex: 1 },
  end: { alignItems: 'flex-end' },
  middle: { alignItems: 'center' },
  vaccination: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 14 },
});
