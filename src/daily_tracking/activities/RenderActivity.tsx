import { useEffect, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { useI18n } from '../../core/i18n';
import { useNavigation } from '../../core/navigation';
import type { RootState } from '../../core/store/appStore';
import { whileStoring } from '../../core/storing';
import { showTimedMessage } from '../../core/timedMessage';
import type { Activity } from '../../storage/day/dayRecords';
import { VeloraCheckBox } from '../../ui/choices';
import { useSubmit } from '../../ui/hooks';
import { Spinner } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { FullScreenList } from '../FullScreenList';
import { PHONE_IS_FULL } from '../section';
import { isPerformed, loadActivities, submitActivities } from './dayActivities';

const MESSAGE_MS = 2000;

/** The day's activities, each with a box. They are submitted once: with one of them performed the day is closed. */
export function RenderActivity({ day, onClose }: { day: string; onClose: () => void }) {
  const { t } = useI18n();
  const navigation = useNavigation();
  const [activities, setActivities] = useState<Activity[] | null>(null);
  const [ticked, setTicked] = useState(new Set<number>());

  // Another phone may have recorded the day meanwhile. The ticks made here are kept apart.
  const summary = useSelector((state: RootState) => state.onappload.activityData);
  useEffect(() => {
    let isLatest = true;
    void loadActivities(day)
      .catch(() => [])
      .then(held => isLatest && setActivities(held));
    return () => void (isLatest = false);
  }, [day, summary]);

  const isLocked = activities?.some(isPerformed) ?? true;
  const tick = (id: number, isOn: boolean) =>
    setTicked(before => new Set(isOn ? [...before, id] : [...before].filter(other => other !== id)));

  const close = () => {
    onClose();
    void showTimedMessage('AWC Daily Tracking Updation in progress.', { ms: MESSAGE_MS }).then(
      () => navigation.isFocused() && navigation.navigate('Home'),
    );
  };
  const { submit, isSent } = useSubmit(
    async () => {
      if (!(await whileStoring(submitActivities(day, activities!, ticked)).catch(() => false))) throw new Error(PHONE_IS_FULL);
    },
    { about: t('Activity'), after: close },
  );

  return (
    <FullScreenList
      title="Activity"
      canSubmit={!isLocked && !isSent && ticked.size > 0}
      onSubmit={() => void submit()}
      onClose={onClose}
      onBackButton={onClose}
    >
      {activities ? (
        <FlatList
          data={activities}
          extraData={ticked}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item }) => (
            <View style={styles.row}>
              <VeloraText style={styles.name}>{item.name}</VeloraText>
              <VeloraCheckBox
                accessibilityLabel={t(item.name)}
                checked={isPerformed(item) || ticked.has(item.id)}
                disabled={isLocked}
                onPress={isOn => !isLocked && tick(item.id, isOn)}
              />
            </View>
          )}
        />
      ) : (
        <Spinner size="small" style={{ flex: 1 }} />
      )}
    </FullScreenList>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 60,
    ...LOOK.row,
    paddingHorizontal: 20,
  },
  name: { flex: 1, ...LOOK.label },
});
