import { useEffect, useEffectEvent, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { onAppEvent } from '../core/events';
import { useI18n } from '../core/i18n';
import type { ScreenProps } from '../core/navigation';
import { lettersOf } from '../core/text/filters';
import { listedFamilies, type FamilyHeadRecord, type ListedFamily } from '../storage/families/families';
import { storedFamilyChart, type FamilySurveyChart } from '../storage/families/familyLists';
import { SliceRing } from '../ui/charts';
import { useIsOnline, useLoad, useTimeout } from '../ui/hooks';
import { Icon } from '../ui/Icon';
import { appImages } from '../ui/images';
import { EmptyList, RowList } from '../ui/lists';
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
const FIRST_ROWS = 20;
const COLOURS = ['#42B280', '#FD6767', '#FFB829', '#5CA9E0', '#EF5DA8'];

/** The field holds letters only. */
const matches = ({ head }: ListedFamily, text: string) => lettersOf(head()?.name).toLowerCase().includes(text.trim());

/** The survey's figures and the centre's families, as the phone holds them. */
export function FamilyListing({ navigation }: ScreenProps<'FamilyListing'>) {
  const { t } = useI18n();
  const isOnline = useIsOnline();
  // The phone reads them in this order: what fills the window shows while the rest is being read.
  const first = useLoad(() => listedFamilies(FIRST_ROWS), { on: 'mount' });
  const chart = useLoad(storedFamilyChart);
  const families = useLoad(listedFamilies);
  const shown = families.isLoading ? first : families;
  const search = useNameSearch(shown.data, { matches });
  useOpenedAhead(families.data);

  const readAgain = () => Promise.all([families.reload(), chart.reload()]);
  // Right after a sign-in both may still be on their way.
  const haveCome = useEffectEvent(readAgain);
  useEffect(() => onAppEvent('getFamilyHeadDataEvent', () => void haveCome()), []);

  const [isRefreshing, setRefreshing] = useState(false);
  useTimeout(() => setRefreshing(false), REFRESH_MS, isRefreshing);

  async function refresh() {
    setRefreshing(true);
    search.onChange('');
    await refreshSurvey();
    await readAgain();
  }
  function open(head?: FamilyHeadRecord) {
    search.onChange('');
    if (head) navigation.navigate('FamilyHeadMemberListing', { familyId: head.family_id });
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

  return (
    <Screen>
      <SurveyHeader beside={titleLine}>{search.text === '' && <ChartCard chart={chart.data} />}</SurveyHeader>
      {isRefreshing || shown.isLoading ? (
        <Spinner fills />
      ) : (
        <>
          <SearchField text={search.text} onChange={search.onChange} placeholder="Search Name" style={styles.search} />
          <RowList
            rows={search.shown}
            isBusy={families.isBusy}
            empty={<EmptyList text="No records found" />}
            row={family => <FamilyLine head={family.head()} onOpen={open} />}
            footer={<View style={styles.belowButton} />}
          />
          <View style={styles.add}>
            <PictureButton picture={appImages.FAMILIES_ICON} label={t('Add Family')} size={64} onPress={() => open()} />
          </View>
        </>
      )}
    </Screen>
  );
}

function FamilyLine({ head, onOpen }: { head?: FamilyHeadRecord; onOpen: (head: FamilyHeadRecord) => void }) {
  const { t } = useI18n();
  if (!head) return null;
  return (
    <Pressable role="button" onPress={() => onOpen(head)} style={styles.row}>
      <PersonLines person={head} />
      <CustomText style={styles.badge}>{`${memberCount(head)} ${t('Members')}`}</CustomText>
    </Pressable>
  );
}

/** A search looks at every family. They are opened a few at a time once the first rows show, so that it needn't wait. */
function useOpenedAhead(families: ListedFamily[] | undefined): void {
  useEffect(() => {
    const left = [...(families ?? [])];
    const timer = setInterval(() => {
      left.splice(0, 20).forEach(({ head }) => head());
      if (left.length === 0) clearInterval(timer);
    }, 50);
    return () => clearInterval(timer);
  }, [families]);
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
  badge: {
    ...LOOK.note,
    paddingHorizontal: 10,
    paddingVertical: 3,
    borderRadius: 12,
    color: COLOR.LIGHT_BLUE,
    backgroundColor: COLOR.SOFT_LAVENDER_BLUE,
  },
  belowButton: { height: 72 },
  add: { position: 'absolute', end: 16, bottom: 16 },
});
