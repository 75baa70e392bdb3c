import { Image } from 'expo-image';
import { ScrollView, StyleSheet, View } from 'react-native';
import { shownDay } from '../../core/dates';
import { showError } from '../../core/toast';
import { useLoad } from '../../ui/hooks';
import { EmptyList } from '../../ui/lists';
import { LoaderData } from '../../ui/loaders';
import type { EcceActivity } from '../ecceSlice';
import { loadOfficersActivities } from '../requests';
import { OFFICERS_GUIDES, useGuides } from './guides';
import { ActivityHeading, DateChip, DomainBand, Duration, GuideRow, LEARNING_LOOK, LearningScreen } from './pieces';
import { OnlineVideo } from './videos';
import { videoIdOf } from './videoSource';

const ActivityNotFound = require('../../assets/images/activityNotFound.svg') as number;

const WEEKDAYS = ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday', 'Sunday'];

/** What the centres are to do today, for their officers to read. It is the same for every centre. */
export function EcceLearningListSS() {
  const { data: day, isLoading } = useLoad(loadOfficersActivities, { onFault: showError });
  const { openGuide, viewer } = useGuides(OFFICERS_GUIDES);

  return (
    <LearningScreen>
      <DateChip date={shownDay(day?.date)} weekday={WEEKDAYS[Number(day?.week_day) - 1] ?? ''} />
      <ScrollView contentContainerStyle={LEARNING_LOOK.page}>
        {isLoading && <LoaderData />}
        {day && !day.activities && (
          <EmptyList picture={<Image source={ActivityNotFound} style={styles.picture} />} text="Activity details not available" />
        )}
        {day?.activities?.map(activity => (
          <ActivityCard key={activity.id} activity={activity} onGuide={() => openGuide(activity.act_pdf_path)} />
        ))}
      </ScrollView>
      {viewer}
    </LearningScreen>
  );
}

function ActivityCard({ activity, onGuide }: { activity: EcceActivity; onGuide: () => Promise<void> }) {
  const videoId = videoIdOf(activity.act_video_path);
  return (
    <View style={LEARNING_LOOK.card}>
      <DomainBand activity={activity}>
        <Duration activity={activity} />
      </DomainBand>
      <ActivityHeading activity={activity} />
      {!!videoId && <OnlineVideo key={videoId} videoId={videoId} />}
      <GuideRow lines={['Detailed Activity Guide']} onView={onGuide} />
    </View>
  );
}

const styles = StyleSheet.create({ picture: { width: 160, height: 160, marginTop: 60 } });
