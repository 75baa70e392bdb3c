import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useBackButton, useNavigation, type ScreenProps } from '../../core/navigation';
import { displayAadhaarMask, displayMobileEnd } from '../../core/text/masks';
import { sleep } from '../../core/timing';
import { showError } from '../../core/toast';
import type { ListRecord } from '../../storage/cache/lists';
import { useLoad, useSubmit } from '../../ui/hooks';
import { Icon, type IconName } from '../../ui/Icon';
import { screenPictures } from '../../ui/images';
import { LOOK } from '../../ui/look';
import { NothingToShow } from '../../ui/NothingToShow';
import { Screen } from '../../ui/Screen';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { PersonCard } from '../road/PersonCard';
import { StepPage } from '../road/StepPage';
import { startNominee } from './requests';

const TITLE = 'Important Information';

/** Tells what adding a nominee takes. Each focus starts a new attempt. */
export function NomineeImpInstruction({ route: { params } }: ScreenProps<'NomineeImpInstruction'>) {
  const { beneficiary, screenName } = params;
  return beneficiary ? <Instruction beneficiary={beneficiary} screenName={screenName} /> : <NothingToShow title={TITLE} />;
}

function Instruction({ beneficiary, screenName }: { beneficiary: ListRecord; screenName?: string }) {
  useBackButton();
  const navigation = useNavigation();
  const { t } = useI18n();
  const [start, setStart] = useState<Promise<unknown>>();
  useLoad(
    () => {
      const running = startNominee(beneficiary, screenName);
      setStart(running);
      return running;
    },
    { key: beneficiary.id, afterSaves: false, onFault: showError },
  );
  // The next screen reads what the start writes. One that fails has said so, and blocks nothing.
  const { submit } = useSubmit(
    async () => {
      await Promise.allSettled([start, sleep(1000)]);
      // Her return would find a new attempt only just begun.
      return navigation.isFocused();
    },
    { savesNothing: true, after: () => navigation.navigate('NomineeVerifyAadhaar'), reopens: 'atOnce' },
  );

  return (
    <Screen>
      <StepPage
        title={TITLE}
        onBack={navigation.goBack}
        picture={<Image source={screenPictures.instructions} contentFit="contain" style={styles.picture} />}
        button={{ onPress: submit }}
      >
        <View style={styles.card}>
          <VeloraText style={LOOK.text}>
            You are adding nominee for receiving Take Home Ration on behalf of following beneficiary.
          </VeloraText>
          <PersonCard name={beneficiary.name} detail={displayAadhaarMask(beneficiary.aadhar_number)} />
        </View>
        <View style={[styles.card, styles.row]}>
          <Sign icon="cellphone-message" />
          <CustomText style={[LOOK.text, styles.fill]}>
            {`${t('For beneficiary consent to add nominee, OTP will be sent to beneficiary')} ${t('mobile number')} ${displayMobileEnd(beneficiary.mobile)}`}
          </CustomText>
        </View>
        <View style={styles.card}>
          <VeloraText style={LOOK.label}>Mandatory requirement for onboarding nominee</VeloraText>
          <View style={styles.row}>
            <Requirement icon="card-account-details-outline" text="eKyc" />
            <Requirement icon="face-recognition" text="Face Capture (FRS)" />
          </View>
        </View>
      </StepPage>
    </Screen>
  );
}

const Sign = ({ icon }: { icon: IconName }) => (
  <View style={styles.sign}>
    <Icon name={icon} size={26} color={COLOR.ROMAN_APPROX} />
  </View>
);

const Requirement = ({ icon, text }: { icon: IconName; text: string }) => (
  <View style={styles.requirement}>
    <Sign icon={icon} />
    <VeloraText style={LOOK.note}>Nominee</VeloraText>
    <VeloraText style={[LOOK.label, styles.centred]}>{text}</VeloraText>
  </View>
);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  centred: { textAlign: 'center' },
  picture: { width: 220, height: 120 },
  card: { gap: 12, padding: 14, borderRadius: 12, backgroundColor: COLOR.VERY_LIGHT_BLUE },
  row: { flexDirection: 'row', alignItems: 'center' },
  sign: { ...LOOK.disc(48), backgroundColor: COLOR.WHITE },
  requirement: { flex: 1, alignSelf: 'flex-start', alignItems: 'center', gap: 2 },
});
