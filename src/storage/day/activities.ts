import { Api } from '../../core/request';
import { readSession } from '../../core/session';
import { postForCentre } from '../postForCentre';
import { announceDayChange } from './checklist';
import { askedAbout, storeDayRecord, toEntries, type Activity } from './dayRecords';
import { today } from './days';

/** Loads today's activities. A failure leaves what the phone holds. */
export async function renewActivities(lang?: string, { inBackground = true } = {}): Promise<void> {
  try {
    const date = today();
    const { answer, isCurrent } = await askedAbout('activity', date, () =>
      postForCentre<Activity[]>(Api.GET_AWC_ACTIVITY, { date }, { lang, inBackground }),
    );
    const session = await readSession();
    if (!session || !isCurrent || !answer?.length) return;
    await storeDayRecord({
      awc_id: session.awc_id,
      zovorad_type: 'activity',
      date,
      atLoading: true,
      awc_activity_tracking: toEntries(answer, false),
    });
    announceDayChange();
  } catch {
    // The daily tracker asks again.
  }
}
