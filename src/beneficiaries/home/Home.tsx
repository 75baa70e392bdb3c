import { useState } from 'react';
import { Pressable, ScrollView, View } from 'react-native';
import { useServesGirls } from '../../core/aspirationalDistricts';
import { getScreenNameFromBeneficiaryType } from '../../core/constants/beneficiaryLists';
import { useI18n } from '../../core/i18n';
import type { ScreenProps } from '../../core/navigation';
import { NOT_OFFLINE } from '../../core/offline';
import { systemAlert } from '../../platform/alert';
import { BeneficiarySelect } from '../../registration';
import { askForLists } from '../../storage/cache/lists';
import { beneListCommon } from '../../ui/beneListCommon';
import { Header } from '../../ui/headers';
import { useIsOnline, useLoad } from '../../ui/hooks';
import { Icon } from '../../ui/Icon';
import { Screen } from '../../ui/Screen';
import { COLOR } from '../../ui/tokens';
import { useRefresh } from '../useRefresh';
import { CategoryTile, TILES } from './CategoryTile';

/** The first screen of the Beneficiaries tab: how many each category has, and where a registration starts. */
export function Home({ navigation, route: { params } }: ScreenProps<'BeneficiaryHome'>) {
  const { t } = useI18n();
  const isOnline = useIsOnline();
  const servesGirls = useServesGirls();
  useLoad(askForLists, { enabled: isOnline });
  const refresh = useRefresh(() => askForLists({ refresh: true }));
  const [isMenuOpen, setMenuOpen] = useState(false);

  const closeMenu = () => {
    setMenuOpen(false);
    navigation.setParams({ addsAnother: undefined });
  };

  const openList = (type: string) => {
    // A second tap may come while the first one's list slides in.
    if (navigation.isFocused()) navigation.navigate('BeneficiaryList', { screenName: getScreenNameFromBeneficiaryType(type) });
  };

  return (
    <Screen backgroundColor={COLOR.VERYLIGHTPINK} clearFoot={false}>
      <Header
        title="Beneficiaries"
        hasBackButton={!!params.comeFromAwwHome}
        showsWaiting
        showRefresh
        theRefreshAction={refresh}
        extraEvent={() => navigation.navigate('Notification')}
        extraEventIcon="bell-outline"
        extraEventLabel="Notification"
      />
      <ScrollView contentContainerStyle={beneListCommon.tilesContainer}>
        {TILES.filter(({ type }) => type !== 'adolescent_girl' || servesGirls).map(tile => (
          <View key={tile.type} style={beneListCommon.tile}>
            <CategoryTile {...tile} onPress={() => openList(tile.type)} />
          </View>
        ))}
      </ScrollView>
      <Pressable
        role="button"
        aria-label={t('NEW REGISTRATION')}
        onPress={() => (isOnline ? setMenuOpen(true) : systemAlert(NOT_OFFLINE))}
        style={beneListCommon.beneHomeAddTypeButton}
      >
        <Icon name="plus" size={32} color={COLOR.WHITE} />
      </Pressable>
      <BeneficiarySelect
        visible={isMenuOpen || !!params.addsAnother}
        offer="everybody"
        onClose={closeMenu}
        onChoose={screenName => navigation.navigate('EkycFrsImpInstruction', { screenName, keyName: 'Home' })}
      />
    </Screen>
  );
}
