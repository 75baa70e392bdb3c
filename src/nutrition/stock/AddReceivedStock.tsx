import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useServesGirls } from '../../core/aspirationalDistricts';
import { DATE_FORMATS } from '../../core/dates';
import { useI18n } from '../../core/i18n';
import { useBackButton, useNavigation, type ScreenProps } from '../../core/navigation';
import { pauseBeforeSave, sleep } from '../../core/timing';
import { SuccessAnimation } from '../../ui/animations';
import { VeloraDatePicker } from '../../ui/dates';
import { AppBar, BottomButton } from '../../ui/frames';
import { useOpenedAt, useSubmit, useWhenShown } from '../../ui/hooks';
import { LOOK } from '../../ui/look';
import { NothingToShow } from '../../ui/NothingToShow';
import { ResultPopup } from '../../ui/results/ResultPage';
import { Screen } from '../../ui/Screen';
import { CustomTextInput } from '../../ui/text';
import { COLOR, TOUCH_SIZE } from '../../ui/tokens';
import { useToday } from '../../ui/useToday';
import { useStockSetting } from '../useStockSetting';
import { asQuantity, earliestReceipt, receivedCounts, saveReceipt, totalReceived, type Quantities, type ReceiptKind } from './receipt';
import { categoriesServed, NO_QUANTITIES, type Eligibility, type StockCategory } from './register';
import { StockTable } from './StockTable';

const SAVE_DELAY_MS = 500;
const ADDED = 'Stock has been added successfully';
const SUCCESS_MS = 2000;

/** Records a delivery. */
export function AddReceivedStock({ route: { params } }: ScreenProps<'AddStock'>) {
  const { title, unit, snp_type, stockSetting } = params;
  if (!title || !unit || !snp_type || !stockSetting) return <NothingToShow title="Add Stock" />;
  return <Entry key={`${snp_type} ${unit}`} kind={{ title, unit, snp_type }} eligible={stockSetting} />;
}

function Entry({ kind, eligible }: { kind: ReceiptKind; eligible: Eligibility }) {
  const { t } = useI18n();
  const navigation = useNavigation();
  const today = useToday();
  const [setting] = useState(useStockSetting());
  const categories = categoriesServed(useServesGirls());
  const [typed, setTyped] = useState<Quantities>({});
  const [received_date, setDate] = useState(today.format(DATE_FORMATS.YYYY_MM_DD));
  const openedAt = useOpenedAt();
  const [showsSuccess, setShowsSuccess] = useState(false);
  useBackButton();

  const whenShown = useWhenShown();
  const tellSuccess = async () => {
    setShowsSuccess(true);
    await sleep(SUCCESS_MS);
    setShowsSuccess(false);
    whenShown(navigation.goBack);
  };
  const { submit, isSent: isBusy } = useSubmit(
    async () => {
      const counts = receivedCounts(typed, kind, setting);
      if (!counts) throw new Error(NO_QUANTITIES);
      await pauseBeforeSave(SAVE_DELAY_MS);
      await saveReceipt({ snp_type: kind.snp_type, received_date, counts }, openedAt);
    },
    { about: t(kind.title), success: ADDED, after: tellSuccess },
  );

  const total = totalReceived(typed);
  const canAdd = total > 0 && !isBusy;
  const fieldOf = ({ abbr, title, subtitle = '' }: StockCategory) => (
    <CustomTextInput
      aria-label={`${t(title)} ${t(subtitle)}`.trim()}
      value={typed[abbr] ?? ''}
      onChangeText={text => setTyped(held => ({ ...held, [abbr]: asQuantity(text) }))}
      keyboardType="number-pad"
      maxLength={kind.unit === 'grams' ? 6 : 3}
      style={styles.field}
    />
  );

  return (
    <Screen>
      <AppBar title={kind.title} />
      <ScrollView contentContainerStyle={styles.page} keyboardShouldPersistTaps="handled">
        <StockTable
          columns={[kind.unit === 'Packets' ? 'Stock received (Packets)' : 'Stock received (grams)']}
          lines={[
            ...categories.map(category => ({ ...category, cells: eligible[category.abbr] ? [fieldOf(category)] : undefined })),
            { title: 'Total', cells: [total], isTotal: true },
          ]}
        />
        <VeloraDatePicker
          label="Stock received date *"
          mandate
          date={received_date}
          minDate={earliestReceipt(today)}
          changeDate={setDate}
        />
      </ScrollView>
      <BottomButton text="Add Stock" isDisable={!canAdd} onPress={() => submit()} customStyle={styles.blue} />
      {showsSuccess && <ResultPopup picture={<SuccessAnimation loop />} title={ADDED} onBack={() => setShowsSuccess(false)} />}
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { gap: 16, padding: 12 },
  field: {
    ...LOOK.text,
    height: TOUCH_SIZE,
    marginHorizontal: 8,
    padding: 0,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: COLOR.SILVER_APPROX,
    textAlign: 'center',
  },
  blue: { backgroundColor: COLOR.LIGHT_BLUE },
});
