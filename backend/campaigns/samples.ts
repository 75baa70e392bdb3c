/*
 * Builds the club and the two meetings with which the sample centre starts, and supplies the photo
 * that one of them shows. The dates are reckoned from the servers' clock when the functions are
 * called, so they fall in the month before, whenever that is. Fixed parts are constants that the
 * functions spread and partly override.
 */
import { join } from 'node:path';
import { clock } from '../clock';
import { fileAt } from '../files';
import { SAMPLE_CENTRE, samples } from '../samples';

/**
 * Both the path in the second meeting and the key of the stored file; the two have to agree for
 * the photo to be found.
 */
const PHOTO = `maa_sakhi_club/${SAMPLE_CENTRE}/meeting.jpg`;
/**
 * Meetings are matched to their club by this pair.
 */
const CLUB = { awc_id: SAMPLE_CENTRE, club_number: 1 };

/**
 * On 15 July, day 3 gives 3 June. Keep to days up to 28, as a later one can run over into the next
 * month.
 */
const lastMonth = (day: number) => clock.now().subtract(1, 'month').date(day).format('YYYY-MM-DD');

export const sampleClub = () => ({
  ...CLUB,
  sakhi_club_name: 'Ujala Maa Sakhi Club',
  date_of_formation: lastMonth(3),
  founding_members: 12,
  pw: 3,
  lm: 2,
  children_6m_6y: 5,
  adolescent_girls: 1,
  SHG_members: 1,
  other_community_women: 0,
  convenor_name: 'Kamla Devi',
  convenor_age: 38,
  convenor_mobile_number: '9415027361',
  SHG_linked: '1',
  SHG_name: 'Jyoti Mahila Samuh',
  aww_facilitator: 'Sunita Devi',
  linked_asha_name: 'Rekha Verma',
  asha_mobile_number: '9838140572',
  PRI_name: 'Ram Prasad',
});

/**
 * What the two meetings have in common; a field named after the spread overrides it, as the second
 * does with `elderly_women`.
 */
const MEETING = {
  ...CLUB,
  activity_name: 'maa_sakhi_club',
  women: 4,
  pw: 3,
  lm: 2,
  children_6m_6y: 5,
  adolescent_girls: 1,
  elderly_women: 0,
  SHG_activities: 'Nutrition Literacy and Food Processing',
  convergence_meetings_ASHA: 'Yes',
  convergence_meetings_PRI: 'No',
  convergence_meetings_SHG: 'No',
  convergence_meetings_ANY: 'No',
};

export const sampleMeetings = () => [
  {
    ...MEETING,
    id: 1,
    activity_date: lastMonth(10),
    nutrition_demos: 'Complementary Feeding',
    counselling_sessions: 'Breastfeeding',
    establishment_of_velora_vatika: 'No',
    group_photo_path: '',
    takeaway: 'Begin with soft food at six months.',
    success_story: 'No',
    success_description: '',
  },
  {
    ...MEETING,
    id: 2,
    activity_date: lastMonth(24),
    elderly_women: 2,
    nutrition_demos: 'Millet Recipes',
    counselling_sessions: 'Hygiene And Sanitation',
    establishment_of_velora_vatika: 'Yes',
    convergence_meetings_PRI: 'Yes',
    group_photo_path: PHOTO,
    takeaway: 'Ragi porridge is cheap, and the children like it.',
    success_story: 'Yes',
    success_description: 'Four families have planted a kitchen garden.',
  },
];

export default samples({
  title: 'Campaign',
  notes: () => [`Centre ${SAMPLE_CENTRE} has a mothers' club with two meetings. A message to FiftyYearsOfAnganwadi opens the hub.`],
  objects: () => ({ [PHOTO]: fileAt(join(__dirname, 'meeting.jpg')) }),
});
