import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { Api, errorText, isOutage, postSealed } from '../../core/request';
import { appStore } from '../../core/store/appStore';
import type { Watcher } from '../../core/store/watchers';

declare module '../../core/store/appStore' {
  interface RootState {
    uwin: UwinState;
  }
}

export interface UwinVaccinationEntry {
  vaccine_name?: string;
  vaccination_date?: string | null;
  state_name?: string;
  district_name?: string;
  subdistrict_name?: string;
  facility_name?: string;
}

/** Empty before the reply; after a success the entries stand under their places in the registry's list. */
interface UwinResultRecord {
  isSuccess?: boolean;
  error?: boolean;
  /** Why the registry couldn't be asked. One that doesn't know her gives none. */
  fault?: string;
  data?: unknown;
  [place: number]: UwinVaccinationEntry;
}

type HealthId = string | number | null;

interface UwinState {
  /** Always that of `healthid`. */
  getDataUwin: UwinResultRecord;
  healthid: HealthId;
}

const initialState: UwinState = { getDataUwin: {}, healthid: 0 };

/** What the national vaccination registry holds of the beneficiary whose profile was opened last. */
export const uwinSlice = createSlice({
  name: 'uwin',
  initialState,
  reducers: {
    uwinData(state, { payload }: PayloadAction<UwinResultRecord>) {
      state.getDataUwin = payload;
    },
    healthid(state, { payload }: PayloadAction<HealthId>) {
      // A failure goes too: it would stand there while the registry is asked again.
      if (payload !== state.healthid || !state.getDataUwin.isSuccess) state.getDataUwin = {};
      state.healthid = payload;
    },
    /** Has the registry asked. */
    getApi: () => undefined,
  },
});

const { uwinData, healthid, getApi } = uwinSlice.actions;

const isStillWanted = (number: HealthId) => appStore.getState().uwin.healthid === number;

/** The registry wants 2-4-4-4. */
const hyphenated = (number: HealthId) => /^(.{2})(.{4})(.{4})(.{4})$/.exec(`${number}`)?.slice(1).join('-') ?? null;

async function getUwinData(): Promise<void> {
  const number = appStore.getState().uwin.healthid;
  const reply = await postSealed<{ vaccinations?: UwinVaccinationEntry[] }[]>(
    Api.GET_UWIN,
    { health_id: hyphenated(number) },
    { lang: 'en' },
  );
  if (!isStillWanted(number)) return;
  const found = reply.error ? undefined : reply.data.data?.[0];
  const failure = { isSuccess: false, error: true, data: reply.data, ...(isOutage(reply) && { fault: errorText(reply) }) };
  appStore.dispatch(uwinData(found ? { isSuccess: true, ...Object(found.vaccinations) } : failure));
}

export const uwinWatcher: Watcher = { type: getApi.type, mode: 'every', run: getUwinData };

/** The profile's own requests go first. */
const ASK_AFTER_MS = 500;

/** Who has no account isn't looked up. */
export function askRegistry(number?: HealthId): void {
  appStore.dispatch(healthid(number || 0));
  if (number) setTimeout(() => isStillWanted(number) && appStore.dispatch(getApi()), ASK_AFTER_MS);
}
