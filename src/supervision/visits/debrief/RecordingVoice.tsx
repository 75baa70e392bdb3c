import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DATE_FORMATS } from '../../../core/dates';
import { useI18n } from '../../../core/i18n';
import { appNavigation, useBackButton, type ScreenProps } from '../../../core/navigation';
import { fillPlaces } from '../../../core/text/labels';
import { IconButton } from '../../../ui/buttons';
import { EntryPress } from '../../../ui/fields';
import { BottomBar } from '../../../ui/frames';
import { useSubmit } from '../../../ui/hooks';
import { Icon } from '../../../ui/Icon';
import { LOOK } from '../../../ui/look';
import { useSound } from '../../../ui/media/useSound';
import { useIsInFront } from '../../../ui/screenShown';
import { CustomText, VeloraText } from '../../../ui/text';
import { COLOR } from '../../../ui/tokens';
import { useToday } from '../../../ui/useToday';
import {
  ActionButton,
  Card,
  Cards,
  fullName,
  Grow,
  Line,
  NoData,
  ORANGE,
  RED,
  stay,
  SupervisionDialog,
  SupervisionScreen,
  TYPE,
  WhoAndWhen,
} from '../../kit';
import type { Meeting } from '../../meetDetails';
import { offerToSendAgain, SEND_AGAIN, submitAudio } from './sendVoiceNote';
import { useVoiceNote } from './useVoiceNote';

const TITLE = 'Recording Session';

/** An optional voice note, after the debrief has been saved. Only Submit leaves the screen. */
export function RecordingVoice({ route: { params } }: ScreenProps<'RecordingVoice'>) {
  return params.meeting_id ? <Recorder meetingId={params.meeting_id} meeting={params} /> : <NoData title={TITLE} />;
}

function Recorder({ meetingId, meeting }: { meetingId: string | number; meeting: Partial<Meeting> }) {
  const { t } = useI18n();
  const today = useToday();
  const { uri, seconds, isRecording, start, stop } = useVoiceNote();
  const sound = useSound({ inBackground: 'stop' });
  // It follows the presses, not the end of the note.
  const [isPlaying, setPlaying] = useState(false);
  const [hasFailed, setFailed] = useState(false);

  const silence = () => {
    sound.stop();
    setPlaying(false);
  };
  const play = () => {
    if (uri) sound.play(uri);
    setPlaying(true);
  };
  const record = () => {
    silence();
    start();
  };
  const goOn = () => {
    setFailed(false);
    appNavigation.navigate('SuccessDebriefScreen', meeting);
  };
  const name = fullName(meeting);
  const isInFront = useIsInFront();
  const { submit, isSending } = useSubmit(
    async () => {
      setFailed(false);
      silence();
      const note = await stop();
      if (!note) return undefined;
      return submitAudio(note, meetingId).catch(error => {
        if (isInFront()) throw error;
        return offerToSendAgain(note, meetingId, name);
      });
    },
    { about: name, part: 'debrief', after: goOn, reopens: 'onReturn', onFault: () => setFailed(true) },
  );
  // A long note takes its time, and nobody has to wait for it.
  useBackButton(isSending ? () => appNavigation.navigate('SupportiveSupervissionHome') : stay);

  return (
    <SupervisionScreen title={TITLE} onBack={null}>
      <WhoAndWhen name={String(meeting.first_name ?? '')} day={today.format(DATE_FORMATS.DD_MM_YYYY)} />
      <Cards>
        <VeloraText style={styles.lead}>Please click below to record the actions you are planning from this session</VeloraText>
        <EntryPress role="button" onPress={isRecording ? stop : record} style={styles.control}>
          <View style={[styles.microphone, isRecording && styles.recording]}>
            <Icon name="microphone" size={56} color={COLOR.WHITE} />
          </View>
          <VeloraText style={TYPE.title}>{isRecording ? 'Stop Recording' : 'Start Recording'}</VeloraText>
        </EntryPress>
        <VeloraText style={styles.line}>Optional</VeloraText>
        <CustomText style={styles.line}>{isRecording ? fillPlaces(t('Recording Time: {0}s'), String(seconds)) : ' '}</CustomText>
        {uri && (
          <Card>
            <Line>
              <IconButton
                icon={isPlaying ? 'pause-circle' : 'play-circle'}
                label={isPlaying ? 'Pause' : 'Play'}
                color={ORANGE}
                disabled={isRecording}
                onPress={isPlaying ? silence : play}
              />
              <Grow>
                <CustomText style={TYPE.text}>{uri.split('/').at(-1)}</CustomText>
              </Grow>
            </Line>
          </Card>
        )}
      </Cards>
      <BottomBar>
        <ActionButton text="Submit" disabled={isSending} onPress={submit} />
      </BottomBar>
      {hasFailed && (
        <SupervisionDialog
          message={SEND_AGAIN}
          buttons={[
            { text: 'No', onPress: goOn },
            { text: 'Yes', onPress: submit, isFilled: true },
          ]}
        />
      )}
    </SupervisionScreen>
  );
}

const styles = StyleSheet.create({
  lead: { ...TYPE.label, marginVertical: 10, textAlign: 'center' },
  control: { alignSelf: 'center', alignItems: 'center', gap: 12 },
  microphone: { ...LOOK.disc(120), borderWidth: 10, borderColor: '#FDE1CC', backgroundColor: ORANGE },
  recording: { borderColor: '#F9CFD0', backgroundColor: RED },
  line: { ...TYPE.text, textAlign: 'center' },
});
