import { Api } from '../../core/request';
import { showError } from '../../core/toast';
import { useLoad } from '../../ui/hooks';
import { useChosenCentre } from '../centres/entry';
import { Cards, Spinner, SupervisionScreen, withCode, type Figure } from '../kit';
import { askAsOfficer } from '../requests';
import { IssuesCard } from './IssuesCard';

interface Issues {
  totalIdentifiedIssueCount?: Figure;
  issuesAndActionData?: {
    resolvedIssue?: { resolvedIssuesCount?: Figure };
    pendingIssue?: { pendingIssuesCount?: Figure };
    escalatedIssue?: { escalatedIssuesCount?: Figure };
  };
}

/** The issues of the last visit to the chosen centre. */
export function MyPreferenceScreen() {
  const { zone_name, zone_code: worker_id } = useChosenCentre();
  const { data, isBusy } = useLoad(() => askAsOfficer<Issues>(Api.ISSUE_IDENTIFIED_DURING_LAST_vISIT, { worker_id }), {
    key: worker_id,
    onFault: showError,
  });
  const states = data?.issuesAndActionData;

  return (
    <SupervisionScreen title={withCode(zone_name, worker_id)} asWritten inTabs>
      {isBusy ? (
        <Spinner />
      ) : (
        <Cards>
          <IssuesCard
            total={data?.totalIdentifiedIssueCount}
            resolved={states?.resolvedIssue?.resolvedIssuesCount}
            pending={states?.pendingIssue?.pendingIssuesCount}
            escalated={states?.escalatedIssue?.escalatedIssuesCount}
            hasChart={Boolean(states)}
            size={150}
          />
        </Cards>
      )}
    </SupervisionScreen>
  );
}
