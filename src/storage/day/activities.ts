import { Api } from '../../core/request';
import { readSession } from '../../core/session';
import { appStore } from '../../core/store/appStore';
import { getAPIcall } from '../getAPIcall';
import { beneficiaryDailyActivity, toEntries, type Activity } from './dayRecords';
import { today } from './days';
import { getDailyActivity } from './summaries';

/** Loads today's activities at sign-in. A failure leaves what the phone holds. */
export async function getActivityOnline(): Promise<void> {
  try {
    const { data } = await getAPIcall<Activity[]>(Api.GET_AWC_ACTIVITY, {});
    if (!data?.[0]?.awc_activity_tracking?.length) return;
    await beneficiaryDailyActivity({
      awc_id: (await readSession())?.awc_id ?? null,
      zovorad_type: 'activity',
      date: today(),
      atLoading: true,
      awc_activity_tracking: toEntries(data, false),
    });
    // What the phone holds and not what came: the worker's own entry may still be waiting there.
    appStore.dispatch({ type: 'onappload/activityDataSet', payload: await getDailyActivity() });
  } catch {
    // The daily tracker asks again.
  }
}
