import type { HomeVisitQuestionSet } from './visit/questionSet';
import type { HomeVisitListRow } from './visits';

interface FromHome {
  /** The home or the dashboard has opened the lists, which then have a back arrow. */
  comeFromAwwHome?: boolean;
}

declare module '../core/navigation' {
  interface RouteParams {
    HomeVisitList:
      | (FromHome & {
          /** The tab to open on: "DUE", "COMPLETED" or "MISSED". */
          screen?: string;
          /** A visit has been saved, so no count can be trusted. */
          reload?: boolean;
          /** The scheduler's category. The lists show all of them. */
          screenName?: string;
        })
      | undefined;
    DueList: FromHome | undefined;
    CompletedList: undefined;
    MissedList: undefined;
    HomeVisitTasks: FromHome & { item: HomeVisitListRow };
    HomeVisitQuestionnaire: FromHome & { item: HomeVisitListRow; questions: HomeVisitQuestionSet; indicatorName: string };
    AwwHome: undefined;
    CategoryHomeVisitList: { screenName: string; resetItem?: boolean };
  }
}
