import type { ListRecord } from '../storage/cache/lists';
import { TaskCounts } from '../ui/results/afterTask';
import type { ThrDaysListItem } from './days/days';
import type { ReceiptKind } from './stock/receipt';
import type { Eligibility, ReceivedStock } from './stock/register';

declare module '../core/navigation' {
  interface RouteParams {
    THRHCMNewDailyActvity: { screentype: string };
    THRHCMDailyActvity: { screentype: string };
    ThrBeneficiarySuccess: { beneficiaryData?: { name?: string; name_native?: string; last_thr?: number | string }; isHcmGiven: boolean };
    StockRegister: undefined;
    StockRegisterDetail: { stockDetails: ReceivedStock };
    AddStock: ReceiptKind & { stockSetting: Eligibility };
    ThrList: ({ screen?: string } & TaskCounts) | undefined;
    THR: { thr: ThrDaysListItem & TaskCounts };
    WillingTHR: { beneficiary: ListRecord };
  }
}
