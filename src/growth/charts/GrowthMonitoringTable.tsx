import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { showError } from '../../core/toast';
import type { ListRecord } from '../../storage/cache/lists';
import { Toggle } from '../../ui/choices';
import { FactCell, FactCells } from '../../ui/facts';
import { Header } from '../../ui/headers';
import { useLoad } from '../../ui/hooks';
import { Spinner } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { NothingToShow } from '../../ui/NothingToShow';
import { Screen } from '../../ui/Screen';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { useToday } from '../../ui/useToday';
import { Chart } from './Chart';
import { getAge } from './history';
import { HistoryTable } from './HistoryTable';
import { bandLegend, mayShowMarker, numberOr, readSeries } from './reply';
import { loadHistory } from './requests';
import { useChildCharts, type GrowthChartMarker } from './useChildCharts';

/** How one child has grown: three charts, and the recent measurements. */
export function GrowthMonitoringTable({ route: { params } }: ScreenProps<'GrowthMonitoringTable'>) {
  const { beneficiary } = params;
  return beneficiary ? <History key={beneficiary.id} child={beneficiary} /> : <NothingToShow title="Growth History" />;
}

function History({ child }: { child: ListRecord }) {
  const { t } = useI18n();
  const today = useToday();
  const [isFullHistory, setFullHistory] = useState(false);
  const markers = useChildCharts(child, isFullHistory);
  const history = useLoad(() => loadHistory(child), { onFault: showError });
  useBackButton();

  return (
    <Screen>
      <Header title="Growth History" hasBackButton />
      <ScrollView contentContainerStyle={styles.page}>
        <CustomText style={LOOK.heading}>{child.name}</CustomText>
        <FactCells
          facts={[
            ['Age', getAge(child.dob, today)],
            ['Gender', child.gender === 'M' ? 'Male' : 'Female'],
          ]}
        >
          <FactCell label="Full History">
            <View style={styles.switch}>
              <Toggle
                accessibilityLabel={t('Full History')}
                isOn={isFullHistory}
                trackColour={isFullHistory ? COLOR.ROMAN_APPROX : COLOR.SILVER_APPROX}
                onToggle={() => setFullHistory(!isFullHistory)}
              />
            </View>
          </FactCell>
        </FactCells>
        {markers ? (
          markers.map((marker, place) => <ChildChart key={place} {...marker} />)
        ) : (
          <View style={styles.waiting}>
            <Spinner />
            <VeloraText style={styles.middle}>Growth Chart Graph will be generated soon</VeloraText>
          </View>
        )}
        <HistoryTable rows={history.data} isLoading={history.isLoading} />
      </ScrollView>
    </Screen>
  );
}

function ChildChart({ graphType, xAxisLabel, yAxisLabel, datasets, ...bounds }: GrowthChartMarker) {
  const lines = datasets ?? [];
  return (
    <View style={styles.chart}>
      <VeloraText role="heading" style={styles.middle}>
        {graphType}
      </VeloraText>
      <Chart
        label={graphType ?? ''}
        series={lines.map(line => readSeries(line))}
        xAxis={{ range: [numberOr(bounds.xAxisMinimum, 0), numberOr(bounds.xAxisMaximum, 1)] }}
        yAxis={{ range: [numberOr(bounds.yAxisMinimum, 0), numberOr(bounds.yAxisMaximum, 1)] }}
        xCaption={xAxisLabel ?? ''}
        yCaption={yAxisLabel ?? ''}
        legend={bandLegend(lines)}
        zooms
        marks={point => mayShowMarker(lines, point)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { gap: 16, padding: 16 },
  switch: { marginVertical: -5 },
  waiting: { alignItems: 'center', gap: 12, paddingVertical: 48 },
  middle: { ...LOOK.label, textAlign: 'center' },
  chart: { paddingBottom: 16, borderBottomWidth: 1, borderColor: COLOR.MERCURY_SOLID },
});
