import { Image, ImageBackground } from 'expo-image';
import { ScrollView, StyleSheet, View } from 'react-native';
import { STRINGS } from '../../core/constants/strings';
import { useI18n } from '../../core/i18n';
import { displayAadhaarMask } from '../../core/text/masks';
import type { ListRecord } from '../../storage/cache/lists';
import { DialogButtons } from '../../ui/choices';
import { FactLine } from '../../ui/facts';
import { BottomBar } from '../../ui/frames';
import { useIsOnline } from '../../ui/hooks';
import { appImages } from '../../ui/images';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { COLOR, FONT_SIZE } from '../../ui/tokens';
import { CANNOT_BE_CHANGED, EkycNotice } from '../ekyc/notices';
import { aadhaarHolder, stepAfterInstructions, type StepAfterInstructions } from './instructions';

interface Props {
  beneficiary: ListRecord;
  /** The categories for whom a parent proves the identity; all three when not given. */
  childTypes?: readonly string[];
  onProceed: (step: StepAfterInstructions) => void;
  onBack: () => void;
}

const NEEDS = [
  [
    'Aadhaar Card Required',
    'The person whose eKYC is being processed must have their Aadhaar card ready, as it is necessary for the eKYC procedure.',
  ],
  [
    'Beneficiary Phone Handy',
    "The beneficiary will receive an OTP on their registered mobile number. Keep the beneficiary's phone nearby to complete the verification.",
  ],
];

/** Whose Aadhaar an eKYC needs, and what to have at hand. It fills its `ModalPage`. */
export function EkycInstructions({ beneficiary, childTypes, onProceed, onBack }: Props) {
  const { t } = useI18n();
  const isOnline = useIsOnline();
  const holder = aadhaarHolder(beneficiary, childTypes);
  const isNumberKnown = holder === 'herself' || holder === 'parent';
  const name = beneficiary.aadhar_flag === 'S' ? beneficiary.name_native || beneficiary.name : beneficiary.aadhaar_name;
  const proceed = () => onProceed(stepAfterInstructions(beneficiary, isOnline, childTypes));

  return (
    <ImageBackground source={appImages.BLUE_BACKGROUND} style={styles.fill}>
      <ScrollView contentContainerStyle={styles.column} bounces={false}>
        <VeloraText role="heading" style={styles.heading}>
          {isNumberKnown ? 'Please complete the eKYC by using following Aadhaar number' : 'Get ready to complete the following'}
        </VeloraText>
        {holder === 'child' && (
          <VeloraText style={styles.lead}>
            For THR distribution of self Aadhaar verified children, their mother/father/guardian completes e-KYC and face capture.
          </VeloraText>
        )}
        {isNumberKnown && (
          <View style={styles.card}>
            <FactLine isLarge asWritten label={holder === 'parent' ? 'Name of Parent/Guardian' : 'Name of Beneficiary'} value={name} />
            <FactLine isLarge asWritten label="Aadhaar Number" value={displayAadhaarMask(beneficiary.aadhar_number)} />
          </View>
        )}
        <Image source={appImages.TWO} contentFit="contain" style={styles.picture} />
        <View style={styles.needs}>
          <Image source={appImages.KYC_VER_LINE} contentFit="contain" style={styles.line} />
          <View style={styles.fill}>
            {NEEDS.map(([title, text], at) => (
              <View key={title} style={at === 0 && styles.firstNeed}>
                <VeloraText style={LOOK.label}>{title}</VeloraText>
                <VeloraText style={LOOK.note}>{text}</VeloraText>
              </View>
            ))}
          </View>
        </View>
        {isNumberKnown && <EkycNotice text={CANNOT_BE_CHANGED} />}
      </ScrollView>
      <BottomBar holdsNothing>
        <DialogButtons
          buttons={[
            { text: t(STRINGS.goBack), onPress: onBack },
            { text: t('PROCEED'), onPress: proceed, isFilled: true },
          ]}
        />
      </BottomBar>
    </ImageBackground>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  column: { gap: 18, padding: 16, paddingTop: 36 },
  heading: { ...LOOK.heading, fontSize: FONT_SIZE.f18, textAlign: 'center' },
  lead: { ...LOOK.text, textAlign: 'center' },
  card: { ...LOOK.card, gap: 10, padding: 16 },
  picture: { height: 120 },
  needs: { flexDirection: 'row', gap: 12, padding: 16, borderRadius: 12, backgroundColor: COLOR.WILD_SAND },
  // The line's two dots stand beside the two titles.
  line: { width: 14, height: 120, marginTop: 3 },
  firstNeed: { minHeight: 106, paddingBottom: 10 },
});
