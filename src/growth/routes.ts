import type { ListRecord } from '../storage/cache/lists';
import { TaskCounts } from '../ui/results/afterTask';
import type { AncList, AncVisit } from './antenatal/visits';

declare module '../core/navigation' {
  interface RouteParams {
    GrowthMonitoring: {
      beneficiary: (ListRecord & TaskCounts) | undefined;
      /** Her type. */
      listKey: string;
      userName?: string;
      /** "PENDING" and "COMPLETED" lead back to that tab of the growth lists. */
      screenName?: string;
      fromScreen?: string;
    };
    GrowthMonitoringList: { screen: 'COMPLETED' | 'PENDING' } & TaskCounts;
    /** On "UNDERWEIGHT", else on "SAM". */
    SamUnderweightList: { screen?: string };
    LowBirthWeightList: undefined;
    GrowthMonitoringTable: { beneficiary: ListRecord };
    GraphData: { beneficiary_id: ListRecord['id']; name?: string };
    BMIGraph: { beneficiary: ListRecord };
    ANCDetail: { beneficiary: ListRecord };
    AddANCDetail: { beneficiary: ListRecord; ancNumber: number; ancDueDate?: AncVisit['anc_due_date']; ancData: AncList };
    ANCDetailSubmit: { beneficiary_id: ListRecord['id']; name?: string; /** "YYYY-MM-DD" */ anc_date: string };
    SelectBeneficiaryVaccination: undefined;
    /** `beneficiaryType` is the category's label, `beneficiaryTypeName` its type. */
    VaccinationList: { beneficiaryType: string; beneficiaryTypeName: string; screen?: 'DUE' | 'COMPLETED' | 'OVERDUE' };
    Vaccination: { beneficiary: { id: number | string } };
    UWinVaccination: undefined;
  }
}
