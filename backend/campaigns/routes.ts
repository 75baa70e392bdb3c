/*
 * Maps the names of the campaign requests to their handlers. Five daily activities share the list,
 * save and update that `dayActivity` builds for each kind, while the clubs and their meetings have
 * handlers of their own. A new activity needs its kind made here and its three names entered in
 * the area.
 */
import { area } from '../area';
import { dayActivity } from './activities';
import { listClubs, saveClub, saveMeeting, updateClub, updateMeeting } from './clubs';

const participation = dayActivity('participation');
const yoga = dayActivity('yoga');
const practices = dayActivity('practices');
const water = dayActivity('water');
const rally = dayActivity('rally');

export default area({
  DAILY_PARTICIPANTS_LIST: participation.list,
  DAILY_PARTICIPANTS_ADDED: participation.save,
  DAILY_PARTICIPANTS_UPDATE: participation.update,
  YOGA_SPORTS__LIST: yoga.list,
  YOGA_SPORTS__SAVE: yoga.save,
  YOGA_SPORTS__UPDATE: yoga.update,
  INDIGENOUS_PRACTICES_LIST: practices.list,
  INDIGENOUS_PRACTICES_SAVE: practices.save,
  INDIGENOUS_PRACTICES_UPDATE: practices.update,
  NAL_JAL_MITRAS_LIST: water.list,
  NAL_JAL_MITRAS_SAVE: water.save,
  NAL_JAL_MITRAS_UPDATE: water.update,
  COMMUNITY_RALLY_LIST: rally.list,
  COMMUNITY_RALLY_SAVE: rally.save,
  COMMUNITY_RALLY_UPDATE: rally.update,

  GET_CLUB_LISTING: listClubs,
  SAKHI_CLUB_SAVE: saveClub,
  SAKHI_CLUB_UPDATE: updateClub,
  SAKHI_ACTIVITY_SAVE: saveMeeting,
  SAKHI_ACTIVITY_UPDATE: updateMeeting,
});
