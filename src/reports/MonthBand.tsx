import { StyleSheet } from 'react-native';
import { LOOK } from '../ui/look';
import { VeloraText } from '../ui/text';
import { monthText } from './month';
import { useReportMonth } from './slice';

export const MonthBand = () => <VeloraText style={styles.band}>{monthText(useReportMonth(), 'MMMM')}</VeloraText>;

const styles = StyleSheet.create({ band: { ...LOOK.heading, padding: 12, textAlign: 'center', backgroundColor: '#F6F6F6' } });
