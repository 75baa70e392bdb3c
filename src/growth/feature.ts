import { extendProfile } from '../beneficiaries';
import type { Feature } from '../core/feature';
import { askRegistry, uwinSlice, uwinWatcher } from './vaccination/uwinSlice';

export default {
  screens: {
    GrowthMonitoring: () => require('./entry/GrowthMonitoring').GrowthMonitoring,
    GrowthMonitoringList: () => require('./lists/GrowthMonitoringList').GrowthMonitoringList,
    SamUnderweightList: () => require('./lists/SamUnderweightList').SamUnderweightList,
    LowBirthWeightList: () => require('./lists/LowBirthWeightList').LowBirthWeightList,
    GrowthMonitoringTable: () => require('./charts/GrowthMonitoringTable').GrowthMonitoringTable,
    GraphData: () => require('./charts/GraphData').GraphData,
    BMIGraph: () => require('./charts/BMIGraph').BMIGraph,
    ANCDetails: () => require('./antenatal/ANCDetails').ANCDetails,
    AddANCDetail: () => require('./antenatal/AddANCDetail').AddANCDetail,
    SuccessANCSubmission: () => require('./antenatal/SuccessANCSubmission').SuccessANCSubmission,
    SelectBeneficiaryVaccination: () => require('./vaccination/SelectBeneficiaryVaccination').SelectBeneficiaryVaccination,
    VaccinationList: () => require('./vaccination/VaccinationList').VaccinationList,
    Vaccination: () => require('./vaccination/Vaccination').Vaccination,
    UWinVaccination: () => require('./vaccination/UWinVaccination').UWinVaccination,
  },
  slices: [uwinSlice],
  watchers: [uwinWatcher],
  start: () => extendProfile({ onShown: ({ health_id }) => askRegistry(health_id) }),
} satisfies Feature;
