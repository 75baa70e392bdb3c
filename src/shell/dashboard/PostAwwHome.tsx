import { ScrollView, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import type { ScreenProps } from '../../core/navigation';
import { NOT_OFFLINE } from '../../core/offline';
import { MonthChoice } from '../../growth';
import { systemAlert } from '../../platform/alert';
import { inLanguage } from '../../ui/dates';
import { Header } from '../../ui/headers';
import { Icon, type IconName } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { OfflineLearnMore } from '../../ui/messages';
import { Screen } from '../../ui/Screen';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../../ui/tokens';
import { useToday } from '../../ui/useToday';
import { useHomeLinks } from '../home/useHomeLinks';
import { Box } from './Box';
import { CountTile, Tiles } from './CountTile';
import type { ChildFigures } from './figures';
import { RenderAMH } from './RenderAMH';
import { useFigures } from './useFigures';

/** The centre's running figures. Each one leads to the list behind it. */
export function PostAwwHome({ navigation }: ScreenProps<'PostAwwHome'>) {
  const { isOnline, open, openOnline } = useHomeLinks();
  const figures = useFigures();
  const { lang } = useI18n();
  const today = useToday();
  const thisMonth = inLanguage(today, lang).format('MMMM YYYY');

  const openVisits = (screen?: 'COMPLETED' | 'DUE') => () =>
    openOnline(() => open('HomeVisitList', { comeFromAwwHome: true, ...(screen && { screen }) }));
  const openGrowth = (screen: 'COMPLETED' | 'PENDING') => () =>
    openOnline(() =>
      open('GrowthMonitoringList', {
        screen,
        countCompleted: figures.growthMeasured ?? 0,
        countPending: figures.growthPending ?? 0,
      }),
    );
  const openMalnourished = (screen: 'SAM' | 'UNDERWEIGHT') => () => openOnline(() => open('SamUnderweightList', { screen }));
  const refuseOffline = isOnline ? undefined : () => systemAlert(NOT_OFFLINE);

  return (
    <Screen backgroundColor={COLOR.WILD_SAND}>
      <Header
        title="Dashboard"
        hasBackButton
        // From the More menu as well as from the home, the way back leads home.
        backHandler={() => navigation.goToTab('Home')}
      />
      <ScrollView contentContainerStyle={styles.page}>
        <OfflineLearnMore />
        <View style={styles.lead}>
          <VeloraText role="heading" style={styles.leadText}>
            {"Take charge of today's tasks"}
          </VeloraText>
          <CustomText style={styles.date}>{today.format('DD/MM/YY')}</CustomText>
        </View>

        <Box title="Daily Tracking" onView={() => open('DailyActivity')}>
          <RenderAMH navigation={navigation} />
        </Box>

        <Box title="Home Visits" time="Today" onView={openVisits()}>
          <Tiles>
            <CountTile label="Visits Completed" count={figures.visitsCompleted} onPress={openVisits('COMPLETED')} />
            <CountTile label="Visits Due" isTask count={figures.visitsDue} onPress={openVisits('DUE')} />
          </Tiles>
        </Box>

        <Box title="Growth Monitoring" time={thisMonth} onView={openGrowth('COMPLETED')}>
          <Tiles>
            <CountTile label="Measurements Taken" count={figures.growthMeasured} onPress={openGrowth('COMPLETED')} />
            <CountTile label="Pending" isTask count={figures.growthPending} onPress={openGrowth('PENDING')} />
          </Tiles>
        </Box>

        <Box title="SAM And Underweight Children" onView={openMalnourished('SAM')}>
          <MonthChoice chosen={figures.month} onChoose={figures.chooseMonth} />
          <Tiles>
            <CountTile label="SAM Children" isTask count={figures.sam} onPress={openMalnourished('SAM')} />
            <CountTile label="Underweight Children" isTask count={figures.underWeight} onPress={openMalnourished('UNDERWEIGHT')} />
          </Tiles>
        </Box>

        <Box title="Low Birth Weight" time={thisMonth} onView={() => openOnline(() => open('LowBirthWeightList'))}>
          <Tiles>
            <CountTile label="New Born" count={figures.newBorn.total} onPress={refuseOffline}>
              <GirlsAndBoys {...figures.newBorn} />
            </CountTile>
            <CountTile label="Low Birth Weight" count={figures.lowBirthWeight.total} onPress={refuseOffline}>
              <GirlsAndBoys {...figures.lowBirthWeight} />
            </CountTile>
          </Tiles>
        </Box>
      </ScrollView>
    </Screen>
  );
}

function GirlsAndBoys({ girls, boys }: Omit<ChildFigures, 'total'>) {
  return (
    <View style={styles.children}>
      <Share icon="face-woman-outline" label="Girls" count={girls} />
      <Share icon="face-man-outline" label="Boys" count={boys} />
    </View>
  );
}

function Share({ icon, label, count }: { icon: IconName; label: string; count: number }) {
  const { t } = useI18n();
  return (
    <View role="img" aria-label={`${t(label)}: ${count}`} style={styles.share}>
      <Icon name={icon} size={20} color={COLOR.CLOUD_BURST} />
      <CustomText style={styles.shareText}>{count}</CustomText>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { paddingBottom: 24 },
  lead: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    marginTop: 16,
    marginHorizontal: 20,
  },
  leadText: { flexShrink: 1, ...LOOK.heading },
  date: { fontFamily: FONT_FAMILY.POPPINSMEDIUM, fontSize: FONT_SIZE.f13, color: COLOR.STEEL_GREY },
  children: { flexDirection: 'row', gap: 16, marginTop: 8 },
  share: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  shareText: { fontFamily: FONT_FAMILY.POPPINSMEDIUM, fontSize: FONT_SIZE.f13, color: COLOR.CLOUD_BURST },
});
