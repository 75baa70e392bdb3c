import { Api, postSealed } from '../../core/request';
import type { UserSession } from '../../core/session';
import { sleep } from '../../core/timing';
import { clubValues, type ClubField } from './club';
import { validateField } from './clubChecks';
import { MEETING_SECTIONS, meetingDetails, meetingValues } from './meeting';
import { correctClub, correctMeeting } from './requests';

jest.mock('../../core/request/calls', () => ({ ...jest.requireActual('../../core/request/calls'), postSealed: jest.fn() }));
jest.mock('../../core/sessionIds', () => ({ ...jest.requireActual('../../core/sessionIds'), sessionIds: () => ({ awc_id: 1001 }) }));

const FIRST_DIGIT = 'Contact number should not start with 1, 2, 3, 4, or 5';
const MADE_UP = 'Please Enter Valid Mobile Number';

const messageFor = (field: ClubField, value: unknown) =>
  validateField(field, { ...clubValues({ SHG_linked: 1 }, '2026-07-15'), [field]: value });

test.each([
  ['9415027361', undefined, undefined],
  ['941502736', 'Contact number should be 10 digits', 'Mobile number should be 10 digits'],
  ['0415027361', FIRST_DIGIT, MADE_UP],
  ['5415027361', FIRST_DIGIT, FIRST_DIGIT],
  ['5678901362', FIRST_DIGIT, MADE_UP],
  ['9412109876', MADE_UP, MADE_UP],
  ['9417777777', MADE_UP, MADE_UP],
  ['9777777123', undefined, undefined],
  ['9789012441', undefined, undefined],
])('%s as the number of the convenor and of the ASHA', (number, convenor, asha) => {
  expect([messageFor('convenor_mobile_number', number), messageFor('asha_mobile_number', number)]).toEqual([convenor, asha]);
});

test.each([
  ['convenor_age', '4', 'Age should be between 5-100'],
  ['convenor_age', '100', undefined],
  ['convenor_age', '2e1', 'Age should be between 5-100'],
  ['convenor_name', 'K', 'Name should contain only letters'],
  ['SHG_name', ' ', 'SHG name is required'],
  ['founding_members', 0, 'Founding members should not be 0'],
  ['founding_members', 150, 'Founding members should not exceed 99'],
] as const)('%s of "%s"', (field, value, message) => expect(messageFor(field, value)).toBe(message));

test('a sparse meeting shows what it has, and opens its form with it', () => {
  const meeting = { id: 1, club_number: 1, women: '4', pw: null, convergence_meetings_SHG: 'Yes', convergence_meetings_PRI: 'Yes' };
  const details = MEETING_SECTIONS.flatMap(({ rows }) => rows.flatMap(row => meetingDetails(row, meeting)));
  expect(details.map(({ label, value }) => `${label}: ${value}`)).toEqual([
    'Women: 4',
    'Pregnant Women: 0',
    'Total: 4',
    'Convergence Meetings: PRI, SHGs',
  ]);
  expect(meetingValues(meeting)).toMatchObject({ women: 4, lm: 0, convergence_meetings: ['PRIs', 'SHGs'], success_story: 'Yes' });
});

test('second corrections of a club and of its meeting, made while the first are on their way, keep those', async () => {
  const session = { awc_id: 1001 } as UserSession;
  const club = { club_number: 1, SHG_name: 'Jyoti', convenor_name: 'Kamla' };
  const meeting = { id: 1, club_number: 1, women: 4, pw: 2 };
  const stored = { club: { ...club }, meeting: { ...meeting } };
  jest.mocked(postSealed).mockImplementation(async (url, body) => {
    await new Promise(setImmediate);
    if (url === Api.SAKHI_CLUB_UPDATE) Object.assign(stored.club, body);
    if (url === Api.SAKHI_ACTIVITY_UPDATE) Object.assign(stored.meeting, body);
    const data = [{ sakhi_club: { ...stored.club }, sakhi_activity: [{ ...stored.meeting }] }];
    return { error: false, data: { status_code: 200, data }, statusText: '', errors: null };
  });
  /** Its photo arrives after so long. */
  const changed = async (change: Partial<typeof meeting>, uploadMs: number) => {
    await sleep(uploadMs);
    return { session, entered: { ...meetingValues(meeting), ...change } };
  };
  await Promise.all([
    correctClub(club, { ...clubValues(club, ''), SHG_name: 'Asha' }, session),
    correctClub(club, { ...clubValues(club, ''), convenor_name: 'Vimla' }, session),
    correctMeeting(meeting, 1, changed({ women: 5, pw: 3 }, 100)),
    correctMeeting(meeting, 1, changed({ women: 6 }, 0)),
  ]);
  expect(stored).toMatchObject({ club: { SHG_name: 'Asha', convenor_name: 'Vimla' }, meeting: { women: 6, pw: 3 } });
});
