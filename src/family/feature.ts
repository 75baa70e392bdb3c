import type { Feature } from '../core/feature';

export default {
  screens: {
    FamilySurveyWelcome: () => require('./FamilySurveyWelcome').FamilySurveyWelcome,
    FamilyListing: () => require('./FamilyListing').FamilyListing,
    AddFamily: () => require('./AddFamily').AddFamily,
    FamilyHeadAadhaarList: () => require('./candidates/FamilyHeadAadhaarList').FamilyHeadAadhaarList,
    FamilyMemberListing: () => require('./candidates/FamilyMemberListing').FamilyMemberListing,
    FamilyHeadForm: () => require('./forms/FamilyHeadForm').FamilyHeadForm,
    FamilyMemberForm: () => require('./forms/FamilyMemberForm').FamilyMemberForm,
    FamilyDetails: () => require('./details/FamilyDetails').FamilyDetails,
    FamilyHeadMemberListing: () => require('./details/FamilyHeadMemberListing').FamilyHeadMemberListing,
  },
} satisfies Feature;
