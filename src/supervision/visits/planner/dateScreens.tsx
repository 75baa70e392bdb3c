import { useState, type ReactNode } from 'react';
import { translate, useI18n } from '../../../core/i18n';
import { appNavigation, type ParamsOf, type ScreenProps } from '../../../core/navigation';
import { fillPlaces } from '../../../core/text/labels';
import { BottomBar } from '../../../ui/frames';
import { CustomText, VeloraText } from '../../../ui/text';
import { ActionButton, Cards, fullName, Grow, Line, longDate, NoData, ScheduleVisitsSuccess, SupervisionScreen, TYPE } from '../../kit';
import { useSending } from '../useSending';
import { rescheduleVisit, scheduleVisit } from './schedule';
import { SCHEDULED } from './SuccessScreen';
import { VisitCalendar } from './VisitCalendar';

interface Props {
  title: string;
  /** Who is visited, for the success screen. */
  visited: ParamsOf<'successScreen'>['secheduleData'];
  question: (day: string) => string;
  send: (day: string) => Promise<void>;
  /** `day` is empty until one is picked. */
  foot: (day: string, ask: () => void) => ReactNode;
}

function DateScreen({ title, visited, question, send, foot }: Props) {
  const [day, setDay] = useState('');
  const [isAsking, setAsking] = useState(false);
  const { submit, isSent, overlays } = useSending(() => send(day), {
    about: visited && fullName(visited),
    success: SCHEDULED,
    after: () => appNavigation.navigate('successScreen', { secheduleData: visited, selectedDate: day }),
  });
  return (
    <SupervisionScreen title={title}>
      <Cards>
        <VisitCalendar picked={day} onPick={setDay} />
      </Cards>
      <BottomBar>{foot(day, () => isSent || setAsking(true))}</BottomBar>
      {isAsking && <ScheduleVisitsSuccess question={question(day)} onYes={submit} onClose={() => setAsking(false)} />}
      {overlays}
    </SupervisionScreen>
  );
}

export function SelectDate({ route: { params } }: ScreenProps<'SelectDate'>) {
  const { t } = useI18n();
  const { item } = params;
  if (!item) return <NoData title="Select Date" />;
  return (
    <DateScreen
      title="Select Date"
      visited={item}
      question={day => fillPlaces(t('Are you sure you want to schedule a visit with {0} on {1}?'), fullName(item), longDate(day))}
      send={day => scheduleVisit(item, day)}
      foot={(day, ask) => (
        <Line>
          <Grow>
            <VeloraText style={TYPE.text}>Select Date</VeloraText>
            <CustomText style={TYPE.title}>{day || ' '}</CustomText>
          </Grow>
          <ActionButton grows text="Submit" disabled={!day} onPress={ask} />
        </Line>
      )}
    />
  );
}

const movedTo = (day: string) => fillPlaces(translate('Reschedule Visit on {0}.'), longDate(day));

export function Reschedule({ route: { params } }: ScreenProps<'reschedule'>) {
  if (!params.meeting_id) return <NoData title="Reschedule Visit" />;
  return (
    <DateScreen
      title="Reschedule Visit"
      visited={params}
      question={movedTo}
      send={day => rescheduleVisit(params, day)}
      foot={(day, ask) => (
        <>
          <VeloraText style={TYPE.label}>{day ? movedTo(day) : 'Please select a date to reschedule the meeting.'}</VeloraText>
          {day !== '' && <ActionButton text="Reschedule Visit" onPress={ask} />}
        </>
      )}
    />
  );
}
