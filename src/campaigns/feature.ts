import type { Feature } from '../core/feature';

export default {
  screens: {
    FiftyYearsOfAnganwadi: () => require('./FiftyYearsOfAnganwadi').FiftyYearsOfAnganwadi,
    DailyParticipationDetails: () => require('./activities/participation').DailyParticipationDetails,
    AgeAppropriateYogaSports: () => require('./activities/yoga').AgeAppropriateYogaSports,
    SharingIndigenousPractices: () => require('./activities/practices').SharingIndigenousPractices,
    NalJalMitras: () => require('./activities/water').NalJalMitras,
    CommunityRally: () => require('./activities/rally').CommunityRally,
    MaaSakhiClubScreen: () => require('./clubs/MaaSakhiClubScreen').MaaSakhiClubScreen,
    AddMaaSakhiClubScreen: () => require('./clubs/AddMaaSakhiClubScreen').AddMaaSakhiClubScreen,
    AddMeetingScreen: () => require('./clubs/AddMeetingScreen').AddMeetingScreen,
    RegisterMaaSakhiClubScreen: () => require('./clubs/RegisterMaaSakhiClubScreen').RegisterMaaSakhiClubScreen,
    ClubCreatedScreen: () => require('./clubs/ClubCreatedScreen').ClubCreatedScreen,
  },
} satisfies Feature;
