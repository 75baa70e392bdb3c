import dayjs from 'dayjs';
import { FlatList, StyleSheet, View } from 'react-native';
import { appNavigation } from '../../../core/navigation';
import { showError } from '../../../core/toast';
import { BottomBar } from '../../../ui/frames';
import { useLoad } from '../../../ui/hooks';
import { CustomText } from '../../../ui/text';
import { ActionButton, Card, DateBox, Grow, Line, NameAndMobile, Onward, Spinner, SupervisionScreen, TYPE, withCode } from '../../kit';
import type { Meeting } from '../../meetDetails';
import { dayOfVisit, loadScheduledVisits } from './schedule';
import { VisitCalendar } from './VisitCalendar';

/** The visits that are scheduled, as dots in a month and as a list. */
export function MeetingPlanner() {
  const { data, isLoading, isCurrent } = useLoad(loadScheduledVisits, {
    needsCurrent: visits => visits.some(canMove),
    onFault: showError,
  });
  return (
    <SupervisionScreen title="Monthly Planner">
      <FlatList
        data={data}
        keyExtractor={(_, place) => String(place)}
        renderItem={({ item }) => <ScheduledVisit visit={item} isCurrent={isCurrent} />}
        ListHeaderComponent={<VisitCalendar />}
        ListEmptyComponent={isLoading ? <Spinner /> : null}
        maxToRenderPerBatch={5}
        windowSize={5}
        contentContainerStyle={styles.cards}
      />
      <BottomBar holdsNothing>
        <ActionButton text="Schedule New Visit" icon="calendar-plus" onPress={() => appNavigation.navigate('ScheduleVisit')} />
      </BottomBar>
    </SupervisionScreen>
  );
}

const canMove = ({ is_meeting_done }: Meeting) => !is_meeting_done;

/** An older list may have a visit where it was before it was moved. */
function ScheduledVisit({ visit, isCurrent }: { visit: Meeting; isCurrent: boolean }) {
  const day = dayjs(dayOfVisit(visit));
  return (
    <Card>
      <Line>
        <DateBox above={day.format('ddd')} day={day.format('DD')} />
        <Grow>
          <CustomText style={TYPE.title}>{withCode(visit.zone_name, visit.awc_code)}</CustomText>
          <NameAndMobile name={String(visit.first_name ?? '')} mobile={visit.mobile_number} />
          {canMove(visit) && isCurrent && (
            <View style={styles.onward}>
              <Onward text="Reschedule" onPress={() => appNavigation.navigate('reschedule', visit)} />
            </View>
          )}
        </Grow>
      </Line>
    </Card>
  );
}

const styles = StyleSheet.create({
  cards: { gap: 12, padding: 15 },
  // Beside the number there is no room on a narrow phone.
  onward: { alignItems: 'flex-end' },
});
