import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { useI18n } from '../../core/i18n';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { appStore, type RootState } from '../../core/store/appStore';
import { showError } from '../../core/toast';
import { VeloraButton } from '../../ui/buttons';
import { BottomButton } from '../../ui/frames';
import { useLoad } from '../../ui/hooks';
import { Icon } from '../../ui/Icon';
import { EmptyList, RowList } from '../../ui/lists';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, TOUCH_SIZE } from '../../ui/tokens';
import { isLearningComplete } from '../ecceRules';
import { setVideoActivitySync, type EcceActivity } from '../ecceSlice';
import { loadActivityList } from '../requests';
import { EccsLearningSuccess, EccsLeaveConfirmation, toTracker } from './endings';
import { ActivityHeading, DomainBand, Duration, LEARNING_LOOK, LearningScreen, Marker, TodayChip } from './pieces';

/** The day's activities. Ending the day's learning tells the server nothing: each activity was reported when it was done. */
export function EccsLearningList({ navigation }: ScreenProps<'EccsLearningList'>) {
  useBackButton();
  const { t } = useI18n();
  const { data: loaded, isBusy } = useLoad(loadActivityList, { onFault: showError });
  const { ecceActivityData, videoActivitySync } = useSelector((state: RootState) => state.ecce);
  const hasEnded = videoActivitySync === 1;
  // An activity that is completed meanwhile is marked there.
  const list = loaded?.activities ? ecceActivityData : {};
  const [popup, setPopup] = useState<'leave' | 'success'>();
  const completed = Number(list.total_activity_completed ?? 0);

  const hide = () => setPopup(undefined);
  const leave = () => {
    hide();
    toTracker();
  };
  const end = () => {
    appStore.dispatch(setVideoActivitySync(1));
    setPopup('success');
  };

  return (
    <LearningScreen onBack={() => (completed >= 2 ? navigation.goBack() : setPopup('leave'))}>
      <TodayChip />
      <CustomText style={styles.note}>
        <CustomText style={styles.red}>{t('Note:')}</CustomText> {t('Minimum of 2 videos must be completed')}
      </CustomText>
      <RowList
        rows={list.activities}
        isBusy={isBusy}
        empty={<EmptyList text="Activity details not available" />}
        row={activity => <ActivityCard activity={activity} onStart={() => navigation.navigate('EccsLearningView', { list: activity })} />}
      />
      {!hasEnded && isLearningComplete(list, completed) && (
        <View style={styles.end}>
          <VeloraText style={styles.endText}>{"You can now end today's learning or do more activities"}</VeloraText>
          <BottomButton holdsNothing text="End Today's Learning" onPress={end} />
        </View>
      )}
      {popup === 'success' && <EccsLearningSuccess onHide={hide} onClose={leave} />}
      {popup === 'leave' && <EccsLeaveConfirmation onHide={hide} onClose={leave} />}
    </LearningScreen>
  );
}

function ActivityCard({ activity, onStart }: { activity: EcceActivity; onStart: () => void }) {
  const { t } = useI18n();
  return (
    <View style={[LEARNING_LOOK.card, styles.card]}>
      <DomainBand activity={activity} />
      <ActivityHeading activity={activity} />
      <View style={LEARNING_LOOK.line}>
        <View style={styles.markers}>
          {!!activity.act_video_path && <Marker icon="play-circle-outline" text={t('Video')} />}
          {!!activity.act_pdf_path && <Marker icon="file-document-outline" text={t('PDF')} />}
          <Duration activity={activity} />
        </View>
        {Number(activity.act_is_completed) >= 1 ? (
          <View style={styles.done}>
            <Icon name="check" size={18} color={COLOR.GREEN_2} />
            <VeloraText style={[LOOK.label, { color: COLOR.GREEN_2 }]}>Complete</VeloraText>
          </View>
        ) : (
          <VeloraButton text="Start" icon="arrow-right" isInline onPress={onStart} />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  note: { ...LOOK.note, marginHorizontal: 16, marginVertical: 10 },
  red: { color: COLOR.ALERT_RED },
  card: { marginHorizontal: 16, marginTop: 2, marginBottom: 12 },
  markers: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: 10, rowGap: 4 },
  done: {
    ...LEARNING_LOOK.line,
    minHeight: TOUCH_SIZE,
    gap: 4,
    paddingHorizontal: 14,
    borderRadius: TOUCH_SIZE / 2,
    backgroundColor: COLOR.PALE_GREEN,
  },
  end: { ...LOOK.card, borderBottomLeftRadius: 0, borderBottomRightRadius: 0 },
  endText: { ...LOOK.label, marginTop: 16, marginHorizontal: 16, textAlign: 'center' },
});
