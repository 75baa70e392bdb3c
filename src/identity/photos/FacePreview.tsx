import { Image, ImageBackground } from 'expo-image';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { PhotoLoadingAnimation } from '../../ui/animations';
import { DialogButtons } from '../../ui/choices';
import { BottomBar } from '../../ui/frames';
import { appImages } from '../../ui/images';
import { LoaderData } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { ModalPage } from '../ModalPage';
import { TitleRow } from '../parts';

interface Props {
  title?: string;
  lines?: readonly string[];
  /** A JPEG as Base64. Without one the frame waits, and nothing can be saved. */
  photo?: string | null;
  captureText?: string;
  saveText?: string;
  /** The photo is being saved. */
  isBusy?: boolean;
  onCapture: () => void;
  onSave: () => void;
  onBack: () => void;
}

/** A captured face, to be kept or taken again. It fills its `Screen`. */
export function FacePreview({
  title = 'Face Capture',
  lines = ['Face captured. Please save.'],
  photo,
  captureText = 'CAPTURE AGAIN',
  saveText = 'SAVE',
  isBusy = false,
  onCapture,
  onSave,
  onBack,
}: Props) {
  const { t } = useI18n();
  return (
    <>
      <TitleRow title={title} onBack={onBack} />
      <ScrollView contentContainerStyle={styles.column}>
        <View style={styles.lines}>
          {lines.map(line => (
            <VeloraText key={line} style={styles.line}>
              {line}
            </VeloraText>
          ))}
        </View>
        <ImageBackground source={appImages.CAPTURE_BACKGROUND} style={styles.ground}>
          <View style={styles.frame}>
            {photo ? (
              // A face is not to be left behind in the picture cache.
              <Image
                source={{ uri: `data:image/jpeg;base64,${photo}` }}
                accessibilityLabel={t('Photo')}
                cachePolicy="none"
                style={StyleSheet.absoluteFill}
              />
            ) : (
              <PhotoLoadingAnimation size={80} />
            )}
          </View>
        </ImageBackground>
        {isBusy && <LoaderData />}
      </ScrollView>
      <BottomBar>
        <DialogButtons
          buttons={[
            { text: t(captureText), onPress: onCapture, disabled: isBusy },
            { text: t(saveText), onPress: onSave, isFilled: true, disabled: isBusy || !photo },
          ]}
        />
      </BottomBar>
    </>
  );
}

/**
 * The same as a sheet as tall as the window, for as long as it is drawn. Its arrow (`onBack`) gives the photo up; the
 * phone's back button only puts the sheet away.
 */
export const FrsSave = ({ onDismiss, ...preview }: Props & { onDismiss: () => void }) => (
  <ModalPage onBack={onDismiss}>
    <FacePreview {...preview} />
  </ModalPage>
);

const styles = StyleSheet.create({
  column: { gap: 24, paddingVertical: 16 },
  lines: { paddingHorizontal: 24 },
  line: { ...LOOK.text, textAlign: 'center' },
  ground: { height: 320, alignItems: 'center', justifyContent: 'center' },
  frame: { ...LOOK.disc(200), overflow: 'hidden', backgroundColor: COLOR.WHITE },
});
