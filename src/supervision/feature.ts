import type { Feature } from '../core/feature';
import { meetDetailsSlice } from './meetDetails';

export default {
  slices: [meetDetailsSlice],
  screens: {
    SupportiveSupervissionHome: () => require('./home/SupportiveSupervissionHome').SupportiveSupervissionHome,
    SSSubMenu: () => require('./menu/SSSubMenu').SSSubMenu,
    MyProfileScreen: () => require('./menu/MyProfileScreen').MyProfileScreen,
    MyAssignedProject: () => require('./menu/MyAssignedProject').MyAssignedProject,
    JobAidsScreen: () => require('./jobAids/JobAidsScreen').JobAidsScreen,

    AWCList: () => require('./centres/AWCList').AWCList,
    DashBoard: () => require('./centres/DashBoard').DashBoard,
    MeetingScreen: () => require('./centres/MeetingScreen').MeetingScreen,
    MeetingIssueActionScreen: () => require('./centres/MeetingIssueActionScreen').MeetingIssueActionScreen,
    MyPreferenceScreen: () => require('./performance/MyPreferenceScreen').MyPreferenceScreen,
    MyPreformance: () => require('./performance/MyPreformance').MyPreformance,

    MyTabs: () => require('./dashboards/MyTabs').CommonDashBoard,
    DashboardNewList: () => require('./dashboards/MyTabs').DashboardNewList,
    DailyStatus: () => require('./dashboards/MyTabs').alone('Daily Status'),
    GrowthMonitoringDashboard: () => require('./dashboards/MyTabs').alone('Growth Monitoring'),
    SupplementaryNutritionNew: () => require('./dashboards/MyTabs').alone('Supplementary Nutrition'),
    BeneficiarySelfRegistration: () => require('./dashboards/MyTabs').alone('Beneficiary Self Registration'),
    GestationalWeightGain: () => require('./dashboards/MyTabs').alone('Gestational Weight Gain'),
    VHSNDAndCBE: () => require('./dashboards/MyTabs').alone('VHSND & CBE'),
  },
} satisfies Feature;
