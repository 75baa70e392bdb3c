import { Image } from 'expo-image';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../../core/i18n';
import { SearchingKycAnimation, SuccessAnimation } from '../../../ui/animations';
import { DialogButtons } from '../../../ui/choices';
import { BottomBar } from '../../../ui/frames';
import { Icon } from '../../../ui/Icon';
import { appImages } from '../../../ui/images';
import { LoaderData } from '../../../ui/loaders';
import { LOOK } from '../../../ui/look';
import { ResultPage } from '../../../ui/results/ResultPage';
import { CustomText, VeloraText } from '../../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../../../ui/tokens';
import type { Check, CheckFault } from './checks';

// The three looks of a page that checks somebody's numbers. Each fills its `Screen`.

export const Searching = ({ lines }: { lines: string[] }) => (
  <ResultPage picture={<SearchingKycAnimation />} title="Please wait" lines={lines} />
);

export interface Refusal {
  title: string;
  lines?: string[];
  /** Stand on a card, each behind a red arrow. */
  reasons?: string[];
  buttonText?: string;
}

export const NUMBER_IS_FULL: Record<Check, string> = {
  aadhaar:
    'The Aadhaar number provided is already linked to maximum existing beneficiaries. It cannot be used to register this beneficiary.',
  mobile: 'The mobile number provided is already linked to maximum existing beneficiaries. It cannot be used to register this beneficiary.',
};

export const notEligible = (failed: Check[]): Refusal => ({
  title: 'Beneficiary is not eligible for registration',
  reasons: failed.map(check => NUMBER_IS_FULL[check]),
  buttonText: 'OK',
});

export const CHECK_FAULTS: Record<CheckFault, Refusal> = {
  duplicate409: {
    title: 'Duplicate Registration Attempt',
    lines: [
      'A registration request using the same Aadhaar or mobile number is currently being processed. Please wait for 5 minutes before attempting again.',
    ],
  },
  somethingWrong500: { title: 'Something went wrong', lines: ['Please try again in 5 minutes'] },
  other: { title: 'Something went wrong', lines: ['Please try again later'] },
};

export const Refused = ({ title, lines, reasons = [], buttonText = 'OKAY', onPress }: Refusal & { onPress: () => void }) => (
  <ResultPage picture="error" title={title} lines={lines} button={{ text: buttonText, onPress }}>
    {reasons.length > 0 && (
      <View style={[styles.box, styles.reasons]}>
        {reasons.map(reason => (
          <View key={reason} style={styles.row}>
            <Icon name="arrow-right" size={20} color={COLOR.ALERT_RED} />
            <VeloraText style={[LOOK.text, styles.fill]}>{reason}</VeloraText>
          </View>
        ))}
      </View>
    )}
  </ResultPage>
);

const PHONE_NOTES = {
  beneficiary: [
    'Beneficiary Phone Handy',
    "The beneficiary will receive an OTP on their registered mobile number. Keep the beneficiary's phone nearby to complete the verification.",
  ],
  nominee: ['Nominee Phone Handy', 'The nominee will receive an OTP on their registered mobile number'],
};

export interface PassedProps {
  title: string;
  /** What stands between the title and the lead. */
  children?: ReactNode;
  lead?: string;
  /** The Aadhaar number, masked. */
  number?: string;
  afterNumber?: string;
  /** Whose phone the eKYC will need. */
  phoneOf?: keyof typeof PHONE_NOTES;
  proceedText?: string;
  /** Greys the button while what follows is being asked for. */
  isBusy?: boolean;
  onProceed: () => void;
  /** Without it there is no CANCEL. */
  onCancel?: () => void;
}

export function Passed({ title, children, lead, number, afterNumber, phoneOf, ...foot }: PassedProps) {
  const { t } = useI18n();
  const { proceedText = 'PROCEED TO EKYC', isBusy, onProceed, onCancel } = foot;
  const proceed = { text: t(proceedText), onPress: onProceed, isFilled: true, disabled: isBusy };
  return (
    <>
      <ResultPage picture={<SuccessAnimation size={100} />} title={title}>
        {children}
        {!!lead && <Line text={lead} />}
        {!!number && (
          <View style={[styles.box, styles.numberBox]}>
            <Image source={appImages.AADHAAR} contentFit="contain" style={styles.aadhaar} />
            <CustomText style={styles.number}>{number}</CustomText>
          </View>
        )}
        {!!afterNumber && <Line text={afterNumber} />}
        {phoneOf && (
          <View style={[styles.box, styles.row, styles.phoneNote]}>
            <Icon name="cellphone-message" color={COLOR.LIGHT_BLUE} />
            <View style={styles.fill}>
              <VeloraText style={LOOK.label}>{PHONE_NOTES[phoneOf][0]}</VeloraText>
              <VeloraText style={LOOK.note}>{PHONE_NOTES[phoneOf][1]}</VeloraText>
            </View>
          </View>
        )}
        {isBusy && <LoaderData />}
      </ResultPage>
      <BottomBar>
        <DialogButtons buttons={onCancel ? [{ text: t('CANCEL'), onPress: onCancel }, proceed] : [proceed]} />
      </BottomBar>
    </>
  );
}

export const Line = ({ text, color = COLOR.STEEL_GREY }: { text: string; color?: string }) => (
  <VeloraText style={[styles.line, { color }]}>{text}</VeloraText>
);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  row: { flexDirection: 'row', gap: 10 },
  line: { ...LOOK.text, textAlign: 'center' },
  box: { alignSelf: 'stretch', padding: 14, borderRadius: 12 },
  reasons: { gap: 12, backgroundColor: COLOR.VERYLIGHTPINK },
  numberBox: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 12, backgroundColor: COLOR.WILD_SAND },
  aadhaar: { width: 32, height: 32 },
  number: { fontFamily: FONT_FAMILY.POPPINSSEMIBOLD, fontSize: FONT_SIZE.f18, color: COLOR.BLACK2 },
  phoneNote: { backgroundColor: COLOR.VERY_LIGHT_BLUE },
});
