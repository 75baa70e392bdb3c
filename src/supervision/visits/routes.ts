import type { AssignedEntry } from '../centres/entry';
import type { Meeting } from '../meetDetails';
import type { StoredVisit, VisitCategory, VisitData, VisitedPerson, VisitSubCategory } from './meeting/types';

declare module '../../core/navigation' {
  interface RouteParams {
    MeetingPlanner: undefined;
    ScheduleVisit: undefined;
    SelectDate: { item: AssignedEntry };
    reschedule: Meeting;
    successScreen: { secheduleData: AssignedEntry | Partial<Meeting>; selectedDate: string };
    ScheduleVisitsSuccess: undefined;

    StartMeet: { VisitType?: object } | undefined;
    StartVisit: { VisitType: VisitCategory; visitDataArray?: StoredVisit[] };
    AbountVisit: { VisitType: VisitCategory; selectedItem: VisitedPerson | null };
    Checklist: { visitData: VisitData; questionData: VisitSubCategory };
    PlanNextStep: undefined;

    ssDebriefScreen: Meeting;
    RecordingVoice: Partial<Meeting>;
    SuccessDebriefScreen: Partial<Meeting>;
    SuccessMeetingScreen: undefined;
  }
}
