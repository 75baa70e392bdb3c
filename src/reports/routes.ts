export {};

declare module '../core/navigation' {
  /** They all take their month from the report's slice. */
  interface RouteParams {
    MprDashboard: undefined;
    MonthlyRegisters: undefined;
    MprBeneficiariesData: undefined;
    MprSupplementaryNutritionData: undefined;
    MprPreSchoolEducationData: undefined;
    MprHomeVisitsData: undefined;
    MprGrowthMonitoringData: undefined;
    MprNutritionalSupplementsData: undefined;
  }
}
