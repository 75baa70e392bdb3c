import dayjs from 'dayjs';
import { Pressable, StyleSheet, View } from 'react-native';
import { appNavigation, type Destination, type ScreenProps } from '../../core/navigation';
import { useSession } from '../../core/sessionIds';
import { useI18n } from '../../core/i18n';
import { fillPlaces } from '../../core/text/labels';
import { getNonAadharPendingCount } from '../../core/text/numbers';
import { useDailyStatus } from '../../storage/cache/lists';
import { IconButton } from '../../ui/buttons';
import { useFailure, useInterval, useLoad, useOnReconnect } from '../../ui/hooks';
import { Icon, type IconName } from '../../ui/Icon';
import { UNKNOWN } from '../../ui/LoadFailed';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, FONT_SIZE } from '../../ui/tokens';
import { useRole } from '../charge';
import { JOB_AIDS, WATCH_AND_LEARN } from '../jobAids/pages';
import {
  Card,
  DateBox,
  DoneOfAll,
  Grow,
  initialsOfOfficer,
  Line,
  NAVY,
  ORANGE,
  PendingRegistrations,
  ProgressBarModal,
  SheetScreen,
  shortName,
  TYPE,
  withCode,
  type Figure,
} from '../kit';
import { startMeeting, type Meeting } from '../meetDetails';
import { centreCounts } from '../registrations/underReview';
import { isSectorRole, labelsOf } from '../roles';
import { MeetingRow } from './MeetingRow';
import { getDailyStatusRecords, loadPendingRegistrations } from './requests';
import { tellRefusal, useCharges, useSchedule } from './useSchedule';

const RENEWED_EVERY_MS = 300_000;

/** Where an officer's day begins. */
export function SupportiveSupervissionHome({ navigation }: ScreenProps<'SupportiveSupervissionHome'>) {
  const role = useRole();
  const isSector = isSectorRole(role);
  useCharges();
  const { data: schedule, fault, isBusy, reload } = useSchedule();
  const counts = useLoad(loadPendingRegistrations, { enabled: isSector, key: role, onReconnect: true, onFault: tellRefusal });
  const centres = centreCounts.useValue();
  const pending = centres ? getNonAadharPendingCount(centres) : UNKNOWN;
  useInterval(() => Promise.all([reload(), counts.reload()]), RENEWED_EVERY_MS);

  const actionCard = (action: string, onPress: (meeting: Meeting) => void) =>
    function ActionCard(meeting: Meeting) {
      return (
        <Pressable role="button" onPress={() => onPress(meeting)} style={styles.meeting}>
          <Who meeting={meeting} code={isSector ? meeting.awc_code : meeting.zone_code} />
          <VeloraText style={styles.action}>{action}</VeloraText>
        </Pressable>
      );
    };

  return (
    <SheetScreen header={<Greeting />}>
      <DailyStatusCard role={role} />
      {isSector && <PendingRegistrations count={pending} onOpen={() => navigation.navigate('NonAadharAWCList')} />}
      <MeetingRow
        title="Debrief"
        meetings={schedule && (schedule.getDebriefingPendingData ?? [])}
        narrower={{ alone: 30, among: 90 }}
        card={actionCard('Debrief', meeting => navigation.navigate('ssDebriefScreen', meeting))}
      />
      <MeetingRow
        title="Today's Meetings"
        meetings={schedule && (schedule.getTodaysScheduledVisitData ?? [])}
        empty="No Scheduled Meetings For Today"
        narrower={{ alone: 30, among: 70 }}
        card={actionCard('Start', startMeeting)}
      />
      <Tiles listLabel={labelsOf(role).list} />
      <MeetingRow
        title="Meetings This Month"
        meetings={schedule && (schedule.getCompletedMeetingThisMonth ?? [])}
        empty="No Scheduled Meeting For This Months"
        narrower={{ alone: 90, among: 90 }}
        card={meeting => (
          <View style={styles.meeting}>
            <DateBox day={dayjs(meeting.meeting_date).format('DD')} below={dayjs(meeting.meeting_date).format('ddd')} />
            <Who meeting={meeting} code={meeting.awc_code} />
          </View>
        )}
      />
      {/* After a failure the foot says that it is tried again. */}
      <ProgressBarModal visible={isBusy && fault === undefined} />
    </SheetScreen>
  );
}

function Greeting() {
  const officer = useSession();
  return (
    <View style={styles.greeting}>
      <View style={styles.initials}>
        <CustomText style={TYPE.figure}>{initialsOfOfficer(officer)}</CustomText>
      </View>
      <Grow>
        <VeloraText style={styles.hello}>Hello</VeloraText>
        <CustomText style={styles.name}>{shortName(`${officer?.given_name ?? ''} ${officer?.family_name ?? ''}`)}</CustomText>
      </Grow>
      <IconButton icon="menu" label="Menu" color={COLOR.WHITE} onPress={() => appNavigation.navigate('SSSubMenu')} />
    </View>
  );
}

function DailyStatusCard({ role }: { role: string }) {
  const { t } = useI18n();
  const { list, isLoading, fault } = useDailyStatus();
  const { dailyStatus = {}, updatedAt } = list?.[0] ?? {};
  const missing = updatedAt ? undefined : fault;
  useFailure({ fault: missing, isBusy: isLoading, reload: () => getDailyStatusRecords(true) });
  useOnReconnect(() => void (missing && getDailyStatusRecords(false)));
  const labels = labelsOf(role);
  const [done, assigned] = isSectorRole(role)
    ? [dailyStatus.openedAwc, dailyStatus.assignedAwc]
    : [dailyStatus.compeletedMeetingCount, dailyStatus.assignedWorkerCount];

  return (
    <Card title="Daily Status">
      <DoneOfAll all={{ label: labels.assigned, value: assigned }} done={{ label: labels.done, value: done }} />
      <View style={styles.updated}>
        <CustomText style={TYPE.note}>
          {fillPlaces(t('Updated at {0}'), updatedAt ? dayjs(updatedAt).format('DD/MM/YYYY, h:mm A') : '')}
        </CustomText>
        <IconButton icon="refresh" label="Refresh" color={NAVY} onPress={() => getDailyStatusRecords(true)} />
      </View>
    </Card>
  );
}

const Who = ({ meeting, code }: { meeting: Meeting; code: Figure }) => (
  <Grow>
    <CustomText style={TYPE.label}>{meeting.first_name}</CustomText>
    <CustomText style={TYPE.note}>{withCode(meeting.zone_name, code)}</CustomText>
  </Grow>
);

function Tiles({ listLabel }: { listLabel: string }) {
  const tile = (label: string, icon: IconName, to: Destination) => (
    <Pressable role="button" onPress={() => appNavigation.open(to)} style={styles.tile}>
      <Icon name={icon} size={32} color={NAVY} />
      <VeloraText style={styles.caption}>{label}</VeloraText>
    </Pressable>
  );
  return (
    <View style={styles.tiles}>
      <Line>
        {tile(listLabel, 'home-group', { route: 'AWCList' })}
        {tile('Monthly Planner', 'calendar-month', { route: 'MeetingPlanner' })}
        {tile('My Performance', 'chart-line', { route: 'MyPreformance' })}
      </Line>
      <Line>
        {tile('Job Aids', 'file-document-multiple', { route: 'JobAidsScreen', params: JOB_AIDS })}
        {tile('ECCE Learning Activities', 'puzzle', { route: 'EcceLearningListSS' })}
        {tile('Watch & Learn', 'play-circle', { route: 'JobAidsScreen', params: WATCH_AND_LEARN })}
      </Line>
    </View>
  );
}

const styles = StyleSheet.create({
  greeting: { flexDirection: 'row', alignItems: 'center', gap: 14, paddingTop: 24, paddingStart: 18, paddingEnd: 8 },
  initials: { ...LOOK.disc(60), borderWidth: 3, borderColor: ORANGE, backgroundColor: COLOR.WHITE },
  hello: { ...TYPE.text, color: COLOR.WHITE },
  name: { ...TYPE.title, fontSize: FONT_SIZE.f18, color: COLOR.WHITE, textTransform: 'capitalize' },
  updated: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', margin: -12, marginTop: -18 },
  meeting: { ...LOOK.card, flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12, padding: 14 },
  action: { ...TYPE.title, color: ORANGE },
  tiles: { gap: 12, marginVertical: 4 },
  tile: {
    ...LOOK.card,
    flex: 1,
    alignSelf: 'stretch',
    minHeight: 108,
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 4,
    paddingVertical: 16,
  },
  caption: { ...TYPE.label, fontSize: 11, textAlign: 'center' },
});
