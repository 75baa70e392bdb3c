import { DATE_FORMATS } from '../../../core/dates';
import type { ScreenProps } from '../../../core/navigation';
import { useToday } from '../../../ui/useToday';
import { fullName, NoData, SuccessPage } from '../../kit';

/** The back button leads home too: the recording beneath has been sent. */
export function SuccessDebriefScreen({ navigation, route: { params } }: ScreenProps<'SuccessDebriefScreen'>) {
  const today = useToday();
  const goHome = () => navigation.navigate('SupportiveSupervissionHome');
  if (!params.meeting_id) return <NoData title="Debrief Session" />;
  return (
    <SuccessPage
      title="Debrief Submitted Successfully"
      lines={[fullName(params), today.format(DATE_FORMATS.DD_MM_YYYY)]}
      button="Go to Home Screen"
      onPress={goHome}
      onBack={goHome}
    />
  );
}

/** Only a message opens it. */
export const SuccessMeetingScreen = ({ navigation }: ScreenProps<'SuccessMeetingScreen'>) => (
  <SuccessPage title="Submited Succesfully" button="GO TO Meeting Screen" onPress={() => navigation.navigate('MeetingPlanner')} />
);
