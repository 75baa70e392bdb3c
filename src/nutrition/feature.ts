import type { Feature } from '../core/feature';
import { setFaceKeeper } from '../storage/cache/listWatchers';

export default {
  screens: {
    AddReceivedStock: () => require('./stock/AddReceivedStock').AddReceivedStock,
    StockRegister: () => require('./stock/StockRegister').StockRegister,
    StockRegisterDetail: () => require('./stock/StockRegisterDetail').StockRegisterDetail,
    THR: () => require('./days/THR').THR,
    ThrBeneficiarySuccess: () => require('./distribution/ThrBeneficiarySuccess').ThrBeneficiarySuccess,
    THRHCMDailyActvity: () => require('./distribution/THRHCMDailyActvity').THRHCMDailyActvity,
    THRHCMNewDailyActvity: () => require('./distribution/THRHCMNewDailyActvity').THRHCMNewDailyActvity,
    ThrList: () => require('./days/ThrList').ThrList,
    WillingTHR: () => require('./option/WillingTHR').WillingTHR,
  },
  start: () => setFaceKeeper((fresh, cached) => require('./faces').withHeldFaces(fresh, cached)),
} satisfies Feature;
