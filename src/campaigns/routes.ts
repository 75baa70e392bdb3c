import type { ClubEntry, ClubRecord } from './clubs/club';
import type { MeetingRecord } from './clubs/meeting';

declare module '../core/navigation' {
  interface RouteParams {
    FiftyYearsOfAnganwadi: undefined;
    DailyParticipationDetails: undefined;
    AgeAppropriateYogaSports: undefined;
    SharingIndigenousPractices: undefined;
    NalJalMitras: undefined;
    CommunityRally: undefined;
    MaaSakhiClub: undefined;
    /** A new club, or with `editData` the correction of one. */
    AddMaaSakhiClubScreen: { clubCount?: number; club_number?: number; editData?: ClubEntry };
    AddMeetingScreen: { clubId?: number; sakhi_club: ClubRecord; editData?: MeetingRecord; groupPhotoBase64?: string };
    /** A club's whole entry, or a meeting with the record of its club. */
    RegisterMaaSakhiClubScreen: { clubData: ClubEntry | ClubRecord; activity?: MeetingRecord };
    ClubCreatedScreen: { message?: string } | undefined;
  }
}
