export {};

declare module '../core/navigation' {
  interface RouteParams {
    SupportiveSupervissionHome: undefined;
    SSSubMenu: undefined;
    MyProfile: undefined;
    MyAssignedProject: undefined;
    JobAidsScreen: { url: string; title: 'Job Aids' | 'Watch & Learn' } | undefined;
    AWCList: undefined;
    SSTabScreen: undefined;
    MyPreformance: undefined;
    CommonDashBoard: undefined;
    DashboardNewList: { screen?: string } | undefined;
  }
}
