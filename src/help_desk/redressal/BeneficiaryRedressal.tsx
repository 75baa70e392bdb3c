import { useEffect, useState, useSyncExternalStore } from 'react';
import { LayoutAnimation, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useBackButton } from '../../core/navigation';
import { Question } from '../../ui/choices';
import { CountedTabs } from '../../ui/containers';
import { Header } from '../../ui/headers';
import { useFailure, useSubmit, useTimedMessage } from '../../ui/hooks';
import { EmptyList, RowList } from '../../ui/lists';
import { LoaderData } from '../../ui/loaders';
import { Screen } from '../../ui/Screen';
import { IssueCard } from './IssueCard';
import { createIssueList, type Issue, type IssueKind } from './issueList';

/** What beneficiaries have complained of at this centre, and what the worker has resolved. */
export function BeneficiaryRedressal() {
  useBackButton();
  return (
    <Screen>
      <Header title="Beneficiary Redressal" hasBackButton />
      <CountedTabs
        tabs={[
          { name: 'NEW ISSUES', scene: <Issues kind="open" /> },
          { name: 'RESOLVED', scene: <Issues kind="resolved" /> },
        ]}
      />
    </Screen>
  );
}

const RESOLVED = 'Record Updated Successfully';

function Issues({ kind }: { kind: IssueKind }) {
  const { t } = useI18n();
  const tell = useTimedMessage();
  const [list] = useState(() => createIssueList(kind));
  const { rows, isLoading, hasAll, fault } = useSyncExternalStore(list.subscribe, list.current);
  const [expanded, setExpanded] = useState<Issue>();
  const [askedAbout, setAskedAbout] = useState<Issue>();
  useEffect(() => void list.loadMore(), [list]);
  useFailure({ fault, isBusy: isLoading, reload: list.loadMore });

  const toggle = (issue: Issue) => {
    LayoutAnimation.easeInEaseOut();
    setExpanded(issue === expanded ? undefined : issue);
  };
  const { submit, isSending } = useSubmit((issue: Issue) => list.resolve(issue.ticket_no), {
    holdsNothing: true,
    about: ({ ticket_no }) => `${t('Ticket')} ${ticket_no}`,
    success: RESOLVED,
    after: () => tell(RESOLVED, { ms: 2000 }),
    reopens: 'atOnce',
  });
  const resolve = (issue: Issue) => {
    setAskedAbout(undefined);
    void submit(issue);
  };

  return (
    <>
      <RowList
        rows={rows}
        keyOf={issue => issue.ticket_no}
        row={issue => (
          <IssueCard
            issue={issue}
            isExpanded={issue === expanded}
            onToggle={() => toggle(issue)}
            isSending={isSending}
            onResolve={kind === 'open' ? () => setAskedAbout(issue) : undefined}
          />
        )}
        isBusy={isLoading || !(hasAll || fault)}
        empty={<EmptyList text="Record not found!" />}
        footer={<View style={styles.foot}>{isLoading && <LoaderData />}</View>}
        onEndReached={list.loadMore}
      />
      {isLoading && rows.length > 0 && (
        <View style={styles.top}>
          <LoaderData />
        </View>
      )}
      {askedAbout && (
        <Question
          title="Confirm"
          lines={['Are you sure you want to mark ticket as resolved?']}
          yes="Ok"
          no="Cancel"
          onYes={() => resolve(askedAbout)}
          onNo={() => setAskedAbout(undefined)}
          onClose={() => setAskedAbout(undefined)}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  top: { position: 'absolute', top: 8, alignSelf: 'center' },
  foot: { height: 40, justifyContent: 'center' },
});
