import { useEffect, useEffectEvent, useState, type ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useNavigation, type ScreenProps } from '../../../core/navigation';
import { showError } from '../../../core/toast';
import { EmptyListAnimation } from '../../../ui/animations';
import { BottomBar } from '../../../ui/frames';
import { useLoad, useSubmit, useWhenShown } from '../../../ui/hooks';
import { EmptyList, RowList } from '../../../ui/lists';
import { VeloraText } from '../../../ui/text';
import { COLOR, TOUCH_SIZE } from '../../../ui/tokens';
import { Bullets } from '../../centres/meetingPieces';
import {
  ActionButton,
  BRIGHT_GREEN,
  Card,
  fullName,
  NAVY,
  NoData,
  ORANGE,
  ROW,
  Spinner,
  SupervisionScreen,
  TYPE,
  WhoAndWhen,
} from '../../kit';
import type { Meeting } from '../../meetDetails';
import { areProblemsComplete, debriefed, getDebriefData, hasPair, meetingDay, saveDebrief, withPair, type Observation } from './debrief';
import { PairDialog } from './PairDialog';

const TITLE = 'Debrief Session';
const TABS = ['Positives', 'Improvement'] as const;

/** What a meeting has shown, and what is to be done about each point of improvement. */
export function SSDebriefScreen({ route: { params } }: ScreenProps<'ssDebriefScreen'>) {
  return params.meeting_id ? <Session meetingId={params.meeting_id} meeting={params} /> : <NoData title={TITLE} />;
}

function Session({ meetingId, meeting }: { meetingId: string | number; meeting: Partial<Meeting> }) {
  const navigation = useNavigation();
  const [tab, setTab] = useState<(typeof TABS)[number]>('Positives');
  const [editedPlace, setEditedPlace] = useState<number>();
  const {
    data: debrief = {},
    setData,
    isBusy,
  } = useLoad(() => getDebriefData(meetingId), { key: meetingId, on: 'mount', afterSaves: false, onFault: showError });
  const { submit, isSending, isSent } = useSubmit(() => saveDebrief(meetingId, debrief), { about: fullName(meeting), part: 'debrief' });
  // Also when it was saved from here before.
  const isSaved = debriefed.useValue().includes(String(meetingId));
  const whenShown = useWhenShown();
  const goOn = useEffectEvent(() => whenShown(() => navigation.navigate('RecordingVoice', meeting)));
  // Not before the save has ended: it would find her elsewhere, and tell her so.
  const goesOn = isSaved && !isSending;
  useEffect(() => {
    if (goesOn) goOn();
  }, [goesOn]);
  const improvements = debrief.roomForImprovement;
  const edited = editedPlace === undefined ? undefined : improvements?.[editedPlace];

  if (isBusy) {
    return (
      <SupervisionScreen title={TITLE}>
        <Spinner />
      </SupervisionScreen>
    );
  }
  return (
    <SupervisionScreen title={TITLE}>
      <WhoAndWhen name={fullName(meeting)} day={meetingDay(meeting.meeting_date)} />
      <View role="tablist" style={styles.tabs}>
        {TABS.map(name => (
          <Pressable
            key={name}
            role="tab"
            aria-selected={name === tab}
            onPress={() => setTab(name)}
            style={[styles.tab, name === tab && styles.chosen]}
          >
            <VeloraText style={[TYPE.title, name === tab && styles.chosenText]}>{name}</VeloraText>
          </Pressable>
        ))}
      </View>
      {tab === 'Positives' ? (
        <RowList
          key="positives"
          rows={debrief.positiveResponseData}
          row={group => <Point point={group} />}
          empty={<EmptyList picture={<EmptyListAnimation />} title="Oh No!" text="No positive points were recorded for this visit" />}
        />
      ) : (
        <RowList
          rows={improvements?.map((item, id) => ({ item, id }))}
          row={({ item, id }) => (
            <Point point={item}>
              <ActionButton
                text="Identify Issue"
                icon={hasPair(item) ? 'check' : undefined}
                color={hasPair(item) ? BRIGHT_GREEN : NAVY}
                disabled={isSent}
                onPress={() => setEditedPlace(id)}
              />
            </Point>
          )}
          empty={
            <EmptyList picture={<EmptyListAnimation />} title="Great job!" text="No improvement points were recorded for this visit" />
          }
        />
      )}
      {tab === 'Improvement' && areProblemsComplete(debrief) && (
        <BottomBar>
          <ActionButton text="Submit" disabled={isSent} onPress={submit} />
        </BottomBar>
      )}
      {edited && editedPlace !== undefined && (
        <PairDialog
          item={edited}
          onPair={(problem, action) => setData((held = {}) => withPair(held, editedPlace, problem, action))}
          onClose={() => setEditedPlace(undefined)}
        />
      )}
    </SupervisionScreen>
  );
}

const Point = ({ point, children }: { point: Observation; children?: ReactNode }) => (
  <Card title={point.points_of_observation} style={ROW}>
    <Bullets lines={(point.summary ?? []).map(({ name }) => name)} />
    {children}
  </Card>
);

const styles = StyleSheet.create({
  tabs: { flexDirection: 'row', gap: 10, paddingHorizontal: 15, paddingBottom: 12, marginBottom: 8, backgroundColor: COLOR.WHITE },
  tab: { flex: 1, minHeight: TOUCH_SIZE, alignItems: 'center', justifyContent: 'center', borderRadius: 8, backgroundColor: '#EFEFEF' },
  chosen: { backgroundColor: ORANGE },
  chosenText: { color: COLOR.WHITE },
});
