import { ScrollView, StyleSheet } from 'react-native';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { AppBar } from '../../ui/frames';
import { NothingToShow } from '../../ui/NothingToShow';
import { Screen } from '../../ui/Screen';
import { BenificiaryMapper, receivedOn } from './register';
import { StockTable } from './StockTable';

/** What one delivery brought for each category. */
export function StockRegisterDetail({ route: { params } }: ScreenProps<'StockRegisterDetail'>) {
  const { stockDetails } = params;
  useBackButton();
  if (!stockDetails) return <NothingToShow title="Stock Register" />;

  const lines = BenificiaryMapper.map(category => ({ ...category, cells: [stockDetails[`${category.abbr}_rec_count`]] }));
  return (
    <Screen>
      <AppBar title={receivedOn(stockDetails)} />
      <ScrollView contentContainerStyle={styles.page}>
        <StockTable
          columns={[stockDetails.unit === 'packets' ? 'Stock received (Packets)' : 'Stock received (Grams)']}
          lines={[
            ...lines.filter(({ cells }) => Number(cells[0]) > 0),
            { title: 'Total', cells: [stockDetails.total_count], isTotal: true },
          ]}
        />
      </ScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({ page: { padding: 12 } });
