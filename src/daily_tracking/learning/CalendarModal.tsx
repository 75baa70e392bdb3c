import dayjs from 'dayjs';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { useI18n } from '../../core/i18n';
import type { RootState } from '../../core/store/appStore';
import { columnWidth } from '../../ui/columns';
import { inLanguage } from '../../ui/dates';
import { Overlay } from '../../ui/fields/Overlay';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../../ui/tokens';
import { calendarOf } from './month';

const WEEK = ['Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat', 'Sun'];
const COMPLETE = '#527CDC';
const INCOMPLETE = '#F88E87';

/** The month, with the days whose learning is complete. */
export function CalendarModal({ day, onClose }: { day: string; onClose: () => void }) {
  const { lang } = useI18n();
  const { ecceActivityData, ecceMonthlyData } = useSelector((state: RootState) => state.ecce);
  return (
    <Overlay onClose={onClose}>
      <View style={styles.card}>
        <CustomText role="heading" style={styles.title}>
          {inLanguage(dayjs(day), lang).format('MMMM, YYYY')}
        </CustomText>
        <View style={styles.grid}>
          {WEEK.map(name => (
            <VeloraText key={name} style={[styles.tile, styles.weekday]}>
              {name}
            </VeloraText>
          ))}
          {calendarOf(ecceActivityData, ecceMonthlyData, day).map(({ date, dayOfMonth, isComplete, isGrey }) => (
            <View key={date} style={styles.tile}>
              <View style={[styles.disc, isComplete !== undefined && { backgroundColor: isComplete ? COMPLETE : INCOMPLETE }]}>
                <CustomText style={[styles.number, isGrey && styles.grey, isComplete !== undefined && { color: COLOR.WHITE }]}>
                  {dayOfMonth}
                </CustomText>
              </View>
            </View>
          ))}
        </View>
        <View style={styles.legend}>
          <Mark color={INCOMPLETE} text="Incomplete" />
          <Mark color={COMPLETE} text="Complete" />
        </View>
      </View>
    </Overlay>
  );
}

const Mark = ({ color, text }: { color: string; text: string }) => (
  <View style={styles.mark}>
    <View style={[styles.dot, { backgroundColor: color }]} />
    <VeloraText style={styles.number}>{text}</VeloraText>
  </View>
);

const styles = StyleSheet.create({
  card: { width: '100%', maxWidth: 380, padding: 16, borderRadius: 16, backgroundColor: COLOR.WHITE },
  title: {
    marginBottom: 12,
    ...LOOK.heading,
    textAlign: 'center',
  },
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  tile: { width: columnWidth(7), height: 44, alignItems: 'center', justifyContent: 'center' },
  weekday: {
    minHeight: 28,
    fontFamily: FONT_FAMILY.POPPINSMEDIUM,
    fontSize: FONT_SIZE.f12,
    color: COLOR.STEEL_GREY,
    textAlign: 'center',
  },
  disc: LOOK.disc(34),
  number: LOOK.text,
  grey: { color: '#a0a0a0' },
  legend: {
    marginTop: 12,
    paddingTop: 12,
    flexDirection: 'row',
    justifyContent: 'space-around',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: COLOR.SILVER_APPROX,
  },
  mark: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  dot: { width: 10, height: 10, borderRadius: 5 },
});
