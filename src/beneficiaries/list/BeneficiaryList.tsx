import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LIST_SCREENS_OPTION } from '../../core/constants/beneficiaryLists';
import { useBackButton, useNavigation, type ScreenProps } from '../../core/navigation';
import { NOT_OFFLINE } from '../../core/offline';
import { systemAlert } from '../../platform/alert';
import { useList, type ListRecord } from '../../storage/cache/lists';
import { VeloraButton } from '../../ui/buttons';
import { Header } from '../../ui/headers';
import { useFailure, useIsOnline, useLoad } from '../../ui/hooks';
import { EmptyList, VeloraItemBeneficiaryList } from '../../ui/lists';
import { LoaderData } from '../../ui/loaders';
import { NothingToShow } from '../../ui/NothingToShow';
import { Screen } from '../../ui/Screen';
import { SearchList } from '../../ui/search';
import { useToday } from '../../ui/useToday';
import { Popup } from '../menu/Popup';
import { openProfile } from '../openProfile';
import { getBeneficiaryType } from '../record';
import { useUnverifiedAadhaar } from '../unverifiedAadhaar';
import { useRefresh } from '../useRefresh';
import { ColourLegend } from './ColourLegend';
import { ListSection } from './ListSection';
import { askForMoreDetails, askForRows } from './requests';
import { NAME_SEARCH } from './rowRules';

type Id = ListRecord['id'];
const FROM_SCREEN = 'beneficiaryList';

/** The beneficiaries of one category, the centre's orphans, or its users. */
export function BeneficiaryList({ route: { params } }: ScreenProps<'BeneficiaryList'>) {
  const { screenName, resetItem = false, fromMore } = params;
  if (!screenName) return <NothingToShow title="Beneficiaries" />;
  return <List key={screenName} screenName={screenName} resetItem={resetItem} isFromMore={fromMore === 'yes'} />;
}

function List({ screenName, resetItem, isFromMore }: { screenName: string; resetItem: boolean; isFromMore: boolean }) {
  const navigation = useNavigation();
  const type = getBeneficiaryType(screenName);
  const isOnline = useIsOnline();
  const today = useToday();
  const theStatusOfAadhar = useUnverifiedAadhaar();
  const { list, isLoading: isFetching, fault } = useList(type);
  // Only the return that asks for it starts the list from its top; the next one, from a profile, keeps its place.
  const { isBusy } = useLoad(() => askForRows(type), {
    onReconnect: true,
    onLoaded: () => resetItem && navigation.setParams({ resetItem: false }),
  });
  const refresh = useRefresh(() => askForRows(type, { refresh: true }));
  // By id, since a refresh may reorder the rows while the menu is open.
  const [menuId, setMenuId] = useState<Id>();
  const [deletedIds, setDeletedIds] = useState<Id[]>([]);
  const [isRegistering, setRegistering] = useState(false);

  useBackButton();
  useFocusEffect(useCallback(() => setRegistering(false), []));

  const register = () => {
    setRegistering(true);
    setDeletedIds([]);
    if (!isOnline) return systemAlert(NOT_OFFLINE);
    navigation.navigate('EkycFrsImpInstruction', { screenName, keyName: 'Beneficiaries' });
    // Asked about an open registration first, she may stay.
    if (navigation.isFocused()) setRegistering(false);
  };
  const open = (row: ListRecord) => {
    if (type !== 'AWC_User') openProfile({ theProfileData: row, screen: screenName, fromScreen: FROM_SCREEN, theStatusOfAadhar });
  };

  const isLoading = isFetching || isBusy;
  useFailure({
    fault: list?.length || !isOnline ? undefined : fault,
    isBusy: isLoading,
    reload: () => askForRows(type, { refresh: true }),
  });
  const menuItem = menuId === undefined ? undefined : list?.find(({ id }) => id === menuId);
  const nobody = <EmptyList text={isOnline ? 'Records not available' : 'Records not available in Offline Mode'} />;
  return (
    <Screen>
      <Header
        title={LIST_SCREENS_OPTION[screenName]?.screenTitle}
        hasBackButton
        backHandler={isFromMore ? undefined : () => navigation.goToTab('BeneficiaryHome')}
        showRefresh
        theRefreshAction={refresh}
        isLodingActive={isLoading}
      />
      <ColourLegend screenName={screenName} />
      <SearchList<ListRecord>
        rows={resetItem && isBusy ? undefined : list}
        isBusy={isLoading}
        search={NAME_SEARCH}
        row={row => (
          <VeloraItemBeneficiaryList
            item={row}
            onItemClick={() => open(row)}
            getMoreInfo={type === 'Orphan' ? undefined : askForMoreDetails}
            deletedIds={deletedIds}
            isInternet={isOnline}
            leftComponent={
              <ListSection
                row={row}
                screenName={screenName}
                today={today}
                isDeleted={deletedIds.includes(row.id)}
                onMenu={() => setMenuId(row.id)}
              />
            }
          />
        )}
        empty={nobody}
        noMatch={nobody}
        failed={!isOnline && nobody}
      >
        <View style={styles.spinner}>{isFetching && !!list?.length && <LoaderData />}</View>
      </SearchList>
      {type !== 'AWC_User' && (
        <VeloraButton
          text={type === 'Orphan' ? 'ADD ORPHAN CHILD' : 'NEW REGISTRATION'}
          isDisable={isRegistering}
          onPress={register}
          customStyle={styles.register}
        />
      )}
      {menuItem && (
        <Popup
          item={menuItem}
          screenName={screenName}
          fromScreen={FROM_SCREEN}
          onChoose={() => setDeletedIds([])}
          markDeleted={id => setDeletedIds(ids => [...ids, id])}
          onClose={() => setMenuId(undefined)}
        />
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  // Lies over the rows, which would jump at every return if it took room.
  spinner: { height: 0, zIndex: 1, pointerEvents: 'none' },
  register: { marginHorizontal: '4.5%', marginVertical: 10 },
});
