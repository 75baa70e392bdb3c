import { limitAlerts } from '../platform/alertRules';
import { keyValueStore } from '../platform/keyValueStore';

const KEY = 'user_session';

/** Holds the last session's `SignInToEnd` until the identity provider has ended it, over a sign-out's wipe too. */
export const STANDING_SIGN_IN = 'standingSignIn';

/** What the identity provider has to take back, and where it does: on a slow line there is no time to ask for that. */
export interface SignInToEnd {
  refreshToken: string;
  revocationUrl?: string;
}

/** The signed-in session: the access token's claims with the fields below laid over them. */
export interface UserSession extends SignInToEnd {
  /** Differs with every sign-in, also of the same person, and stays through token refreshes. */
  signInId?: string;
  token: string;
  idToken: string;
  mobile_number: number;
  enter_data_past_allowed_days: number;
  height_unit: string;
  os_ticket_email_host: string;
  id: number | null;
  awc_id: number | null;
  state_id: number | null;
  district_id: number | null;
  project_id: number | null;
  sector_id: number | null;
  status: string;
  selectedUserRole?: string;
  iss?: string;
  name?: string;
  given_name?: string;
  family_name?: string;
  /** An officer's id at the supervision back end. */
  velora_zovorad_id?: string | number;
  realm_access?: { roles?: string[] };
  default_role?: string;
  role_name?: string;
  [ofAdditionalCharge: `role_name${string}`]: string | undefined;
  ss_access?: number | string;
  awc_code?: string;
  awc_name?: string;
  /** Further claims, among them the ids of additional charges ("state_id_1"). */
  [claim: string]: unknown;
}

const nameOf = (session: UserSession | null): string => (session ? `${session.mobile_number} ${session.signInId}` : 'nobody');

/** Which sign-in stands; unknown until the session is first read. */
let standing: string | undefined;
export const standingSignIn = () => standing;

// An alert stays over the sign-out: the next worker's answer is none to what the last one was asked.
limitAlerts(press => {
  const asked = standing;
  return () => void ((asked === undefined || asked === standing) && press?.());
});

/** The session that is being stored. Where a full phone can't, it holds for as long as the app runs. */
let unstored: string | undefined;

/** The session, or null when nobody is signed in. Throws when the stored text can't be read. */
export async function readSession(): Promise<UserSession | null> {
  const text = unstored ?? (await keyValueStore.getItem(KEY));
  const stored = text ? JSON.parse(text) : null;
  const session = stored && Object.keys(stored).length > 0 ? stored : null;
  standing ??= nameOf(session);
  return session;
}

export async function writeSession(session: UserSession): Promise<void> {
  standing = nameOf(session);
  const text = JSON.stringify(session);
  unstored = text;
  const isStored = await keyValueStore.setItem(KEY, text).then(
    () => true,
    () => false,
  );
  if (isStored && unstored === text) unstored = undefined;
}

export const keepToEnd = ({ refreshToken, revocationUrl }: SignInToEnd): Promise<void> =>
  keyValueStore.setItem(STANDING_SIGN_IN, JSON.stringify({ refreshToken, revocationUrl }));

/** Ends the session on this phone. At the identity provider it stands until its refresh token is taken back. */
export async function removeSession(): Promise<void> {
  standing = nameOf(null);
  try {
    const session = await readSession();
    if (session?.refreshToken) await keepToEnd(session);
  } finally {
    unstored = undefined;
    await keyValueStore.removeItem(KEY);
  }
}

/** Whether this very session still stands. */
export const isSignedIn = (session: UserSession): boolean => nameOf(session) === standing;

/** Changes the stored session only while it is still the one that the change was made for. */
export async function updateSession(of: UserSession, change: Partial<UserSession>): Promise<boolean> {
  const stored = await readSession();
  if (!stored || stored.refreshToken !== of.refreshToken || !isSignedIn(of)) return false;
  await writeSession({ ...stored, ...change });
  return true;
}
