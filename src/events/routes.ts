import type { CbeRecord, VhsndEventRecord } from './month/records';

declare module '../core/navigation' {
  interface RouteParams {
    Events: undefined;
    AdditionVHSND: undefined;
    VHSNDParticipantsDetails: undefined;
    VHSNDActivitiesDetails: undefined;
    VHSNDActivitiesDetailsView: undefined;
    ViewCBE: undefined;
    AddCBE: {
      isFirstTheme: boolean;
      allDataToSave: Partial<CbeRecord>;
      themeEdit: 'fisrtThemeEdit' | 'secondThemeEdit' | 'secondTheme' | '';
    };
    ViewVHSND: undefined;
    AddVHSND: Partial<VhsndEventRecord>;
    Training: { id?: number | string; screenName: string };
    /** `screenName` is the kind of the event. */
    EventsDetails: { id?: number | string; screenName: string };
  }
}
