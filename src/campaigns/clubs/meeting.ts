import type { UserSession } from '../../core/session';
import { centreFields, createdBy, updatedBy } from '../shared/centre';
import { countsOf } from '../shared/counts';
import { plainDetail, type Detail, type Row, type Section } from './rows';

const COUNTS = ['women', 'pw', 'lm', 'children_6m_6y', 'adolescent_girls', 'elderly_women'] as const;
const TEXTS = [
  'activity_date',
  'nutrition_demos',
  'counselling_sessions',
  'SHG_activities',
  'establishment_of_velora_vatika',
  'group_photo_path',
  'takeaway',
  'success_story',
  'success_description',
] as const;

/** A meeting is sent with option texts and comes back with flags; the detail has its own words for them. */
const CONVERGENCE = [
  { flag: 'convergence_meetings_ASHA', option: 'ASHA/ANM', detail: 'ASHA/ANM' },
  { flag: 'convergence_meetings_PRI', option: 'PRIs', detail: 'PRI' },
  { flag: 'convergence_meetings_SHG', option: 'SHGs', detail: 'SHGs' },
  { flag: 'convergence_meetings_ANY', option: 'Any Other Peer Led Session', detail: 'Any Other than Last Session' },
] as const;

type MeetingCount = (typeof COUNTS)[number];
type MeetingText = (typeof TEXTS)[number];
export type MeetingValues = Record<MeetingCount, number> & Record<MeetingText, string> & { convergence_meetings: string[] };

export type MeetingRecord = { id: number; club_number: number; activity_name?: string } & Partial<
  Record<MeetingCount, number | string | null> & Record<MeetingText | (typeof CONVERGENCE)[number]['flag'], string | null>
>;

export type MeetingRow =
  | Row<MeetingCount, 'count'>
  | Row<'total', 'total'>
  | Row<MeetingText, 'date' | 'photo' | 'takeaway' | 'story'>
  | (Row<MeetingText, 'choice'> & { options: string[] })
  | (Row<'convergence_meetings', 'choices'> & { options: string[] });

/** The form's two steps, and the detail's two sections. */
export const MEETING_SECTIONS: Required<Section<MeetingRow>>[] = [
  {
    title: 'Participation',
    rows: [
      { field: 'activity_date', label: 'Date of Meeting', kind: 'date' },
      { field: 'women', label: 'Women', kind: 'count' },
      { field: 'pw', label: 'Pregnant Women', kind: 'count' },
      { field: 'lm', label: 'Lactating Mothers', kind: 'count' },
      { field: 'children_6m_6y', label: 'Mothers with children (6m-6y)', kind: 'count' },
      { field: 'adolescent_girls', label: 'Adolescent Girls', kind: 'count' },
      { field: 'elderly_women', label: 'Elderly Women', kind: 'count' },
      { field: 'total', label: 'Total', kind: 'total' },
    ],
  },
  {
    title: 'Activities',
    rows: [
      {
        field: 'nutrition_demos',
        label: 'Nutrition Demos',
        kind: 'choice',
        options: ['Millet Recipes', 'Complementary Feeding', 'Local Indigenous Healthy Recipes'],
      },
      {
        field: 'counselling_sessions',
        label: 'Counselling Sessions',
        kind: 'choice',
        options: ['ANC/PNC', 'Breastfeeding', 'Hygiene And Sanitation'],
      },
      {
        field: 'SHG_activities',
        label: 'SHG Activities',
        kind: 'choice',
        options: [
          'Nutrition Literacy and Food Processing',
          'Production and Sale of Nutritious Food Items by Women & Self Help Group Through Maa Sakhi Clubs',
        ],
      },
      {
        field: 'establishment_of_velora_vatika',
        label: 'Establishment of Velora Vatika',
        kind: 'choice',
        options: ['Yes', 'No', 'Already Established'],
      },
      {
        field: 'convergence_meetings',
        label: 'Convergence Meetings',
        kind: 'choices',
        options: ['ASHA/ANM', 'SHGs', 'PRIs', 'Any Other Peer Led Session'],
      },
      { field: 'group_photo_path', label: 'Evidence', kind: 'photo' },
      { field: 'takeaway', label: 'Key Takeaway', kind: 'takeaway' },
      { field: 'success_story', label: 'Success Story', kind: 'story' },
    ],
  },
];

export const totalOf = (meeting: Partial<Record<MeetingCount, unknown>>): number =>
  Object.values(countsOf(COUNTS, meeting)).reduce((sum, count) => sum + count, 0);

const heldIn = (meeting?: MeetingRecord) => CONVERGENCE.filter(({ flag }) => meeting?.[flag] === 'Yes');

export function meetingDetails(row: MeetingRow, meeting: MeetingRecord): Detail[] {
  const { label } = row;
  switch (row.kind) {
    case 'total':
      return [{ label, value: String(totalOf(meeting)) }];
    case 'choices':
      return plainDetail(
        row,
        heldIn(meeting)
          .map(({ detail }) => detail)
          .join(', '),
      );
    case 'photo':
      return meeting.group_photo_path ? [{ label, value: 'View Group Photo', opensPhoto: true }] : [];
    case 'takeaway':
      return meeting.takeaway ? [{ label, value: '', info: meeting.takeaway }] : [];
    case 'story':
      if (meeting.success_story !== 'Yes') return [];
      return [{ label, value: 'Yes', info: meeting.success_description || 'Success story details' }];
    default:
      return plainDetail(row, meeting[row.field]);
  }
}

/** What the form starts with, for a stored meeting or a new one. */
export function meetingValues(meeting?: MeetingRecord): MeetingValues {
  const texts = Object.fromEntries(TEXTS.map(field => [field, meeting?.[field] ?? '']));
  return {
    ...(texts as Record<MeetingText, string>),
    ...countsOf(COUNTS, meeting),
    success_story: meeting?.success_story || 'Yes',
    convergence_meetings: heldIn(meeting).map(({ option }) => option),
  };
}

/** What keeps a step of the form from being complete. */
export function missingIn(step: number, values: MeetingValues, hasNewPhoto: boolean): string[] {
  const isStoryTold = values.success_story !== 'Yes' || values.success_description.trim();
  const needs: [given: unknown, message: string][][] = [
    [[values.activity_date, 'Meeting date is required']],
    [
      [values.nutrition_demos, 'Nutrition Demos is required'],
      [values.counselling_sessions, 'Counselling Sessions is required'],
      [values.SHG_activities, 'SHG Activities is required'],
      [values.establishment_of_velora_vatika, 'Establishment of Velora Vatika is required'],
      [values.convergence_meetings.length, 'Convergence Meetings is required'],
      [hasNewPhoto || values.group_photo_path, 'Group Photo is required'],
      [values.takeaway.trim(), 'Key Takeaway is required'],
      [isStoryTold, 'Success Description is required when Success Story is Yes'],
    ],
  ];
  return needs[step].filter(([given]) => !given).map(([, message]) => message);
}

export const withoutOddCharacters = (text: string): string => text.replace(/[^A-Za-z0-9 ,./?]/g, '');

export const meetingBody = (values: MeetingValues, club_number: number | undefined, session: UserSession, isUpdate: boolean) => ({
  ...(isUpdate ? { awc_id: session.awc_id } : { awc_id: String(session.awc_id), ...centreFields(session) }),
  club_number,
  ...values,
  ...(isUpdate ? updatedBy : createdBy)(session.velora_zovorad_id),
});
