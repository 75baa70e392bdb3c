import { useI18n } from '../../core/i18n';
import { useBackButton } from '../../core/navigation';
import { showError } from '../../core/toast';
import { getStockSettings } from '../../storage/day/stockSettings';
import { CountedTabs } from '../../ui/containers';
import { inLanguage } from '../../ui/dates';
import { AppBar } from '../../ui/frames';
import { useLoad } from '../../ui/hooks';
import { FullScreenLoader } from '../../ui/loaders';
import { Screen } from '../../ui/Screen';
import { useToday } from '../../ui/useToday';
import { fetchRegister, receiptsSaved } from './register';
import { StockPage } from './StockPage';

/** The month's stock: what is required, what was received and what was distributed. */
export function StockRegister() {
  const { lang } = useI18n();
  const today = useToday();
  const month = inLanguage(today, lang).format('MMMM YYYY');
  const saved = receiptsSaved.useValue();
  const { data: register, isLoading } = useLoad(
    () => {
      void getStockSettings();
      return fetchRegister(today);
    },
    { on: 'mount', key: [month, saved], onFault: showError },
  );
  useBackButton();

  return (
    <Screen>
      <AppBar title="Stock Register" subtitle={month} />
      {isLoading ? (
        <FullScreenLoader />
      ) : (
        register && (
          <CountedTabs
            tabs={[
              { name: 'THRScreen', label: 'THR (TAKE HOME RATION)', scene: <StockPage kind="thr" register={register} /> },
              { name: 'HCMScreen', label: 'HCM (HOT COOKED MEAL)', scene: <StockPage kind="hcm" register={register} /> },
            ]}
          />
        )
      )}
    </Screen>
  );
}
