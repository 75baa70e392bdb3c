import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useI18n } from '../core/i18n';
import type { ScreenProps } from '../core/navigation';
import { familyDataList, type Family } from '../storage/families/families';
import { familySurveyGraphData, type FamilySurveyChart } from '../storage/families/familyLists';
import { SliceRing } from '../ui/charts';
import { useIsOnline, useLoad, useTimeout } from '../ui/hooks';
import { Icon } from '../ui/Icon';
import { appImages } from '../ui/images';
import { RowList } from '../ui/lists';
import { Spinner } from '../ui/loaders';
import { LOOK } from '../ui/look';
import { Screen } from '../ui/Screen';
import { SearchField, useNameSearch } from '../ui/search';
import { CustomText, VeloraText } from '../ui/text';
import { COLOR, FONT_SIZE, TOUCH_SIZE } from '../ui/tokens';
import { memberCount } from './people';
import { PersonLines, PictureButton, SurveyHeader } from './pieces';
import { refreshSurvey } from './survey';

const REFRESH_MS = 8000;
const COLOURS = ['#42B280', '#FD6767', '#FFB829', '#5CA9E0', '#EF5DA8'];

const matches = ({ head }: Family, text: string) => String(head.name ?? '').toLowerCase().includes(text.trim());

/** The survey's figures and the centre's families, as the phone holds them. */
export function FamilyListing({ navigation }: ScreenProps<'FamilyListing'>) {
  const { t } = useI18n();
  const isOnline = useIsOnline();
  const families = useLoad(familyDataList);
  const chart = useLoad(familySurveyGraphData);
  const search = useNameSearch(families.data, { matches });

  const [isRefreshing, setRefreshing] = useState(false);
  useTimeout(() => setRefreshing(false), REFRESH_MS, isRefreshing);

  async function refresh() {
    setRefreshing(true);
    search.onChange('');
    await refreshSurvey();
    await Promise.all([families.reload(), chart.reload()]);
  }
  function open(family?: Family) {
    search.onChange('');
    if (family) navigation.navigate('FamilyHeadMemberListing', { familyId: family.head.family_id });
    else navigation.navigate('AddFamily');
  }

  const titleLine = (
    <>
      <VeloraText role="heading" style={styles.title}>
        Families
      </VeloraText>
      <Pressable role="button" aria-label={t('Refresh')} disabled={!isOnline} onPress={refresh} style={LOOK.disc(TOUCH_SIZE)}>
        <Icon name="sync" color={isOnline ? COLOR.WHITE : '#FFFFFF66'} />
      </Pressable>
    </>
  );
  const row = (family: Family) => (
    <Pressable role="button" onPress={() => open(family)} style={styles.row}>
      <PersonLines person={family.head} />
      <CustomText style={styles.badge}>{`${memberCount(family.head)} ${t('Members')}`}</CustomText>
    </Pressable>
  );

  return (
    <Screen>
      <SurveyHeader beside={titleLine}>{search.text === '' && <ChartCard chart={chart.data} />}</SurveyHeader>
      {isRefreshing || families.isBusy ? (
        <Spinner fills />
      ) : (
        <>
          <SearchField text={search.text} onChange={search.onChange} placeholder="Search Name" style={styles.search} />
          <RowList rows={search.shown} row={row} footer={<View style={styles.belowButton} />} />
          <View style={styles.add}>
            <PictureButton picture={appImages.FAMILIES_ICON} label={t('Add Family')} size={64} onPress={() => open()} />
          </View>
        </>
      )}
    </Screen>
  );
}

function ChartCard({ chart }: { chart?: FamilySurveyChart }) {
  const { values, config } = chart?.dataSets[0] ?? {};
  const legend = values?.map((slice, place) => ({ ...slice, color: COLOURS[place % COLOURS.length] }));
  const slices = legend?.map((slice, place) => ({ ...slice, color: config?.colors?.[place] ?? slice.color }));
  return (
    <View style={styles.card}>
      <View style={styles.headline}>
        <VeloraText style={LOOK.heading}>{chart?.families.label ?? ' '}</VeloraText>
        <CustomText style={LOOK.heading}>{chart?.families.value}</CustomText>
      </View>
      <SliceRing slices={slices} legendOf={legend} middle={chart?.total_count} noData="Loading...." size={132} />
    </View>
  );
}

const styles = StyleSheet.create({
  title: { ...LOOK.heading, flex: 1, fontSize: FONT_SIZE.f18, color: COLOR.WHITE, textAlign: 'center' },
  card: { ...LOOK.card, gap: 12, margin: 14, marginTop: 0, padding: 12 },
  headline: { ...LOOK.row, justifyContent: 'space-between', paddingBottom: 10 },
  search: { margin: 16, marginBottom: 4 },
  row: { ...LOOK.row, gap: 8, marginHorizontal: 16, paddingVertical: 12 },
  badge: { ...LOOK.note, paddingHorizontal: 10, paddingVertical: 3, borderRadius: 12, color: COLOR.LIGHT_BLUE, backgroundColor: COLOR.SOFT_LAVENDER_BLUE },
  belowButton: { height: 72 },
  add: { position: 'absolute', end: 16, bottom: 16 },
});
