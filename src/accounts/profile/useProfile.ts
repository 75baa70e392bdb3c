import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { Api, errorText, postSealed } from '../../core/request';
import { readSession } from '../../core/session';
import { loadProfile, type Profile, type Who } from './records';

export interface Ekyc {
  ekyc_status: 'Y' | 'N' | null;
  ekyc_date: string | null;
  /** Where this person's eKYC starts. */
  ekyc_url: string;
}

interface Loaded {
  /** Null when the centre has no helper. */
  profile?: Profile | null;
  ekyc?: Ekyc;
  /** Why there is nothing to show yet. */
  fault?: string;
}

/** Holds only what the back end has told, so that a failed reload takes nothing away. */
async function load(who: Who): Promise<Loaded> {
  const reply = await loadProfile(who);
  const { status_code, data: profile } = reply.data;
  const isAbsent = status_code === 404 || (!reply.error && !profile?.id);
  if (who === 'helper' && isAbsent) return { profile: null };
  if (reply.error || !profile) return { fault: errorText(reply) };

  const session = await readSession();
  const ekyc = await postSealed<Ekyc>(Api.EKYC_STATUS, { awc_id: session?.awc_id, aww_id: profile.id });
  return ekyc.error ? { profile } : { profile, ekyc: ekyc.data.data };
}

/** The profile and its eKYC, asked for anew each time the screen comes to the front; undefined until the first answer. */
export function useProfile(who: Who): Loaded & { isLoading: boolean; reload: () => void } {
  const [loaded, setLoaded] = useState<Loaded>();

  const reload = useCallback(() => {
    void load(who).then(news => setLoaded(held => ({ ...held, ...news })));
  }, [who]);
  useFocusEffect(reload);

  return { ...loaded, isLoading: !loaded, reload };
}
