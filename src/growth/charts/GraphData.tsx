import { Image } from 'expo-image';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { Api, dataOf, postSealed } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { FactCells, FactLines } from '../../ui/facts';
import { AppBar } from '../../ui/frames';
import { useLoad } from '../../ui/hooks';
import { appImages } from '../../ui/images';
import { LoaderData } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { ResultPage } from '../../ui/results/ResultPage';
import { Screen } from '../../ui/Screen';
import { CustomText } from '../../ui/text';
import { COLOR, FONT_FAMILY } from '../../ui/tokens';
import { Chart, Dot } from './Chart';
import { rangeOf, readSeries, type Graph } from './reply';

interface WeightGain {
  age?: string;
  pregnancy_month?: string | number;
  anc_status?: string;
  current_status?: string;
  chartData?: Graph | null;
}

const NOTES = [
  { dots: ['#81A0E5'], lead: 'Actual weight gain', text: ['is calculated as per the weight recorded at the time of', 'ANC 1'] },
  {
    dots: ['#F1BFBC', '#FFCAA3'],
    lead: 'Recommended weight gain',
    text: ['is as per the BMI nutritional status (underweight/', 'normal/overweight)'],
  },
];

/** A pregnant woman's gain of weight against the recommended one. */
export function GraphData({ route: { params } }: ScreenProps<'GraphData'>) {
  const { beneficiary_id, name } = params;
  const { t } = useI18n();
  const { data, isLoading } = useLoad(
    async () => dataOf(await postSealed<WeightGain>(Api.WEIGHT_GRAPH_DATA, { awc_id: sessionIds().awc_id, beneficiary_id }), {}),
    { on: 'mount', key: beneficiary_id, enabled: !!beneficiary_id },
  );
  useBackButton();

  if (isLoading) return <WeightLoading />;
  const graph = data?.chartData;
  const lines = graph?.dataSets ?? [];
  return (
    <Screen>
      <AppBar title="Gestational Weight Gain" />
      <ScrollView bounces={false} contentContainerStyle={styles.page}>
        <View style={styles.woman}>
          <CustomText style={LOOK.heading}>{name}</CustomText>
          <FactLines
            facts={[
              ['Age', data?.age],
              ['Pregnancy Month', data?.pregnancy_month],
            ]}
          />
        </View>
        <FactCells
          facts={[
            ['ANC 1 Nutritional Status', data?.anc_status],
            ['Weight gain', data?.current_status],
          ]}
        />
        <Chart
          label="Gestational Weight Gain"
          height={320}
          series={lines.map(line => readSeries(line, { drawCircles: true }))}
          xAxis={{ range: rangeOf(graph?.xMinMax, [0, 1]), labels: 8, leastStep: 1 }}
          yAxis={{ range: rangeOf(graph?.yMinMax, [0, 1]), labels: 15, leastStep: 1 }}
          xCaption="Pregnancy Weeks"
          yCaption="Weight Gain (kg)"
          legend={lines.map(({ label = '', config }) => ({
            label,
            color: config?.color,
            holeColor: config?.circleHoleColor ?? COLOR.WHITE,
          }))}
        />
        <View style={styles.notes}>
          {NOTES.map(({ dots, lead, text }) => (
            <View key={lead} style={styles.note}>
              <View style={styles.dots}>
                {dots.map(color => (
                  <Dot key={color} color={color} />
                ))}
              </View>
              <CustomText style={styles.noteText}>
                <CustomText style={styles.lead}>{t(lead)}</CustomText> {text.map(part => t(part)).join(' ')}
              </CustomText>
            </View>
          ))}
        </View>
      </ScrollView>
    </Screen>
  );
}

const WeightLoading = () => (
  <Screen>
    <ResultPage
      picture={<Image source={appImages.WEIGHT_LOADING} contentFit="contain" style={styles.picture} />}
      title="Please wait"
      lines={['Generating Gestational Weight Gain Graph']}
    >
      <LoaderData />
    </ResultPage>
  </Screen>
);

const styles = StyleSheet.create({
  page: { gap: 16, padding: 16, paddingTop: 4 },
  woman: { gap: 4 },
  notes: { gap: 8, padding: 12, borderRadius: 10, backgroundColor: COLOR.WILD_SAND },
  note: { flexDirection: 'row', gap: 8 },
  dots: { gap: 4, paddingTop: 3 },
  noteText: { ...LOOK.note, flex: 1 },
  lead: { fontFamily: FONT_FAMILY.POPPINSSEMIBOLD, color: COLOR.BLACK2 },
  picture: { width: 160, height: 160 },
});
