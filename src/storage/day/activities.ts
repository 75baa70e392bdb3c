import { Api } from '../../core/request';
import { readSession } from '../../core/session';
import { getAPIcall } from '../getAPIcall';
import { announceDayChange } from './checklist';
import { beneficiaryDailyActivity, toEntries, type Activity } from './dayRecords';
import { today } from './days';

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
    announceDayChange();
  } catch {
    // The daily tracker asks again.
  }
}
