import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { useI18n } from '../../core/i18n';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import type { RootState } from '../../core/store/appStore';
import { tellFault } from '../../core/tellFault';
import { showError } from '../../core/toast';
import { IconButton } from '../../ui/buttons';
import { ProgressBar } from '../../ui/charts';
import { BottomButton } from '../../ui/frames';
import { useFailure, useLoad } from '../../ui/hooks';
import { Icon } from '../../ui/Icon';
import { LoaderData } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { useSound } from '../../ui/media';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { loadActivityList, reportVoiceOver } from '../requests';
import { LEARNING_LOOK, LearningScreen, TodayChip } from './pieces';
import { dropVoiceOver, fetchVoiceOver } from './voiceOver';

/** Of a burst of presses on play, or on pause, only the first counts. */
const BURST_MS = 2000;
const NOT_FOUND = 'No voiceover Found';

const clockOf = (seconds: number) => `${Math.floor(seconds / 60)}:${`${Math.floor(seconds % 60)}`.padStart(2, '0')}`;

/** The first step of the day's learning. It gates nothing: "Next" always leads on. */
export function EccsLearningVoiceOver({ navigation }: ScreenProps<'EccsLearningVoiceOver'>) {
  useBackButton();
  const { t } = useI18n();
  const path = useSelector((state: RootState) => state.ecce.ecceActivityData.audio?.voiceover_path);
  const { load, resume, pause, stop, status, isLoaded, position, duration } = useSound();
  const wasHeard = useRef(false);
  const takenAt = useRef({ Play: 0, Pause: 0 });

  const [attempt, setAttempt] = useState(0);
  // The tracker has asked for the day's activities, but may have got no answer.
  const day = useLoad(loadActivityList, { on: 'mount', enabled: !path });

  useEffect(() => {
    if (!path) return;
    load(() => fetchVoiceOver(path), {
      onEnd: () => (wasHeard.current = true),
      onFailure: wasStarted => {
        dropVoiceOver().catch(tellFault);
        if (wasStarted) showError(NOT_FOUND);
      },
    });
  }, [load, path, attempt]);

  const hasFailed = !isLoaded && status === 'failed';
  useFailure({ fault: hasFailed ? NOT_FOUND : undefined, reload: () => setAttempt(attempt + 1) });
  const isWaiting = path ? !hasFailed : day.isBusy;

  const control = status === 'playing' ? 'Pause' : 'Play';
  const press = () => {
    if (Date.now() - takenAt.current[control] < BURST_MS) return;
    takenAt.current[control] = Date.now();
    if (control === 'Play') resume();
    else pause();
  };
  const next = () => {
    stop();
    if (wasHeard.current) reportVoiceOver().catch(tellFault);
    navigation.navigate('EccsLearningList');
  };

  return (
    <LearningScreen>
      <TodayChip />
      <ScrollView contentContainerStyle={LEARNING_LOOK.page}>
        <VeloraText role="heading" style={LOOK.heading}>
          Voice over of the day
        </VeloraText>
        <View style={[LEARNING_LOOK.card, styles.player]}>
          {isLoaded ? (
            <IconButton
              icon={control === 'Play' ? 'play' : 'pause'}
              label={control}
              size={44}
              color={COLOR.WHITE}
              onPress={press}
              style={[styles.control, styles.ready]}
            />
          ) : (
            <View style={styles.control}>{isWaiting ? <LoaderData /> : <Icon name="volume-off" size={44} color={COLOR.STEEL_GREY} />}</View>
          )}
          <ProgressBar progress={position / (duration || 1)} label={t('Voice over of the day')} style={styles.bar} />
          <CustomText style={styles.time}>{`${clockOf(position)}/ ${clockOf(duration)}`}</CustomText>
        </View>
      </ScrollView>
      <BottomButton holdsNothing text="Next" onPress={next} />
    </LearningScreen>
  );
}

const styles = StyleSheet.create({
  player: { alignItems: 'center', gap: 20, padding: 24 },
  control: LOOK.disc(80),
  ready: { backgroundColor: COLOR.PRIMARY },
  bar: { alignSelf: 'stretch' },
  time: { ...LOOK.label, writingDirection: 'ltr' },
});
