import { Image, ImageBackground } from 'expo-image';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { shownDay } from '../../core/dates';
import { useI18n } from '../../core/i18n';
import { genderWord, initialsOf } from '../../core/text/labels';
import { displayAadhaarMask } from '../../core/text/masks';
import { VeloraButton } from '../../ui/buttons';
import { FactLines } from '../../ui/facts';
import { Icon } from '../../ui/Icon';
import { appImages } from '../../ui/images';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../../ui/tokens';
import { mobileOf, type Profile } from './records';
import type { Ekyc } from './useProfile';

const detailsOf = ({ dob, gender, email, years_of_exp, qualification }: Profile) => ({
  'Date of Birth': shownDay(dob),
  Gender: genderWord(gender),
  Email: email,
  'Years of Experience': years_of_exp,
  'Highest Education': qualification,
});

const Tick = () => <Icon name="check-circle" size={18} color={COLOR.SUCCESS_GREEN} />;

interface Props {
  profile: Profile;
  ekyc?: Ekyc;
  onStartEkyc: () => void;
}

export function ProfileView({ profile, ekyc, onStartEkyc }: Props) {
  const { t } = useI18n();
  const name = profile.name ?? '';

  return (
    <ScrollView contentContainerStyle={styles.page}>
      <ImageBackground source={appImages.BeneProfileBackgroundImg} contentFit="cover" style={styles.band}>
        <View style={styles.badge}>
          <CustomText style={styles.initials}>{initialsOf(name)}</CustomText>
        </View>
        <VeloraText role="heading" style={styles.name}>
          {name}
        </VeloraText>
        <CustomText style={styles.centre}>{`${t(profile.awc_name)} | ${profile.awc_code}`}</CustomText>
      </ImageBackground>

      <View style={styles.card}>
        <Line icon="phone">
          <VeloraText style={styles.value}>{mobileOf(profile) || 'Mobile Not Found'}</VeloraText>
        </Line>
        {!!profile.aadhar_number && (
          <>
            <View style={styles.rule} />
            <Line icon="card-account-details-outline">
              <CustomText style={styles.value}>{displayAadhaarMask(profile.aadhar_number)}</CustomText>
              {profile.aadhar_verified === 'verified_success' && <Tick />}
            </Line>
          </>
        )}
      </View>

      <View style={[styles.card, styles.details]}>
        <FactLines isLarge facts={Object.entries(detailsOf(profile))} />
      </View>

      <View style={styles.card}>
        <VeloraText role="heading" style={styles.heading}>
          eKYC
        </VeloraText>
        {ekyc?.ekyc_status === 'Y' && (
          <View style={styles.line}>
            <VeloraText style={styles.complete}>Complete</VeloraText>
            <Tick />
            <CustomText style={styles.day}>{shownDay(ekyc.ekyc_date)}</CustomText>
          </View>
        )}
        {ekyc?.ekyc_status === 'N' && (
          <>
            <Image source={appImages.AADHAAR_VERIFICATION} contentFit="contain" style={styles.picture} />
            <VeloraText style={styles.invitation}>Instant eKYC using Aadhaar authentication</VeloraText>
            <VeloraButton
              text="COMPLETE eKYC"
              disabled={!profile.aadhar_number}
              customStyle={[styles.button, !profile.aadhar_number && { backgroundColor: COLOR.MEDIUM_LIGHT_GREY }]}
              onPress={onStartEkyc}
            />
          </>
        )}
      </View>
    </ScrollView>
  );
}

const Line = ({ icon, children }: { icon: 'phone' | 'card-account-details-outline'; children: ReactNode }) => (
  <View style={styles.line}>
    <Icon name={icon} color={COLOR.ROMAN_APPROX} />
    {children}
  </View>
);

const styles = StyleSheet.create({
  page: { paddingBottom: 24 },
  band: { alignItems: 'center', gap: 6, paddingHorizontal: 24, paddingVertical: 28 },
  badge: {
    ...LOOK.disc(72),
    backgroundColor: COLOR.ROMAN_APPROX,
  },
  initials: { fontFamily: FONT_FAMILY.POPPINSSEMIBOLD, fontSize: FONT_SIZE.f24, color: COLOR.WHITE },
  name: { fontFamily: FONT_FAMILY.POPPINSSEMIBOLD, fontSize: FONT_SIZE.f18, color: COLOR.BLACK2, textAlign: 'center' },
  centre: { fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: FONT_SIZE.f13, color: COLOR.DARK_GREY, textAlign: 'center' },
  card: {
    marginHorizontal: 16,
    marginTop: 16,
    padding: 16,
    ...LOOK.card,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 36 },
  value: { flexShrink: 1, ...LOOK.label },
  rule: { height: 1, marginVertical: 8, backgroundColor: COLOR.ATHENS_GRAY },
  details: { gap: 14 },
  heading: LOOK.heading,
  complete: { fontFamily: FONT_FAMILY.POPPINSSEMIBOLD, fontSize: FONT_SIZE.f14, color: '#2BCA3C' },
  day: { fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: FONT_SIZE.f13, color: COLOR.STEEL_GREY },
  picture: { width: '100%', height: 140, marginVertical: 8 },
  invitation: { ...LOOK.text, textAlign: 'center' },
  button: { marginHorizontal: 0, marginTop: 16, backgroundColor: COLOR.LIGHT_BLUE },
});
