import { ScrollView, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { Api, dataOf, postSealed } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import type { ListRecord } from '../../storage/cache/lists';
import { AppBar } from '../../ui/frames';
import { useLoad } from '../../ui/hooks';
import { LOOK } from '../../ui/look';
import { NothingToShow } from '../../ui/NothingToShow';
import { Screen } from '../../ui/Screen';
import { CustomText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { useToday } from '../../ui/useToday';
import { Chart } from './Chart';
import { bandLegend, rangeOf, readSeries, type Graph, type SeriesConfig } from './reply';

interface BodyMass {
  currentStatus?: { bmi?: number | string | null; bmiUnit?: string | null; health?: string | null; color?: string | null } | null;
  graph?: Graph | null;
}

const TITLE = 'Body Mass Index (BMI)';
const BAND: SeriesConfig = { drawCircles: false, lineWidth: 0.2, drawFilled: true, fillAlpha: 200 };
const OWN: SeriesConfig = { drawCircles: true, circleRadius: 3, lineWidth: 1, drawFilled: false };

const load = async ({ id, beneficiary_type, dob }: ListRecord) =>
  dataOf(
    await postSealed<BodyMass>(Api.GET_BMI_GRAPH_DATA, { awc_id: sessionIds().awc_id, beneficiary_id: id, beneficiary_type, dob }),
    {},
  );

/** A girl's or a young mother's body mass index over the bands of her age. */
export function BMIGraph({ route: { params } }: ScreenProps<'BMIGraph'>) {
  const { beneficiary } = params;
  return beneficiary ? <BodyMassOf key={beneficiary.id} girl={beneficiary} /> : <NothingToShow title={TITLE} />;
}

function BodyMassOf({ girl }: { girl: ListRecord }) {
  const { t } = useI18n();
  const today = useToday();
  const { data, isLoading } = useLoad(() => load(girl), { on: 'mount' });
  useBackButton();

  const { bmi, bmiUnit, health, color } = data?.currentStatus ?? {};
  const lines = data?.graph?.dataSets ?? [];
  const verdict = <CustomText style={{ color: color || '#000' }}>{t(health ?? '')}</CustomText>;

  return (
    <Screen>
      <AppBar title={TITLE} />
      <ScrollView bounces={false} showsVerticalScrollIndicator={false} contentContainerStyle={styles.page}>
        <View style={styles.band}>
          <CustomText style={LOOK.heading}>{girl.name}</CustomText>
          <CustomText style={LOOK.text}>
            {t('Age')} <CustomText style={LOOK.label}>{girl.dob && `${today.diff(girl.dob, 'year')} y`}</CustomText>
          </CustomText>
          <CustomText style={LOOK.text}>
            {t('Current BMI Status')}{' '}
            <CustomText style={LOOK.label}>
              {!!bmi && `${bmi} ${t(bmiUnit ?? '')} (`}
              {verdict}
              {!!bmi && ')'}
            </CustomText>
          </CustomText>
        </View>
        <Chart
          label={TITLE}
          height={380}
          isLoading={isLoading}
          series={lines.map((line, place) => readSeries(line, place === lines.length - 1 ? OWN : BAND))}
          xAxis={{ range: rangeOf(data?.graph?.xMinMax, [14, 19]), labels: 6, leastStep: 1 }}
          yAxis={{ range: rangeOf(data?.graph?.yMinMax, [10, 50]), labels: 18, leastStep: 2 }}
          xCaption="Age (In years)"
          yCaption={`${t('BMI')} (${t(bmiUnit || 'Kg/m²')})`}
          legend={bandLegend(lines, ({ label }) => label)}
          zooms
        />
      </ScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { gap: 16, padding: 16, paddingTop: 4 },
  band: { gap: 4, padding: 12, borderRadius: 10, backgroundColor: COLOR.VERY_LIGHT_BLUE },
});
