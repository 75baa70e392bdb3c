/*
 * Lays out a planned and a last meeting from constants in the code. Nothing is loaded and no state
 * is kept, so the screen looks the same for whichever centre was chosen before. The cards and
 * sections come from the meeting pieces, and this screen only fills them.
 */
import { useI18n } from '../../core/i18n';
import { appNavigation } from '../../core/navigation';
import { VeloraText } from '../../ui/text';
import { Cards, Divider, Onward, SupervisionScreen, TYPE } from '../kit';
import { Bullets, LastVisit, MeetingCard, SectionTitle } from './meetingPieces';

/**
 * Both meeting cards show this same number.
 */
const MOBILE = '9000000000';
/**
 * Kept untranslated, since these lines are read once when the module loads; `t` turns them into
 * the current language at each render.
 */
const OBSERVATIONS = ['Point for Observations 1.', 'Point for Observations 2. Point for Observations:', 'Point for Observations 3.'];
const ISSUES = ['1st Issues Identified', '2nd Issues Identified2 Issues Identified'];

/** A fixed picture of the meeting tab, with sample texts. */
export function MeetingIssueActionScreen() {
  const { t } = useI18n();
  // Back leads to the list of centres by name, whichever screen was open before.
  return (
    <SupervisionScreen title="Sample Centre (00000000000)" onBack={() => appNavigation.navigate('AWCList')} inTabs>
      <Cards>
        <SectionTitle>Planned Meeting</SectionTitle>
        <MeetingCard day="13" month="MAR" name="Sita Devi" mobile={MOBILE}>
          <Onward text="Start" />
        </MeetingCard>
        <SectionTitle>Last Meeting</SectionTitle>
        <MeetingCard day="11" month="FEB" name="Gita Devi" mobile={MOBILE}>
          <VeloraText style={TYPE.label}>View</VeloraText>
        </MeetingCard>
        <LastVisit showsRecordings={false}>
          <VeloraText style={TYPE.label}>Point for Observations:</VeloraText>
          <Bullets lines={OBSERVATIONS.map(t)} />
          <Divider />
          <VeloraText style={TYPE.label}>2 Issues Identified</VeloraText>
          <Bullets lines={ISSUES.map(t)} />
        </LastVisit>
      </Cards>
    </SupervisionScreen>
  );
}
