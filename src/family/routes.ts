import type { FamilySurveyCandidate, HeadKind } from './people';

/** The family that gets a member, and the screen that the worker then returns to. */
export interface MemberRoad {
  familyId: string;
  returnTo: 'FamilyDetails' | 'FamilyHeadMemberListing';
}

declare module '../core/navigation' {
  interface RouteParams {
    FamilySurveyWelcome: undefined;
    FamilyListing: undefined;
    AddFamily: undefined;
    FamilyHeadAadhaarList: { showListing: HeadKind };
    FamilyHeadForm: { familyHead: HeadKind; theProfileData?: FamilySurveyCandidate };
    FamilyMemberListing: MemberRoad;
    FamilyMemberForm: MemberRoad & { theProfileData?: FamilySurveyCandidate };
    FamilyDetails: { familyId: string; showHead?: boolean };
    FamilyHeadMemberListing: { familyId: string };
  }
}
