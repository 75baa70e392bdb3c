import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { currentLanguage } from '../../../core/i18n';
import { appNavigation, useFormProgress } from '../../../core/navigation';
import { Api } from '../../../core/request';
import { BottomBar } from '../../../ui/frames';
import { useLoad, useOnReconnect } from '../../../ui/hooks';
import { appImages } from '../../../ui/images';
import { VeloraText } from '../../../ui/text';
import { userId, useRole } from '../../charge';
import { ActionButton, Cards, ConfirmationPopUp, NoData, RED, Spinner, SupervisionDialog, SupervisionScreen, TYPE } from '../../kit';
import { useMeeting, type Meeting } from '../../meetDetails';
import { askSupervision } from '../../requests';
import { hasEnded } from './endMeeting';
import { GridItem } from './GridItem';
import { canEnd, visitCount } from './limits';
import { HOME_VISIT, type VisitCategory } from './types';
import { useMeetingEnd } from './useMeetingEnd';
import { visitsOf } from './visitStore';
import { VisitStoredModal } from './VisitStoredModal';

const TITLE = 'Visit Type';
const REMINDER =
  "Once you have completed the visits, please remember to tap 'End the Meeting' at end of this flow. If you fail to do it today, all data will be lost and cannot be recovered.";
const END = 'Are you sure you want to end the meeting?';
const END_WITHOUT_HOME_VISITS =
  "You've only submitted the Infra visit. Are you sure you want to end the meeting without submitting any Home Visits?";

async function loadCategories(meeting: Meeting, role: string): Promise<VisitCategory[]> {
  const body = { lang: currentLanguage(), role, worker_id: meeting.zone_code, user_id: userId() };
  return (await askSupervision<{ categoryData?: VisitCategory[] }>(Api.GET_CHECKLIST, body))?.categoryData ?? [];
}

/** Where a meeting runs: each of its visits starts here, and its end. */
export function StartMeetScreen() {
  const meeting = useMeeting();
  return meeting ? <VisitTypes key={meeting.meeting_id} meeting={meeting} /> : <NoData title={TITLE} />;
}

function VisitTypes({ meeting }: { meeting: Meeting }) {
  // The visits are on the phone.
  useFormProgress(() => undefined);
  const role = useRole();
  const [dialog, setDialog] = useState<'reminder' | 'end'>();
  useFocusEffect(useCallback(() => setDialog('reminder'), []));
  // The phone's own, which no other save changes.
  const stored = useLoad(() => visitsOf(meeting.meeting_id), { afterSaves: false });
  const visits = stored.data ?? [];
  const categories = useLoad(() => loadCategories(meeting, role), { guardMs: 10_000, afterSaves: false });
  // While they are asked for none is offered, so those that are there stay.
  useOnReconnect(() => void (categories.isCurrent || categories.reload()));
  const isBusy = stored.isBusy || categories.isBusy;
  // The end may have arrived without an answer, and then refuses a further visit: none starts before that is known.
  const ended = useLoad(() => hasEnded(meeting.meeting_id), { enabled: canEnd(visits), onReconnect: true });
  const end = useMeetingEnd(meeting.meeting_id, ended.reload);
  const isOver = end.isDone || ended.data === true;
  const isUnknown = canEnd(visits) && !ended.isCurrent;
  // By the older visits she could make the last one again.
  const offered = stored.isCurrent && categories.isCurrent && !isUnknown ? categories.data : undefined;

  function statusLine() {
    if (isBusy || (isUnknown && !ended.fault)) return <Spinner />;
    if (!offered) return <VeloraText style={[TYPE.label, { color: RED }]}>Something went wrong, please try again later later</VeloraText>;
    return (
      <>
        <VeloraText style={TYPE.title}>Please select the visit type</VeloraText>
        <VeloraText style={TYPE.text}>You can submit upto 5 Home Visits</VeloraText>
      </>
    );
  }

  return (
    <SupervisionScreen title={TITLE}>
      <Cards>
        {statusLine()}
        {offered?.map(category => (
          <GridItem
            key={category.category_short_title}
            category={category}
            visits={visits}
            onPress={() => appNavigation.navigate('StartVisit', { VisitType: category, visitDataArray: visits })}
          />
        ))}
      </Cards>
      {canEnd(visits) && !isBusy && (
        <BottomBar holdsNothing>
          <ActionButton text="END THIS MEETING" disabled={end.isSent} onPress={() => setDialog('end')} />
        </BottomBar>
      )}
      {dialog === 'reminder' && !end.isSent && !isOver && (
        <SupervisionDialog
          picture={appImages.beneficiaryDeceased}
          title="Important Reminder"
          message={REMINDER}
          buttons={[{ text: 'Okay', onPress: () => setDialog(undefined), isFilled: true }]}
        />
      )}
      {dialog === 'end' && (
        <ConfirmationPopUp
          question={visitCount(visits, HOME_VISIT) > 0 ? END : END_WITHOUT_HOME_VISITS}
          onYes={end.submit}
          onClose={() => setDialog(undefined)}
        />
      )}
      {end.overlays}
      {isOver && <VisitStoredModal meetingId={meeting.meeting_id} />}
    </SupervisionScreen>
  );
}
