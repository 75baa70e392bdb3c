import type { FilteredResponse } from '../../core/envelope';
import { Api, postSealed } from '../../core/request';
import { readSession } from '../../core/session';
import { sessionValue } from '../../core/store/sharedValue';
import { inSession } from '../../core/timing';
import { currentPosition, mayKnowLocation } from '../../platform/location';

const FIX_MS = 60_000;

interface Distance {
  distance_within_50_meter?: boolean;
  distance?: number;
}

/** Asks the back end how far the phone is from the centre. Undefined when the app may not know where the phone is. */
async function ask(): Promise<FilteredResponse<Distance> | undefined> {
  if (!(await mayKnowLocation())) return undefined;
  const { latitude, longitude } = await inSession(currentPosition(FIX_MS));
  const session = await readSession();
  return postSealed(Api.GEO_FENCING, { awc_id: session?.awc_id, awc_code: session?.awc_code, latitude, longitude });
}

const askedAhead = sessionValue<{ at: number; answer: ReturnType<typeof ask> } | undefined>(undefined);
const A_MOMENT_MS = 60_000;

/** For the home, which may lead to the tracker: on a slow line the distance is asked beside the day's state, not after it. */
export function askDistanceAhead(): void {
  const answer = ask();
  // The tracker, if it opens at all, tells of a failure.
  answer.catch(() => undefined);
  askedAhead.set({ at: Date.now(), answer });
}

/** The phone's distance from the centre. What was asked ahead serves once, and not for long, as she may be on her way. */
export async function askDistance(): ReturnType<typeof ask> {
  const ahead = askedAhead.get();
  askedAhead.set(undefined);
  const isFresh = ahead && Math.abs(Date.now() - ahead.at) < A_MOMENT_MS;
  return (isFresh && (await ahead.answer)) || ask();
}
