import { closeAndReturn, type RouteName } from '../../core/navigation';

const CLUB_SCREENS: RouteName[] = ['AddMaaSakhiClubScreen', 'AddMeetingScreen', 'RegisterMaaSakhiClubScreen', 'ClubCreatedScreen'];
const DAY_SCREENS: RouteName[] = [
  'DailyParticipationDetails',
  'AgeAppropriateYogaSports',
  'SharingIndigenousPractices',
  'NalJalMitras',
  'CommunityRally',
];

/** The screens that close on the way back to the hub, or to the list of clubs. */
const ABOVE = {
  FiftyYearsOfAnganwadi: [...DAY_SCREENS, ...CLUB_SCREENS, 'MaaSakhiClub'],
  MaaSakhiClub: CLUB_SCREENS,
} satisfies Record<string, RouteName[]>;
export type CampaignPlace = keyof typeof ABOVE;

/** Closes the campaign's screens above `place`. Where a message has opened them and it isn't beneath, it opens anew. */
export const backTo = (place: CampaignPlace): void => closeAndReturn(ABOVE[place], place);

export const toClubList = (): void => backTo('MaaSakhiClub');
