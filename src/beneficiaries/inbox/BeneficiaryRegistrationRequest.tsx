import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useBackButton } from '../../core/navigation';
import { showError } from '../../core/toast';
import { CountedTabs } from '../../ui/containers';
import { AppBar } from '../../ui/frames';
import { useLoad } from '../../ui/hooks';
import { EmptyList, RowList } from '../../ui/lists';
import { LoaderData } from '../../ui/loaders';
import { Screen } from '../../ui/Screen';
import { useScreenShown } from '../../ui/screenShown';
import { COLOR } from '../../ui/tokens';
import { BeneficiaryRequestTile } from './BeneficiaryRequestTile';
import { getRequestsCount, type RequestStatus } from './requests';
import { usePagedRequests } from './usePagedRequests';

const TABS = [
  { name: 'PENDING', status: 'pending', emptyText: 'No pending request!' },
  { name: 'ACCEPTED', status: 'accepted', emptyText: 'No accepted request!' },
  { name: 'REJECTED', status: 'rejected', emptyText: 'No rejected request!' },
] as const;

/** The inbox of those who have asked to be registered at this centre. */
export function BeneficiaryRegistrationRequest() {
  useBackButton();
  const counts = useLoad(getRequestsCount, { onFault: showError });

  return (
    <Screen backgroundColor={COLOR.WILD_SAND} barColor={COLOR.WHITE} barStyle="dark">
      <AppBar title="Beneficiary Interface Request" />
      <CountedTabs
        tabs={TABS.map(({ name, ...list }) => ({
          name,
          count: counts.data?.[list.status],
          isCounting: counts.isLoading,
          scene: <RequestTab {...list} />,
        }))}
      />
    </Screen>
  );
}

interface ListProps {
  status: RequestStatus;
  emptyText: string;
}

/** Every visit starts a new list from its first page; a page that the one before still waits for goes nowhere. */
function RequestTab(props: ListProps) {
  const isShown = useScreenShown();
  const [visits, setVisits] = useState({ count: 0, isShown });
  if (isShown !== visits.isShown) setVisits({ count: visits.count + Number(isShown), isShown });
  return <RequestList key={visits.count} {...props} />;
}

function RequestList({ status, emptyText }: ListProps) {
  const { list, isBusy, askForMore } = usePagedRequests(status);
  return (
    <RowList
      rows={list}
      isBusy={isBusy}
      row={request => <BeneficiaryRequestTile beneficiaryDetails={request} status={status} />}
      header={<View style={styles.gap} />}
      footer={isBusy ? <LoaderData /> : null}
      onEndReached={askForMore}
      empty={<EmptyList text={emptyText} />}
    />
  );
}

const styles = StyleSheet.create({ gap: { height: 25 } });
