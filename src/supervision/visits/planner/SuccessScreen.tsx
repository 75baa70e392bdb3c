import { useState } from 'react';
import { appNavigation, type ScreenProps } from '../../../core/navigation';
import { BareScreen, fullName, longDate, NoData, ScheduleVisitsSuccess, stay, SuccessPage } from '../../kit';

export const SCHEDULED = 'Visit Scheduled Successfully';

const toPlanner = () => appNavigation.navigate('MeetingPlanner');

/** After scheduling and after rescheduling. It leads only to the planner. */
export function SuccessScreen({ route: { params } }: ScreenProps<'successScreen'>) {
  const { secheduleData, selectedDate } = params;
  const [isAsking, setAsking] = useState(false);
  if (!secheduleData || !selectedDate) return <NoData title="Schedule Visit" />;
  return (
    <SuccessPage
      title={SCHEDULED}
      lines={[fullName(secheduleData), longDate(selectedDate)]}
      button="Go to Monthly Planner"
      onPress={toPlanner}
      onBack={() => setAsking(true)}
    >
      {isAsking && (
        <ScheduleVisitsSuccess
          question={'You cannot navigate back from this screen. \n    Would you like to proceed to the Monthly Planner?'}
          onYes={toPlanner}
          onClose={() => setAsking(false)}
        />
      )}
    </SuccessPage>
  );
}

/** The dialog as a route of its own, which only a message opens: there is nothing to decide, and both answers go back. */
export const ConfirmationScreen = () => (
  <BareScreen>
    <ScheduleVisitsSuccess question="" onYes={stay} onClose={appNavigation.goBack} />
  </BareScreen>
);
