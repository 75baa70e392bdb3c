import { Image } from 'expo-image';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { asText } from '../../core/forms/checks';
import { useBackButton, useNavigation, type ScreenProps } from '../../core/navigation';
import { displayAadhaarMask } from '../../core/text/masks';
import { ArrowLink } from '../../ui/buttons';
import { AppBar } from '../../ui/frames';
import { useSubmit } from '../../ui/hooks';
import { Icon } from '../../ui/Icon';
import { appImages } from '../../ui/images';
import { EmptyList, RowList } from '../../ui/lists';
import { LOOK } from '../../ui/look';
import { NoDataFound } from '../../ui/NothingToShow';
import { ResultPage } from '../../ui/results/ResultPage';
import { Screen } from '../../ui/Screen';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, Color } from '../../ui/tokens';
import { useToday } from '../../ui/useToday';
import { ListNote, MigrantRow } from '../MigrantRow';
import { arrivalLines, centreText, type MigrationCandidate } from '../people';
import { actionOf, isUnverified, verifiedMarks } from './candidates';
import { checkMayMigrate, foundCandidates } from './requests';

const NOBODY = 'Sorry! No beneficiary found';

const NobodyPicture = () => <Image source={appImages.MIGRATED_ERROR} contentFit="contain" style={styles.nobody} />;

export function NoBeneficiariesFound({ navigation }: ScreenProps<'NoBeneficiariesFound'>) {
  useBackButton();
  return (
    <Screen>
      <ResultPage
        picture={<NobodyPicture />}
        title={NOBODY}
        lines={['Try searching with another Mobile number.']}
        button={{ text: 'BACK', onPress: navigation.goBack }}
      />
    </Screen>
  );
}

/** Everybody who is registered on the verified number, at any centre. */
export function BeneficiariesListing({ route: { params } }: ScreenProps<'BeneficiariesListing'>) {
  const candidates = foundCandidates.useValue();
  return candidates.length > 0 || params.fromScreen ? <Candidates candidates={candidates} /> : <NoDataFound title="Beneficiaries" />;
}

function Candidates({ candidates }: { candidates: MigrationCandidate[] }) {
  const navigation = useNavigation();
  useBackButton();

  const migrate = async (searchObj: MigrationCandidate) => {
    await checkMayMigrate(searchObj);
    if (!navigation.isFocused()) return;
    if (actionOf(searchObj) === 'Migrate') return navigation.navigate('AadhaarVerification', { searchObj });
    // The search's own OTP screen lies beneath this list.
    navigation.push('VerifyMobileOtp', { fromScreen: 'BeneficiariesListing', searchObj, phoneAadhaar: asText(searchObj.mobile) });
  };
  const { submit } = useSubmit(migrate, { savesNothing: true, holdsNothing: true, reopens: 'atOnce' });

  return (
    <Screen>
      <AppBar title="Beneficiaries" onBackArrowPress={() => navigation.navigate('MigratedInBeneficiaries')} />
      <ListNote
        label="Note:"
        text="Beneficiaries with Unverified Aadhaar number cannot be migrated. Please get Aadhaar number verified from the AWC where the beneficiary belongs."
      />
      <RowList
        rows={candidates}
        row={candidate => <Row candidate={candidate} onMigrate={() => void submit(candidate)} />}
        empty={<EmptyList picture={<NobodyPicture />} title={NOBODY} />}
      />
    </Screen>
  );
}

function Row({ candidate, onMigrate }: { candidate: MigrationCandidate; onMigrate: () => void }) {
  const today = useToday();
  const { aadhar_number, mobile, awc_name, awc_code } = candidate;
  const ticks = verifiedMarks(candidate);
  const action = actionOf(candidate);

  const band = (
    <>
      <NumberLine icon={appImages.AADHAAR} number={aadhar_number ? displayAadhaarMask(aadhar_number) : ''} isTicked={ticks.aadhaar}>
        {isUnverified(candidate) && <VeloraText style={styles.unverified}>unverified</VeloraText>}
      </NumberLine>
      <View style={styles.rule} />
      <NumberLine icon={appImages.PHONE} number={asText(mobile)} isTicked={ticks.mobile}>
        {action === 'In progress' && <VeloraText style={styles.actionText}>{action}</VeloraText>}
        {action && action !== 'In progress' && <ArrowLink text={action} onPress={onMigrate} textStyle={styles.action} />}
      </NumberLine>
    </>
  );
  return <MigrantRow person={candidate} lines={arrivalLines(candidate, centreText(awc_name, awc_code), today)} band={band} />;
}

const NumberLine = ({ icon, number, isTicked, children }: { icon: number; number: string; isTicked: boolean; children: ReactNode }) => (
  <View style={styles.line}>
    <Image source={icon} contentFit="contain" style={styles.icon} />
    <CustomText style={styles.number}>{number}</CustomText>
    {isTicked && <Icon name="check-circle" size={16} color={COLOR.SUCCESS_GREEN} />}
    <View style={styles.end}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  nobody: { width: 200, height: 160 },
  line: { minHeight: 36, flexDirection: 'row', alignItems: 'center', gap: 6 },
  rule: { height: StyleSheet.hairlineWidth, backgroundColor: COLOR.SILVER_APPROX },
  icon: { width: 22, height: 22 },
  number: { ...LOOK.note, color: COLOR.BLACK2 },
  end: { flex: 1, alignItems: 'flex-end' },
  unverified: { ...LOOK.note, color: Color.errorPrimary, textTransform: 'capitalize' },
  action: { textTransform: 'capitalize' },
  actionText: { ...LOOK.label, flexShrink: 1, color: COLOR.LIGHT_BLUE, textTransform: 'capitalize' },
});
