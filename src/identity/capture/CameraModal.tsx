import { useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { IconButton } from '../../ui/buttons';
import { Icon } from '../../ui/Icon';
import { Spinner } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../../ui/tokens';
import { ModalPage } from '../ModalPage';
import type { OpenCamera } from './captureFace';
import { CHECKS, checksPassed, faceCapturePrompts, type Prompt } from './guidance';
import type CameraPage from './page/CameraPage';

/** The page with the face reader is a bundle of its own in the browser, fetched at the first capture. */
const loadPage = () => import('./page/CameraPage');

const WEB_VIEW = {
  // Only this web view can grant the camera.
  useExpoDOMWebView: false,
  mediaPlaybackRequiresUserAction: false,
  scrollEnabled: false,
};

/** The camera in a circle, with one prompt at a time. */
export function CameraModal({ job, end }: OpenCamera) {
  const { width, height } = useWindowDimensions();
  const [page, setPage] = useState<{ default: typeof CameraPage }>();
  const [prompt, setPrompt] = useState<Prompt>('processing');
  useEffect(() => {
    loadPage().then(setPage, () => end({ type: 'failed' }));
  }, [end]);

  const leave = () => end({ type: 'left' });
  const side = Math.min(width - 40, height * 0.48);
  const passed = checksPassed(prompt);
  const ring = prompt === 'processing' ? COLOR.STEEL : passed >= 3 ? COLOR.JUNGLE_GREEN : COLOR.SUNGLOW;

  return (
    <ModalPage onBack={leave} ground={COLOR.CLOUD_BURST}>
      <IconButton icon="close" label="Close" color={COLOR.WHITE} onPress={leave} style={styles.close} />
      <View style={styles.middle}>
        <View style={[LOOK.disc(side), styles.circle]}>
          <View style={StyleSheet.absoluteFill}>{page && <page.default job={job} onPrompt={setPrompt} onEnd={end} dom={WEB_VIEW} />}</View>
          <View style={[LOOK.disc(side), styles.ring, { borderColor: ring }]}>
            {prompt === 'processing' && <Spinner color={COLOR.WHITE} />}
          </View>
        </View>
        <VeloraText role="status" aria-live="polite" style={styles.prompt}>
          {faceCapturePrompts[prompt]}
        </VeloraText>
        {job.type !== 'video' && (
          <View style={styles.checks}>
            {CHECKS.map((check, at) => (
              <View key={check} style={styles.check}>
                <Icon
                  name={at < passed ? 'check-circle' : 'circle-outline'}
                  size={18}
                  color={at < passed ? COLOR.JUNGLE_GREEN : COLOR.REGENT_GRAY}
                />
                <VeloraText style={styles.checkText}>{faceCapturePrompts[check]}</VeloraText>
              </View>
            ))}
          </View>
        )}
      </View>
    </ModalPage>
  );
}

const styles = StyleSheet.create({
  close: { margin: 8 },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, paddingHorizontal: 20, paddingBottom: 24 },
  circle: { overflow: 'hidden', backgroundColor: COLOR.CHARCOAL_BLACK },
  ring: { position: 'absolute', borderWidth: 6 },
  // Room for two lines, so that the circle stays in its place whatever is said.
  prompt: {
    minHeight: 64,
    marginTop: 8,
    fontFamily: FONT_FAMILY.POPPINSSEMIBOLD,
    fontSize: FONT_SIZE.f20,
    color: COLOR.WHITE,
    textAlign: 'center',
  },
  checks: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', columnGap: 18, rowGap: 10 },
  check: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  checkText: { ...LOOK.note, color: COLOR.WHITE },
});
