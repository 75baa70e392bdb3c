import type { Feature } from '../core/feature';
import { setFaceDataMerge } from '../storage/cache/listWatchers';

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
  start: () => setFaceDataMerge((fresh, cached) => require('./faces').withFaces(fresh, cached)),
} satisfies Feature;
