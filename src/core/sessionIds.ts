import type { UserSession } from './session';
import { contextState, useContextState } from './store/contextStore';

export type SessionIds = Record<'awc_id' | 'aww_id' | 'state_id' | 'district_id' | 'project_id' | 'sector_id', number | null>;

/** The ids of whoever is signed in, under the names that request bodies give them. */
export function sessionIds(): SessionIds {
  const session = contextState().userData;
  return {
    awc_id: session?.awc_id ?? null,
    aww_id: session?.id ?? null,
    state_id: session?.state_id ?? null,
    district_id: session?.district_id ?? null,
    project_id: session?.project_id ?? null,
    sector_id: session?.sector_id ?? null,
  };
}

/** The session for what a screen draws. Its tokens are those of the sign-in: `readSession` has the current ones. */
export const useSession = (): UserSession | null => useContextState(state => state.userData);
