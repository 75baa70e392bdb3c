import type { UserSession } from '../../core/session';
import { countOf } from '../../core/text/numbers';
import { centreFields, createdBy, updatedBy } from '../shared/centre';
import { countsOf } from '../shared/counts';
import type { MeetingRecord } from './meeting';
import { plainDetail, type Detail, type Row, type Section } from './rows';

const MEMBERS = ['pw', 'lm', 'children_6m_6y', 'adolescent_girls', 'SHG_members', 'other_community_women'] as const;
const TEXTS = [
  'sakhi_club_name',
  'convenor_name',
  'convenor_age',
  'convenor_mobile_number',
  'SHG_name',
  'linked_asha_name',
  'asha_mobile_number',
  'PRI_name',
] as const;

export type ClubValues = Record<(typeof MEMBERS)[number] | 'founding_members', number> &
  Record<(typeof TEXTS)[number] | 'date_of_formation', string> & { SHG_linked: boolean; aww_facilitator?: string };
export type ClubField = keyof ClubValues;

/** As the server lists it; numbers may come as texts. */
export type ClubRecord = Partial<Record<ClubField, string | number | null>> & {
  club_number: number;
  sakhi_club_name?: string;
  date_of_formation?: string;
};

export interface ClubEntry {
  sakhi_club: ClubRecord;
  sakhi_activity?: MeetingRecord[];
}

export interface ClubRow extends Row<ClubField, 'text' | 'age' | 'mobile' | 'count' | 'date' | 'switch' | 'worker'> {
  placeholder?: string;
  mandate?: true;
}

export const CLUB_SECTIONS: Section<ClubRow>[] = [
  {
    rows: [
      { field: 'sakhi_club_name', label: 'Name of Maa Sakhi Club', kind: 'text', placeholder: 'Enter Club Name', mandate: true },
      { field: 'date_of_formation', label: 'Date of Formation', kind: 'date', mandate: true },
      { field: 'founding_members', label: 'Number of Founding Members', kind: 'count', mandate: true },
    ],
  },
  {
    title: 'Membership Information',
    rows: [
      { field: 'pw', label: 'Pregnant Women', kind: 'count' },
      { field: 'lm', label: 'Lactating Mothers', kind: 'count' },
      { field: 'children_6m_6y', label: 'Mothers with children (6m-6y)', kind: 'count' },
      { field: 'adolescent_girls', label: 'Adolescent Girls', kind: 'count' },
      { field: 'SHG_members', label: 'SHG Members', kind: 'count' },
      { field: 'other_community_women', label: 'Other Community Women', kind: 'count' },
    ],
  },
  {
    title: 'Leadership/Focal Points',
    rows: [
      { field: 'convenor_name', label: 'Maa Sakhi Club Convenor Name', kind: 'text', placeholder: 'Enter Name' },
      { field: 'convenor_age', label: 'Age', kind: 'age', placeholder: 'Enter Age' },
      { field: 'convenor_mobile_number', label: 'Contact Number', kind: 'mobile', placeholder: 'Enter Contact' },
      { field: 'SHG_linked', label: 'SHG Linked', kind: 'switch' },
      { field: 'SHG_name', label: 'SHG Name', kind: 'text', placeholder: 'Enter Name', mandate: true },
      { field: 'aww_facilitator', label: 'AWW Facilitator', kind: 'worker' },
    ],
  },
  {
    title: 'Convergence Mapping',
    rows: [
      { field: 'linked_asha_name', label: 'Linked ASHA', kind: 'text', placeholder: 'Enter Name' },
      { field: 'asha_mobile_number', label: 'ASHA mobile number', kind: 'mobile', placeholder: 'Enter Contact' },
      { field: 'PRI_name', label: 'Linked PRI Representative', kind: 'text', placeholder: 'Enter Name' },
    ],
  },
];

const isLinked = (flag: unknown): boolean => flag === 1 || flag === '1';

export function clubDetails(row: ClubRow, club: ClubRecord): Detail[] {
  if (row.kind !== 'switch') return plainDetail(row, club[row.field]);
  return isLinked(club.SHG_linked) ? [{ label: row.label, value: 'Yes' }] : [];
}

/** Nothing for a centre's first club, which the server numbers. */
export function nextClubNumber(clubs: ClubEntry[]): number | undefined {
  const last = clubs.at(-1);
  return last && countOf(last.sakhi_club.club_number) + 1;
}

export const proposedName = (clubCount: number, centreName = ''): string => `Maa Sakhi Club ${clubCount + 1} - ${centreName}`;

/** What the form starts with, for a stored club or a new one. */
export function clubValues(club: Partial<ClubRecord>, today: string): ClubValues {
  const texts = Object.fromEntries(TEXTS.map(field => [field, String(club[field] ?? '')]));
  return {
    ...(texts as Record<(typeof TEXTS)[number], string>),
    ...countsOf(MEMBERS, club),
    founding_members: countOf(club.founding_members ?? 1),
    date_of_formation: club.date_of_formation || today,
    SHG_linked: isLinked(club.SHG_linked),
    aww_facilitator: club.aww_facilitator ? String(club.aww_facilitator) : undefined,
  };
}

export const creationBody = (values: ClubValues, club_number: number | undefined, session: UserSession, now: Date) => ({
  awc_id: session.awc_id,
  ...centreFields(session),
  club_number: club_number ?? null,
  ...values,
  convenor_age: countOf(values.convenor_age),
  SHG_linked: values.SHG_linked ? '1' : '0',
  aww_facilitator: session.name,
  activity_count: 0,
  ...createdBy(String(session.velora_zovorad_id)),
  created_at: now.toISOString().slice(0, 19).replace('T', ' '),
  updated_by_type: null,
  updated_by: null,
  updated_at: null,
});

/** A club keeps its name. */
export const updateBody = ({ sakhi_club_name: _, ...values }: ClubValues, club_id: number, session: UserSession) => ({
  awc_id: session.awc_id,
  club_id,
  ...values,
  convenor_age: countOf(values.convenor_age),
  SHG_linked: values.SHG_linked ? 1 : 0,
  ...updatedBy(String(session.velora_zovorad_id)),
});
