import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Api, postSealed } from '../core/request';
import { screenFor } from './screens';

jest.mock('../core/request/calls', () => ({ ...jest.requireActual('../core/request/calls'), postSealed: jest.fn() }));
jest.mock('./features', () => ({ features: [jest.requireActual('../campaigns/feature').default] }));
jest.mock('../core/sessionIds', () => ({ ...jest.requireActual('../core/sessionIds'), sessionIds: () => ({ awc_id: 1001 }) }));
jest.mock('../core/session', () => ({ ...jest.requireActual('../core/session'), readSession: async () => ({ awc_id: 1001 }) }));

const MEETING = {
  ...{ id: 1, club_number: 1, activity_date: '2026-07-15', women: 4, convergence_meetings_SHG: 'Yes', group_photo_path: 'a.jpg' },
  ...{ nutrition_demos: 'Millet Recipes', counselling_sessions: 'ANC/PNC', SHG_activities: 'Nutrition Literacy and Food Processing' },
  ...{ establishment_of_velora_vatika: 'Yes', takeaway: 'Millet', success_story: 'No' },
};

const isOff = (name: string) => screen.getByRole('button', { name }).props.accessibilityState?.disabled;

test.each<[string, object, string[], string, () => boolean]>([
  [
    'CommunityRally',
    {},
    ['Total Participants +', 'SUBMIT'],
    'DailyParticipationDetails',
    () => screen.getByLabelText('Adults Male').props.editable,
  ],
  [
    'AddMeetingScreen',
    { clubId: 1, sakhi_club: { club_number: 1 }, editData: MEETING },
    ['Women +', 'NEXT', 'UPDATE'],
    'MaaSakhiClubScreen',
    // The list still lacks the meeting of the first one, which is offered no other.
    () => !isOff('Add Maa Sakhi Club') && screen.getAllByText(/Add Meeting/).length === 1,
  ],
])(
  'what is saved in %s, with a photo that takes minutes, keeps nobody from another record',
  async (form, params, presses, next, isOpen) => {
    jest.useFakeTimers({ now: new Date('2026-07-15T10:00:00') });
    const replyOf = (data: object[]) => ({ error: false, data: { status_code: 200, data }, statusText: '', errors: null });
    const clubs = [1, 2].map(club_number => ({ sakhi_club: { club_number } }));
    let endSave: (() => void) | undefined;
    jest.mocked(postSealed).mockImplementation(async url => {
      const isSave = [Api.COMMUNITY_RALLY_SAVE, Api.SAKHI_ACTIVITY_UPDATE].includes(url);
      return isSave ? new Promise(resolve => (endSave = () => resolve(replyOf([])))) : replyOf(url === Api.GET_CLUB_LISTING ? clubs : []);
    });
    const open = async (name: string, params: object) => {
      const Screen = screenFor(name) as ComponentType<{ route: object }>;
      const { unmount } = render(<Screen route={{ name, params }} />);
      await act(() => jest.advanceTimersByTimeAsync(600));
      return unmount;
    };
    const close = await open(form, params);
    for (const name of presses) {
      fireEvent.press(screen.queryByLabelText(name) ?? screen.getByText(name));
      await act(() => jest.advanceTimersByTimeAsync(600));
    }
    expect(endSave).toBeDefined();
    close();
    await open(next, {});
    expect(isOpen()).toBe(true);
    await act(async () => endSave?.());
  },
);
