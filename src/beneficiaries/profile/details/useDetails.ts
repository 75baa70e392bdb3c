import { useEffect, useEffectEvent, useState } from 'react';
import { Api, dataOf, errorText, isOutage, postSealed } from '../../../core/request';
import { sessionIds } from '../../../core/sessionIds';
import { recordOf, type ListRecord } from '../../../storage/cache/lists';
import { useFailure, useLoad, type Load } from '../../../ui/hooks';
import { isFromHealthList, sentDay, type Profile } from '../profile';

/** A child's latest measurement with its classes. */
export interface Growth {
  /** Severely wasted in each of the last three months. */
  last_three_month_sam?: boolean | number;
  child_sam_mam_type?: string;
  underweight?: string;
  stunted?: string;
  height?: number;
  weight?: number;
  updated_at?: string;
}

const MORE_DETAILS_AFTER_MS = 4000;

/** Asked at every return: she may have been measured meanwhile. */
export function useGrowth({ record, isOnline }: Profile): Load<Growth | undefined> {
  const { id, created_at, beneficiary_type } = record;
  const ask = async () => {
    const reply = await postSealed<Growth>(Api.GET_BENEFICIARY_GROWTH_DETAILS_NEW, {
      beneficiary_id: id,
      created_at: sentDay(created_at),
      beneficiary_type,
      awc_id: sessionIds().awc_id,
    });
    // Who has never been measured is refused, which is no failure.
    return reply.error && !isOutage(reply) ? undefined : dataOf(reply);
  };
  return useLoad(ask, { enabled: isOnline });
}

/** What the lists don't carry. It is asked for a while after each change of the record or the network, and only of somebody listed. */
export function useMoreDetails(profile: Profile): ListRecord | undefined {
  const { record, isOnline } = profile;
  const [listed] = useState(() => recordOf(record.beneficiary_type, record.id));
  const [more, setMore] = useState<ListRecord>();

  const [fault, setFault] = useState<string>();
  const ask = async () => {
    if (!listed || !isOnline) return;
    const { id, beneficiary_type, child_sam_mam_type, dob, created_at } = isFromHealthList(profile) ? record : listed;
    const reply = await postSealed<ListRecord[]>(Api.GET_BENEFICIARY_MORE_DETAILS, {
      ...{ beneficiary_type, beneficiary_id: id, child_sam_mam_type, dob },
      created_at: sentDay(created_at),
      awc_id: sessionIds().awc_id,
    });
    if (!reply.error && reply.data.data?.[0]) setMore(reply.data.data[0]);
    setFault(isOutage(reply) ? errorText(reply) : undefined);
  };
  useFailure({ fault, reload: ask });
  const askNow = useEffectEvent(ask);

  useEffect(() => {
    const timer = setTimeout(() => void askNow(), MORE_DETAILS_AFTER_MS);
    return () => clearTimeout(timer);
  }, [record, isOnline]);

  return more;
}

/** Whether her health account has been asked for a consent before. Undefined while a "no" can't be trusted. */
export function useHasConsents({ record, isOnline }: Profile): boolean | undefined {
  const ask = async () => {
    const reply = await postSealed(Api.M3_CONSENT_LISTING, { abha_address: record.abha_address || undefined });
    if (isOutage(reply)) throw new Error(errorText(reply));
    return !reply.error;
  };
  const { data, fault, isBusy } = useLoad(ask, { enabled: isOnline });
  return data || (isOnline && !isBusy && !fault ? data : undefined);
}
