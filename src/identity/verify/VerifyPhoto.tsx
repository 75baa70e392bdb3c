import { Image, ImageBackground } from 'expo-image';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { fillPlaces } from '../../core/text/labels';
import { IconButton, VeloraButton } from '../../ui/buttons';
import { DialogButtons } from '../../ui/choices';
import { BottomBar } from '../../ui/frames';
import { Icon } from '../../ui/Icon';
import { appImages } from '../../ui/images';
import { LoaderData } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import type { CaptureMethod } from '../capture/settings';
import { PhotoTile, TitleRow, type TilePhoto } from '../parts';

/** "matched" is what stays behind a success page, "queued" what stays when the photo waits for a network. */
export type VerifyStep = 'compare' | 'verifying' | 'matched' | 'failed' | 'submitted' | 'queued';

interface Props {
  ekyc: TilePhoto;
  captured: TilePhoto;
  step: VerifyStep;
  /** Seconds until the result is asked for again. */
  countdown?: number;
  /** Names the button that captures again. */
  method?: CaptureMethod;
  canRecapture: boolean;
  canVerify: boolean;
  onRecapture: () => void;
  onVerify: () => void;
  onBack: () => void;
  /** The button of the failure card; captures again when not given. */
  onTryAgain?: () => void;
  /** Adds the icon that fetches the eKYC photo again. */
  onRefresh?: () => void;
  /** Adds "Proceed to THR" to a submitted request. */
  onProceed?: () => void;
}

/** How a comparison has ended. */
export const OUTCOMES = {
  matched: 'Face Verification Successful',
  failed: 'Face verification failed',
  submitted: 'Your request has been successfully submitted. Please check status after some time.',
  queued: 'The photo is saved on this phone. It will be verified when you are online again.',
};

const VERIFYING = 'Verifying photo with eKYC database. Please Wait.';
const WHY_IT_FAILED = [
  'The photo could not be verified for one of the following reasons:',
  '1. The individuals in the photo appear to be different.',
  '2. The photo was not taken correctly.',
  'Please ensure you follow the face capture guide for proper submission.',
];

/** The captured face beside the eKYC photo, and how far their comparison is. It only draws, in a `Screen` or `ModalPage`. */
export function VerifyPhoto(props: Props) {
  const { ekyc, captured, method = 'image', onRefresh } = props;
  const { t } = useI18n();
  const side = Math.min(180, (useWindowDimensions().width - 56) / 2);
  const recapture = method === 'image' ? 'RECAPTURE PHOTO' : 'RECAPTURE VIDEO';

  return (
    <View style={styles.page}>
      <TitleRow title="Verify Photo" onBack={props.onBack}>
        {onRefresh && <IconButton icon="refresh" label="Refresh" onPress={onRefresh} />}
      </TitleRow>
      <ScrollView>
        <ImageBackground source={appImages.BACKGROUND_VERIFY} style={styles.tiles}>
          <PhotoTile {...ekyc} caption="eKYC PHOTO" width={side} height={side} />
          <PhotoTile {...captured} caption="Captured PHOTO" width={side} height={side} />
        </ImageBackground>
        {ekyc.isLoading && <VeloraText style={styles.loading}>Loading eKYC photo...</VeloraText>}
        <View style={styles.progress}>
          {(!!captured.photo || captured.isLoading) && (
            <>
              <Row sign={<Done />} text="Photo captured." />
              <View style={styles.line} />
            </>
          )}
          <Progress {...props} />
        </View>
      </ScrollView>
      <BottomBar>
        <DialogButtons
          buttons={[
            { text: t(recapture), onPress: props.onRecapture, disabled: !props.canRecapture },
            { text: t('VERIFY PHOTO'), onPress: props.onVerify, disabled: !props.canVerify, isFilled: true },
          ]}
        />
      </BottomBar>
    </View>
  );
}

function Progress({ step, countdown, onRecapture, onTryAgain = onRecapture, onProceed }: Props) {
  const { t } = useI18n();
  switch (step) {
    case 'compare':
      return (
        <Row
          sign={<Image source={appImages.INFO_EKYC} style={styles.sign} />}
          text="Compare the captured photo with eKYC photo before verifying"
        >
          <VeloraText style={LOOK.note}>
            {"If the photo doesn't match or a different person's photo was captured by mistake, you can recapture it."}
          </VeloraText>
        </Row>
      );
    case 'verifying':
      return (
        <Row sign={<LoaderData />} text={VERIFYING}>
          {!!countdown && <CustomText style={LOOK.note}>{fillPlaces(t('Retrying in: {0} seconds'), String(countdown))}</CustomText>}
        </Row>
      );
    case 'matched':
      return <Row sign={<Done />} text={OUTCOMES.matched} />;
    case 'failed':
      return (
        <Row sign={<Icon name="close-circle" color={COLOR.ALERT_RED} />} text={VERIFYING}>
          <View role="alert" style={styles.failure}>
            <VeloraText style={styles.failed}>Failed</VeloraText>
            {WHY_IT_FAILED.map(line => (
              <VeloraText key={line} style={styles.reason}>
                {line}
              </VeloraText>
            ))}
            <VeloraButton text="Try Again" onPress={onTryAgain} customStyle={styles.button} />
          </View>
        </Row>
      );
    case 'submitted':
    case 'queued':
      return (
        <Row
          sign={<Icon name={step === 'queued' ? 'cloud-upload-outline' : 'clock-check-outline'} color={COLOR.LIGHT_BLUE} />}
          text={OUTCOMES[step]}
        >
          {step === 'submitted' && onProceed && <VeloraButton text="Proceed to THR" onPress={onProceed} customStyle={styles.button} />}
        </Row>
      );
  }
}

const Done = () => <Icon name="check-circle" color={COLOR.GREEN_2} />;

const Row = ({ sign, text, children }: { sign: ReactNode; text: string; children?: ReactNode }) => (
  <View style={styles.row}>
    <View style={styles.sign}>{sign}</View>
    <View style={styles.texts}>
      <VeloraText style={LOOK.label}>{text}</VeloraText>
      {children}
    </View>
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: COLOR.WHITE },
  tiles: { flexDirection: 'row', justifyContent: 'center', gap: 16, paddingVertical: 26 },
  loading: { ...LOOK.note, marginTop: 8, textAlign: 'center' },
  progress: { padding: 20 },
  row: { flexDirection: 'row', gap: 12 },
  sign: LOOK.disc(24),
  texts: { flex: 1, gap: 6 },
  line: { width: 2, height: 24, marginStart: 11, marginVertical: 4, backgroundColor: COLOR.LIGHT_GREY },
  failure: { gap: 6, padding: 14, borderRadius: 12, backgroundColor: COLOR.VERYLIGHTPINK },
  failed: { ...LOOK.heading, color: COLOR.UNVERIFIED },
  reason: { ...LOOK.note, color: COLOR.BLACK2 },
  button: { marginHorizontal: 0, marginTop: 6 },
});
