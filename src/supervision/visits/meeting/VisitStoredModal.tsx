import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { translate, useI18n } from '../../../core/i18n';
import { appNavigation } from '../../../core/navigation';
import { fillPlaces } from '../../../core/text/labels';
import { showToast } from '../../../core/toast';
import { SuccessAnimation } from '../../../ui/animations';
import { BottomBar, CustomModal } from '../../../ui/frames';
import { useLoad } from '../../../ui/hooks';
import { Icon } from '../../../ui/Icon';
import { LoaderData } from '../../../ui/loaders';
import { ResultPage } from '../../../ui/results/ResultPage';
import { CustomText } from '../../../ui/text';
import { COLOR } from '../../../ui/tokens';
import { ActionButton, GREEN, Line, ORANGE, ScheduleVisitsSuccess, TYPE } from '../../kit';
import { ENDED } from './endMeeting';
import { canEnd, visitCount } from './limits';
import { HOME_VISIT } from './types';
import { useMeetingEnd } from './useMeetingEnd';
import { visitsOf } from './visitStore';

const tell = (text: string) => showToast({ type: 'info', text, ms: 2000 });
const goHome = () => appNavigation.navigate('SupportiveSupervissionHome');

interface Props {
  meetingId: string | number;
  /** The type of the visit that was just stored. Without one the meeting has ended. */
  storedType?: string;
}

/** Covers its screen for good: every way on leaves that screen. */
export function VisitStoredModal({ meetingId, storedType }: Props) {
  const { t } = useI18n();
  const [isAsking, setAsking] = useState(false);
  const { data: visits = [], isLoading } = useLoad(() => visitsOf(meetingId), {
    on: 'mount',
    onLoaded: found => found.length === 0 && tell(translate('No data found for visit ID.Please clear data and try again')),
    onFault: fault => tell(fillPlaces(translate('Error fetching data by visit ID {0}.'), String(fault))),
  });
  const end = useMeetingEnd(meetingId);
  const hasEnded = storedType === undefined || end.isDone;
  const homeVisits = visitCount(visits, HOME_VISIT);

  const refuseBack = () => {
    tell(t('Back button is disabled on this screen.'));
    setAsking(true);
  };

  return (
    <CustomModal transparent animationType="fade" backdrop={COLOR.WHITE} onRequestClose={refuseBack}>
      <ResultPage picture={<SuccessAnimation loop />} title={hasEnded ? ENDED : [storedType, 'Submitted Successfully']}>
        {!isLoading && (
          <View style={styles.states}>
            <State isDone={canEnd(visits)} text={t(canEnd(visits) ? ' Infra Visit Submitted' : 'Infra Visit Pending')} />
            <State isDone={homeVisits > 0} text={homeVisits > 0 ? homeVisits + t(' Home Visit Submitted') : t('Home Visit Pendings')} />
          </View>
        )}
        {/* In place of the sign at the foot, which would cover the way home. */}
        {end.isSent && !end.isDone && <LoaderData />}
      </ResultPage>
      <BottomBar holdsNothing>
        {!hasEnded && canEnd(visits) && <ActionButton text="END THIS MEETING" disabled={end.isSent} onPress={end.submit} />}
        {!hasEnded && (
          <ActionButton
            text="START ANOTHER HOME VISIT"
            isOutlined
            disabled={end.isSent}
            onPress={() => appNavigation.navigate('StartMeet')}
          />
        )}
        <ActionButton text="GO TO HOME" isOutlined onPress={goHome} />
      </BottomBar>
      {end.overlays}
      {isAsking && (
        <ScheduleVisitsSuccess
          question={'You cannot navigate back from this screen. \n    Would you like to proceed to the Home screen?'}
          onYes={goHome}
          onClose={() => setAsking(false)}
        />
      )}
    </CustomModal>
  );
}

const State = ({ isDone, text }: { isDone: boolean; text: string }) => (
  <Line>
    <Icon name={isDone ? 'check-circle' : 'alert-circle'} color={isDone ? GREEN : ORANGE} />
    <CustomText style={styles.state}>{text.trim()}</CustomText>
  </Line>
);

const styles = StyleSheet.create({
  states: { gap: 12 },
  state: { ...TYPE.label, flexShrink: 1 },
});
