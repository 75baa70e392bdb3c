import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { useServesGirls } from '../../core/aspirationalDistricts';
import { useNavigation } from '../../core/navigation';
import type { RootState } from '../../core/store/appStore';
import { useLoad } from '../../ui/hooks';
import { Icon, type IconName } from '../../ui/Icon';
import { EmptyList } from '../../ui/lists';
import { LoaderData } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, FONT_SIZE, TOUCH_SIZE } from '../../ui/tokens';
import { useToday } from '../../ui/useToday';
import type { Kind } from '../row';
import { useStockSetting } from '../useStockSetting';
import type { ReceiptKind } from './receipt';
import {
  categoriesServed,
  eligibilityOf,
  fetchReceived,
  NO_QUANTITIES,
  receivedOn,
  stockFigures,
  type ReceivedStock,
  type Register,
} from './register';
import { NOTICE_GROUND, StockTable, type StockLine } from './StockTable';

interface Page {
  columns: string[];
  entryTitle: string;
  buttons: { caption: string; icon: IconName; unit: ReceiptKind['unit'] }[];
}

const PAGES: Record<Kind, Page> = {
  thr: {
    columns: ['Stock required (Packets)', 'Stock received (Packets)', 'Stock distributed (Packets)'],
    entryTitle: 'Add THR Stock Received',
    buttons: [{ caption: 'Add THR Stock Received', icon: 'package-variant-plus', unit: 'Packets' }],
  },
  hcm: {
    columns: ['Stock required (grams)', 'Stock received (grams)', 'Stock distributed (grams)'],
    entryTitle: 'Add HCM Stock Received',
    buttons: [
      { caption: 'Add HCM Stock Received in Packets', icon: 'package-variant-plus', unit: 'Packets' },
      { caption: 'Add HCM Stock Received as ration', icon: 'weight-gram', unit: 'grams' },
    ],
  },
};

/** One tab of the register: the table, the month's receipts, and the way to a new one. */
export function StockPage({ kind, register }: { kind: Kind; register: Register }) {
  const { columns, entryTitle, buttons } = PAGES[kind];
  const navigation = useNavigation();
  const today = useToday();
  const received = useLoad(() => fetchReceived(today, kind), { on: 'mount' });
  const isDefault = useSelector((state: RootState) => state.user.isDefaultStockSetting);
  const stockSetting = eligibilityOf(useStockSetting(), kind);
  const categories = categoriesServed(useServesGirls());

  const lines = Object.keys(register).flatMap((key): StockLine[] => {
    if (key === 'total') return [{ title: 'Total', cells: stockFigures(register, key, kind), isTotal: true }];
    const category = categories.find(({ abbr }) => abbr === key);
    return category ? [{ ...category, cells: stockSetting[key] ? stockFigures(register, key, kind) : undefined }] : [];
  });

  if (lines.length === 0) {
    return (
      <View style={styles.middle}>
        <EmptyList text="No Data Found!" />
      </View>
    );
  }
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <StockTable columns={columns} lines={lines} shadesFirst={isDefault} />
      {isDefault && (
        <View style={styles.notice}>
          <Icon name="alert-outline" size={20} color={COLOR.BROWN} />
          <VeloraText style={styles.noticeText}>{NO_QUANTITIES}</VeloraText>
        </View>
      )}
      {received.isLoading && <LoaderData />}
      {!!received.data?.length && <StockReceivedList kind={kind} receipts={received.data} />}
      <View style={styles.buttons}>
        {buttons.map(({ caption, icon, unit }) => (
          <Pressable
            key={caption}
            role="button"
            onPress={() => navigation.navigate('AddStock', { title: entryTitle, unit, snp_type: kind, stockSetting })}
            style={styles.button}
          >
            <View style={styles.disc}>
              <Icon name={icon} size={28} color={COLOR.WHITE} />
            </View>
            <View style={styles.pointer} />
            <VeloraText style={styles.caption}>{caption}</VeloraText>
          </Pressable>
        ))}
      </View>
    </ScrollView>
  );
}

function StockReceivedList({ kind, receipts }: { kind: Kind; receipts: ReceivedStock[] }) {
  const navigation = useNavigation();
  const showsUnit = kind === 'hcm';
  return (
    <View style={styles.card}>
      <View style={styles.receipt}>
        <VeloraText style={[styles.head, styles.date]}>Stock received date</VeloraText>
        <VeloraText style={[styles.head, styles.figure]}>{showsUnit ? 'Total' : 'Total (Packets)'}</VeloraText>
        {showsUnit && <VeloraText style={[styles.head, styles.figure]}>Unit</VeloraText>}
        <View style={styles.arrow} />
      </View>
      {receipts.map((stockDetails, at) => (
        <Pressable
          key={at}
          role="button"
          onPress={() => navigation.navigate('StockRegisterDetail', { stockDetails })}
          style={[styles.receipt, styles.ruled]}
        >
          <CustomText style={[LOOK.text, styles.date]}>{receivedOn(stockDetails)}</CustomText>
          <CustomText style={[LOOK.text, styles.figure]}>{stockDetails.total_count}</CustomText>
          {showsUnit && <VeloraText style={[LOOK.text, styles.figure]}>{stockDetails.unit === 'packets' ? 'Packets' : 'Grams'}</VeloraText>}
          <Icon name="chevron-right" color={COLOR.STEEL_GREY} style={styles.arrow} />
        </Pressable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  middle: { flex: 1, justifyContent: 'center' },
  page: { gap: 14, padding: 12 },
  notice: { flexDirection: 'row', alignItems: 'center', gap: 10, padding: 12, borderRadius: 12, backgroundColor: NOTICE_GROUND },
  noticeText: { ...LOOK.note, flex: 1, color: COLOR.BLACK2 },
  card: { ...LOOK.card, paddingHorizontal: 10 },
  receipt: { minHeight: TOUCH_SIZE, flexDirection: 'row', alignItems: 'center' },
  ruled: { borderTopWidth: 1, borderColor: COLOR.MERCURY_SOLID },
  head: { ...LOOK.label, fontSize: FONT_SIZE.f12 },
  date: { flex: 1.6 },
  figure: { flex: 1, textAlign: 'center' },
  arrow: { width: 24 },
  buttons: { flexDirection: 'row', justifyContent: 'center', gap: 20 },
  button: { maxWidth: '44%', alignItems: 'center' },
  disc: { ...LOOK.disc(52), backgroundColor: COLOR.ROMAN_APPROX },
  pointer: {
    width: 10,
    height: 10,
    marginTop: 6,
    marginBottom: -5,
    transform: [{ rotate: '45deg' }],
    backgroundColor: COLOR.VERYLIGHTPINK,
  },
  caption: {
    ...LOOK.note,
    overflow: 'hidden',
    padding: 8,
    borderRadius: 8,
    backgroundColor: COLOR.VERYLIGHTPINK,
    color: COLOR.BLACK2,
    textAlign: 'center',
  },
});
