import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useBackButton, useHiddenTabBar, useNavigation, type ScreenProps } from '../../core/navigation';
import { EntryPress } from '../../ui/fields';
import { BottomButton } from '../../ui/frames';
import { useSubmit, useTimedMessage } from '../../ui/hooks';
import { Icon, type IconName } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { Redirect } from '../../ui/Redirect';
import { VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import type { EcceActivity } from '../ecceSlice';
import { reportActivity } from '../requests';
import { useGuides, WORKERS_GUIDES } from './guides';
import { ActivityHeading, DomainBand, Duration, GuideRow, LEARNING_LOOK, LearningScreen } from './pieces';
import { FileVideo, OnlineVideo } from './videos';
import { isOnlineVideo, videoIdOf } from './videoSource';

const ICON_OF_DOMAIN = new Map<string, IconName>([
  ['Language', 'forum-outline'],
  ['Socioemotional', 'account-heart-outline'],
  ['Gross Motor', 'run'],
  ['Cultural/Aesthetic', 'palette-outline'],
  ['Cognitive', 'head-lightbulb-outline'],
]);

export const EccsLearningView = ({ navigation, route: { params } }: ScreenProps<'EccsLearningView'>) =>
  params.list ? <Activity key={params.list.id} activity={params.list} /> : <Redirect to={() => navigation.replace('EccsLearningList')} />;

const COMPLETE = 'Activity Complete';

/** One activity. With a video it can be ticked off only when that was watched to its end. */
function Activity({ activity }: { activity: EcceActivity }) {
  useBackButton();
  useHiddenTabBar();
  const { t } = useI18n();
  const navigation = useNavigation();
  const tell = useTimedMessage();
  const { openGuide, viewer } = useGuides(WORKERS_GUIDES);
  const { act_video_path: video, act_pdf_path: guide } = activity;
  const isOnline = isOnlineVideo(video);
  const [wasWatched, setWatched] = useState(false);
  const [isTicked, setTicked] = useState(false);
  const mayTick = !video || wasWatched || isTicked;

  const { submit, isSent } = useSubmit(() => reportActivity(activity.act_key, isOnline), {
    about: t(activity.act_name),
    success: COMPLETE,
    after: () => tell(COMPLETE, { ms: 3000, after: navigation.goBack }),
  });
  const mayGoOn = isTicked && !isSent;

  return (
    <LearningScreen title="Let's Explore">
      <ScrollView contentContainerStyle={LEARNING_LOOK.page}>
        <View style={LEARNING_LOOK.line}>
          <VeloraText style={[LOOK.note, LEARNING_LOOK.grow]}>Developmental Domain | Daily Morvanta Block</VeloraText>
          <View style={styles.domain}>
            <Icon name={ICON_OF_DOMAIN.get(activity.act_dev_domain) ?? 'hand-heart-outline'} color={COLOR.ROMAN_APPROX} />
          </View>
        </View>
        <DomainBand activity={activity} />
        <ActivityHeading activity={activity} />
        <Duration activity={activity} />
        {isOnline && <OnlineVideo videoId={videoIdOf(video)} onEnd={() => setTicked(true)} />}
        {!!video && !isOnline && <FileVideo path={video} onEnd={() => setWatched(true)} />}
        {!!guide && (
          <View style={LEARNING_LOOK.card}>
            <GuideRow lines={['Detailed', 'Activity Guide']} onView={() => openGuide(guide)} />
          </View>
        )}
        <EntryPress
          role="checkbox"
          aria-checked={isTicked}
          disabled={!mayTick}
          onPress={() => setTicked(true)}
          style={[LEARNING_LOOK.card, LEARNING_LOOK.line, !mayTick && !isOnline && styles.faint]}
        >
          <Icon name={isTicked ? 'checkbox-marked' : 'checkbox-blank-outline'} size={28} color={COLOR.PRIMARY} />
          <VeloraText style={[LOOK.label, LEARNING_LOOK.grow]}>Activity Completed</VeloraText>
        </EntryPress>
      </ScrollView>
      <BottomButton text="Next" isDisable={!mayGoOn} onPress={() => submit()} />
      {viewer}
    </LearningScreen>
  );
}

const styles = StyleSheet.create({
  domain: { ...LOOK.disc(40), backgroundColor: COLOR.WHITE },
  faint: { opacity: 0.5 },
});
