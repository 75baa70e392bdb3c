import dayjs from 'dayjs';
import { Fragment, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useI18n } from '../../core/i18n';
import { Api } from '../../core/request';
import { showError } from '../../core/toast';
import { IconButton } from '../../ui/buttons';
import { useLoad } from '../../ui/hooks';
import { EmptyList } from '../../ui/lists';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { userId } from '../charge';
import { Cards, Divider, fullName, getMonth, Line, Onward, ORANGE, ProgressBarModal, SupervisionScreen, TYPE, withCode } from '../kit';
import { startMeeting, type Meeting } from '../meetDetails';
import { askSupervision } from '../requests';
import { useChosenCentre } from './entry';
import { Bullets, LastVisit, MeetingCard, SectionTitle } from './meetingPieces';
import { useRecordings, type Recording } from './useRecordings';

/** A meeting that there isn't comes as an empty record. */
type MeetingRecords = Partial<Record<'getTodaysScheduledVisitData' | 'getLastCompletedVisitData', Meeting | null>>;

interface Observation {
  id: number;
  points_of_observation: string;
  summaryList?: { name: string }[];
  identifiedIssueCount: number;
  identifiedIssueList?: { name: string }[];
}

interface Visit {
  issuesAndActionData?: Observation[];
  recordingDocData?: Recording[];
}

const namesOf = (lines: { name: string }[] = []) => lines.map(({ name }) => name);

/** Today's and the last meeting with the chosen centre, and what came of the last visit. */
export function MeetingScreen() {
  const { t } = useI18n();
  const { zone_name, zone_code: worker_id } = useChosenCentre();
  const ask = <Data,>(url: string) => askSupervision<Data>(url, { worker_id, user_id: userId() });
  const meetings = useLoad(() => ask<MeetingRecords>(Api.TODAYS_SECHEDULE_AND_LAST_COMPLETED_VISIT), {
    key: worker_id,
    onFault: showError,
  });
  const visit = useLoad(() => ask<Visit>(Api.GET_LAST_VISIT_ISSUE_ACTION_RECORDING), { key: worker_id });
  const [showsRecordings, setShowsRecordings] = useState(false);
  const { isPlaying, togglePlayback } = useRecordings();

  const observation = (point: Observation) => (
    <Fragment key={point.id}>
      <VeloraText style={TYPE.label}>{point.points_of_observation}</VeloraText>
      <Bullets lines={namesOf(point.summaryList)} />
      <Divider />
      <CustomText style={styles.issues}>{`${point.identifiedIssueCount} ${t('Issues Identified:')}`}</CustomText>
      <Bullets lines={namesOf(point.identifiedIssueList)} />
    </Fragment>
  );
  const recording = (row: Recording) => (
    <Line key={row.id}>
      <IconButton
        icon={isPlaying(row) ? 'pause-circle' : 'play-circle'}
        label={isPlaying(row) ? 'Pause' : 'Play'}
        color={ORANGE}
        onPress={() => togglePlayback(row)}
      />
      <VeloraText style={styles.fileName}>{row.file_name}</VeloraText>
      <CustomText style={styles.cross}>{`• ${t('cross')}`}</CustomText>
    </Line>
  );

  return (
    <SupervisionScreen title={withCode(zone_name, worker_id)} asWritten inTabs>
      <Cards>
        <SectionTitle>Planned Meeting</SectionTitle>
        <MeetingOrNone meeting={meetings.data?.getTodaysScheduledVisitData} none={meetings.data && 'No Planned Meeting Available'} starts />
        <SectionTitle>Last Meeting</SectionTitle>
        <MeetingOrNone meeting={meetings.data?.getLastCompletedVisitData} none={meetings.data && 'No Last Meeting Available'} />
        <LastVisit showsRecordings={showsRecordings} onToggle={() => setShowsRecordings(!showsRecordings)}>
          {showsRecordings ? visit.data?.recordingDocData?.map(recording) : visit.data?.issuesAndActionData?.map(observation)}
        </LastVisit>
      </Cards>
      <ProgressBarModal visible={meetings.isBusy} />
    </SupervisionScreen>
  );
}

function MeetingOrNone({ meeting, none, starts }: { meeting?: Meeting | null; none?: string; starts?: boolean }) {
  if (!meeting || Object.keys(meeting).length === 0) return none && <EmptyList text={none} />;
  const date = meeting.meeting_date;
  return (
    <MeetingCard day={dayjs(date).format('D')} month={getMonth(date)} name={fullName(meeting)} mobile={meeting.mobile_number}>
      {starts && <Onward text="Start" onPress={() => startMeeting(meeting)} />}
    </MeetingCard>
  );
}

const styles = StyleSheet.create({
  issues: { ...TYPE.label, color: ORANGE },
  fileName: { ...TYPE.text, flex: 1 },
  cross: { ...TYPE.text, color: COLOR.LIGHT_BLUE },
});
