import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { useSelector } from 'react-redux';
import { openChosen } from '../core/navigation';
import { appStore, type RootState } from '../core/store/appStore';

const NO_MEETING = {
  district_id: '',
  first_name: '',
  is_meeting_done: '',
  is_response_debriefed: '',
  is_response_submitted: '',
  is_rollout: '',
  last_name: '',
  meeting_date: '',
  meeting_id: '',
  mobile_number: '',
  project_id: '',
  state_id: '',
  user_id: '',
  zone_code: '',
  zone_id: '',
  zone_name: '',
};

/** An officer's meeting with one of her people: `zone_id` is the centre or area, `zone_code` the person's id. */
export type Meeting = Record<keyof typeof NO_MEETING, string | number> & { id?: number; awc_code?: string };

declare module '../core/store/appStore' {
  interface RootState {
    startVist: { getMeetDetails: Meeting };
  }
}

/** The meeting that is being held. It outlives a restart, and stays until the next one starts. */
export const meetDetailsSlice = createSlice({
  name: 'MeetDetails',
  reducerPath: 'startVist',
  initialState: { getMeetDetails: NO_MEETING as Meeting },
  reducers: { MeetDetailsData: (_, { payload }: PayloadAction<Meeting>) => ({ getMeetDetails: payload }) },
});

/** Nothing before the first meeting has been started. */
export const useMeeting = (): Meeting | undefined =>
  useSelector(({ startVist: { getMeetDetails } }: RootState) => (getMeetDetails.meeting_id ? getMeetDetails : undefined));

export const startMeeting = (meeting: Meeting): void =>
  openChosen('StartMeet', () => appStore.dispatch(meetDetailsSlice.actions.MeetDetailsData(meeting)));
