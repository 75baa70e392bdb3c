import { Api } from '../../core/request';
import { readSession } from '../../core/session';
import { getAPIcall } from '../getAPIcall';
import { announceDayChange } from './checklist';
import { askedAbout, beneficiaryDailyActivity, toEntries, type Activity } from './dayRecords';
import { today } from './days';

/** Loads today's activities. A failure leaves what the phone holds. */
export async function getActivityOnline(lang?: string, { inBackground = true } = {}): Promise<void> {
  try {
    const date = today();
    const { answer, isCurrent } = await askedAbout('activity', date, () =>
      getAPIcall<Activity[]>(Api.GET_AWC_ACTIVITY, {}, { lang, inBackground }),
    );
    const { data } = answer;
    const session = await readSession();
    if (!session || !isCurrent || !data?.length) return;
    await beneficiaryDailyActivity({
      awc_id: session.awc_id,
      zovorad_type: 'activity',
      date,
      atLoading: true,
      awc_activity_tracking: toEntries(data, false),
    });
    announceDayChange();
  } catch {
    // The daily tracker asks again.
  }
}
