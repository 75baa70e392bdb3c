import type { ReactNode } from 'react';
import { useI18n } from '../../core/i18n';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { NOT_OFFLINE } from '../../core/offline';
import { Api } from '../../core/request';
import { showError } from '../../core/toast';
import { systemAlert } from '../../platform/alert';
import { EmptyListAnimation, WellDoneAnimation } from '../../ui/animations';
import { CountedTabs } from '../../ui/containers';
import { Header } from '../../ui/headers';
import { useIsOnline, useLoad } from '../../ui/hooks';
import { Icon } from '../../ui/Icon';
import { EmptyList, PersonRow } from '../../ui/lists';
import { LOOK } from '../../ui/look';
import { Screen } from '../../ui/Screen';
import { SearchList } from '../../ui/search';
import { CustomText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { fetchDaysList, type ThrDaysListItem } from './days';

/** Who has had this month's take-home ration, and who is still due some. */
export function ThrList({ navigation, route: { params } }: ScreenProps<'ThrList'>) {
  const { screen, countCompleted, countPending } = params;
  const isOnline = useIsOnline();
  const lists = {
    COMPLETED: useLoad(() => fetchDaysList(Api.THR_COMPLETED_LIST)),
    PENDING: useLoad(() => fetchDaysList(Api.THR_PENDING_LIST), { onFault: showError }),
  };
  useBackButton();

  const enterDays = (row: ThrDaysListItem) =>
    isOnline ? navigation.navigate('THR', { thr: { ...row, countCompleted, countPending } }) : systemAlert(NOT_OFFLINE);

  function tab(name: keyof typeof lists, empty: ReactNode, onPress?: (row: ThrDaysListItem) => void) {
    const { data, fault, isLoading, isBusy } = lists[name];
    const scene = (
      <SearchList
        rows={data}
        isBusy={isBusy}
        search={{ clearsOnFocus: true }}
        row={row => <Row row={row} onPress={onPress && (() => onPress(row))} />}
        empty={empty}
      />
    );
    return { name, count: fault ? undefined : (data?.length ?? 0), isCounting: isLoading, scene };
  }

  return (
    <Screen>
      <Header title="Take Home Ration" hasBackButton />
      <CountedTabs
        first={screen}
        onChange={name => lists[name].reload()}
        tabs={[
          tab('COMPLETED', <EmptyList picture={<EmptyListAnimation />} title="Lets Get Started!" />),
          tab(
            'PENDING',
            <EmptyList picture={<WellDoneAnimation />} title="Well Done!" text="You don’t have any THR pending!" />,
            enterDays,
          ),
        ]}
      />
    </Screen>
  );
}

/** Only a pending row can be pressed. */
function Row({ row, onPress }: { row: ThrDaysListItem; onPress?: () => void }) {
  const { t } = useI18n();
  const figures = onPress
    ? [`${t('THR Given')} : ${row.given ?? ''}`, `${t('THR Pending')} : ${row.pending ?? ''}`]
    : [`${t('THR Given')} : ${row.given ?? ''} ${t('Days')}`];

  return (
    <PersonRow
      type={row.beneficiary_type}
      gender={row.gender === 'M' ? 'M' : 'F'}
      name={row.name}
      onItemClick={onPress}
      rightComponent={onPress && <Icon name="hand-extended-outline" size={28} color={COLOR.ROMAN_APPROX} />}
    >
      {figures.map(figure => (
        <CustomText key={figure} style={LOOK.note}>
          {figure}
        </CustomText>
      ))}
    </PersonRow>
  );
}
