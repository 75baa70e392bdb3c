import { Image, ImageBackground } from 'expo-image';
import { useSyncExternalStore } from 'react';
import { AppState, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { STRINGS } from '../../core/constants/strings';
import { IconButton } from '../../ui/buttons';
import { BottomButton } from '../../ui/frames';
import { Icon } from '../../ui/Icon';
import { appImages } from '../../ui/images';
import { LOOK } from '../../ui/look';
import { createSoundPlayer } from '../../ui/media/soundPlayer';
import { useSound } from '../../ui/media/useSound';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, TOUCH_SIZE } from '../../ui/tokens';
import type { CaptureMethod } from '../capture/settings';
import { PhotoTile, TitleRow, type TilePhoto } from '../parts';
import { Steps, Tip, Tips } from './guideCards';
import { useCrashTag } from './useCrashTag';

const VOICE_OVER = require('../../assets/sounds/frs.mp3') as number;

/** The header's voice-over talks the worker through the capture, so it outlasts the guide. The back arrow ends it. */
const lastingVoice = createSoundPlayer();
AppState.addEventListener('change', state => state === 'background' && lastingVoice.stop());

export const OF_THE_VERIFIED_PERSON = 'Make sure you capture the photo of the person whose eKYC is already verified.';

interface Props {
  title?: string;
  /** A line under the title. */
  lead?: string;
  /** Short tips, or five numbered steps. */
  content?: 'tips' | 'steps';
  /** Whose face is to be taken, where no eKYC photo shows it. */
  person?: string | null;
  /** The face to look for. With a `name`, even an empty one, it stands on a card that names the person. */
  ekyc?: TilePhoto & { name?: string };
  method?: CaptureMethod;
  voiceOver?: 'card' | 'header';
  button?: { label?: string; state?: 'enabled' | 'disabled' | 'hidden' };
  onCapture: () => void;
  onBack: () => void;
}

/** How a good face photo is taken. It fills its `Screen` or `ModalPage`. */
export function FaceGuide(props: Props) {
  const { title = STRINGS.faceCapGuide17, lead, content = 'tips', person, ekyc, method = 'image', voiceOver, button } = props;
  useCrashTag('log sent face capture');
  const voice = useSound({ inBackground: 'stop' });
  const isSpeaking = voice.status === 'playing' || voice.status === 'ended';
  const toggle = {
    label: isSpeaking ? 'Pause' : 'Play',
    onPress: () => (isSpeaking ? voice.stop() : voice.play(VOICE_OVER)),
  };
  const silently = (act: () => void) => () => {
    voice.stop();
    act();
  };
  const goBack = silently(() => {
    lastingVoice.stop();
    props.onBack();
  });

  return (
    <ImageBackground source={appImages.BACKGROUND_FACE} style={styles.fill}>
      <TitleRow title={title} onBack={goBack}>
        {voiceOver === 'header' && <LastingVoiceButton />}
      </TitleRow>
      <ScrollView contentContainerStyle={styles.column} showsVerticalScrollIndicator={false}>
        {!!lead && <VeloraText style={styles.lead}>{lead}</VeloraText>}
        {!!person && (
          <View style={[styles.row, styles.card]}>
            <PersonToCapture name={person} />
          </View>
        )}
        {ekyc && <EkycPerson {...ekyc} />}
        {content === 'tips' ? <Tips method={method} /> : <Steps method={method} />}
        {voiceOver === 'card' && (
          <Tip picture={appImages.FACE_VOICE_OVER} lines={['Voiceover']}>
            <Pressable role="button" onPress={toggle.onPress} style={styles.toggle}>
              <Icon name={isSpeaking ? 'pause' : 'play'} size={20} color={COLOR.ROMAN_APPROX} />
              <VeloraText style={styles.accent}>{toggle.label}</VeloraText>
            </Pressable>
          </Tip>
        )}
        {method === 'video' && (
          <View style={styles.row}>
            <Image source={appImages.RECORD_VIDEO} style={styles.noteIcon} />
            <VeloraText style={[LOOK.note, styles.fill]}>{STRINGS.faceCapGuide16}</VeloraText>
          </View>
        )}
      </ScrollView>
      {button?.state !== 'hidden' && (
        <BottomButton
          holdsNothing
          text={button?.label ?? (method === 'video' ? 'RECORD VIDEO' : STRINGS.captureFace)}
          isDisable={button?.state === 'disabled'}
          onPress={silently(props.onCapture)}
        />
      )}
    </ImageBackground>
  );
}

function LastingVoiceButton() {
  const isSpeaking = useSyncExternalStore(lastingVoice.subscribe, lastingVoice.current).status === 'playing';
  return isSpeaking ? (
    <IconButton icon="pause-circle" label="Pause" onPress={lastingVoice.stop} />
  ) : (
    <IconButton icon="volume-high" label="Play" onPress={() => lastingVoice.play(VOICE_OVER)} />
  );
}

const EkycPerson = ({ name, ...photo }: NonNullable<Props['ekyc']>) => (
  <View style={name === undefined ? styles.alone : [styles.row, styles.card]}>
    <PhotoTile {...photo} caption="eKYC PHOTO" width={58} height={63} />
    {name !== undefined && <PersonToCapture name={name} />}
  </View>
);

const PersonToCapture = ({ name }: { name: string }) => (
  <View style={styles.fill}>
    <VeloraText style={LOOK.text}>Please capture photo of:</VeloraText>
    <CustomText style={styles.accent}>{name}</CustomText>
  </View>
);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  column: { gap: 12, paddingHorizontal: 16, paddingBottom: 12 },
  lead: { ...LOOK.text, textAlign: 'center' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  card: { ...LOOK.card, padding: 14 },
  alone: { alignItems: 'center' },
  accent: { ...LOOK.label, color: COLOR.ROMAN_APPROX },
  toggle: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: TOUCH_SIZE,
    paddingHorizontal: 14,
    borderRadius: TOUCH_SIZE / 2,
    backgroundColor: COLOR.VERYLIGHTPINK,
  },
  noteIcon: { width: 28, height: 28, marginStart: 14 },
});
