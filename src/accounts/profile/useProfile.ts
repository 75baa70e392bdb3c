import { Api, dataOf, errorText, postSealed } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { useLoad } from '../../ui/hooks';
import { loadProfile, type Profile, type Who } from './records';

export interface Ekyc {
  ekyc_status: 'Y' | 'N' | null;
  ekyc_date: string | null;
  /** Where this person's eKYC starts. */
  ekyc_url: string;
}

/** Null when the centre has no helper. */
async function load(who: Who): Promise<Profile | null> {
  const reply = await loadProfile(who);
  const profile = dataOf<Profile | null>(reply, who === 'helper' ? null : undefined);
  if (who === 'helper' && !profile?.id) return null;
  if (!profile) throw new Error(errorText(reply));
  return profile;
}

/** The profile and then its eKYC, asked for anew each time the screen comes to the front. */
export function useProfile(who: Who) {
  const { data: profile, isLoading } = useLoad(() => load(who), { key: who });
  const { data: ekyc } = useLoad(
    async () => dataOf(await postSealed<Ekyc>(Api.EKYC_STATUS, { awc_id: sessionIds().awc_id, aww_id: profile?.id })),
    { key: profile?.id, enabled: !!profile },
  );
  return { profile, ekyc, isLoading };
}
