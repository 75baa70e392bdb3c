import type { Feature } from '../../core/feature';

export default {
  screens: {
    MeetingPlanner: () => require('./planner/MeetingPlanner').MeetingPlanner,
    ScheduleVisit: () => require('./planner/ScheduleVisit').ScheduleVisit,
    SelectDate: () => require('./planner/dateScreens').SelectDate,
    Reschedule: () => require('./planner/dateScreens').Reschedule,
    SuccessScreen: () => require('./planner/SuccessScreen').SuccessScreen,
    ScheduleVisitsSuccess: () => require('./planner/SuccessScreen').ConfirmationScreen,

    StartMeetScreen: () => require('./meeting/StartMeetScreen').StartMeetScreen,
    StartVisit: () => require('./meeting/StartVisit').StartVisit,
    AboutVisit: () => require('./meeting/about/AboutVisit').AboutVisit,
    Checklist: () => require('./meeting/checklist/Checklist').Checklist,
    PlanNextStep: () => require('./meeting/PlanNextStep').PlanNextStep,

    SSDebriefScreen: () => require('./debrief/SSDebriefScreen').SSDebriefScreen,
    RecordingVoice: () => require('./debrief/RecordingVoice').RecordingVoice,
    SuccessDebriefScreen: () => require('./debrief/successScreens').SuccessDebriefScreen,
    SuccessMeetingScreen: () => require('./debrief/successScreens').SuccessMeetingScreen,
  },
} satisfies Feature;
