import dayjs from 'dayjs';
import { Api, dataOf, lastCounts, postSealed } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { contextState } from '../../core/store/contextStore';
import { loadHealthStatus } from '../../daily_tracking';
import type { ListRecord } from '../../storage/cache/lists';
import { savePerson } from '../../storage/cache/savePerson';
import { loadHistory } from '../charts/requests';
import { isDoneForMonth, lastBefore, type LatestGrowthReading, type Texts } from './rules';

/** Who is measured, and on which day. */
interface Occasion {
  beneficiary: ListRecord;
  type: string;
  /** "YYYY-MM-DD" */
  date: string;
}

/** Of the record that the day's other details may have begun; 0 when there is none. */
export async function loadDayRecordId({ beneficiary, type, date }: Occasion): Promise<number> {
  const reply = await postSealed<{ id?: number } | null>(Api.GET_BENEFICIARY, {
    beneficiary_id: beneficiary.id,
    beneficiary_type: type,
    date,
  });
  return dataOf(reply)?.id || 0;
}

interface PreviousReadings {
  latest: LatestGrowthReading;
  /** The last of an earlier day, as long as another one may be taken. */
  before?: LatestGrowthReading;
}

export async function loadPreviousReadings({ beneficiary, date }: Occasion): Promise<PreviousReadings> {
  const { id, created_at, beneficiary_type } = beneficiary;
  const body = { beneficiary_id: id, created_at: created_at?.slice(0, 10), beneficiary_type, awc_id: sessionIds().awc_id };
  const latest = dataOf(await postSealed<LatestGrowthReading>(Api.GET_BENEFICIARY_GROWTH_DETAILS_NEW, body), {});
  if (isDoneForMonth(latest, dayjs(date))) return { latest };
  return { latest, before: lastBefore(date, [latest]) ?? lastBefore(date, await loadHistory(beneficiary)) };
}

export async function saveMeasurement(
  { beneficiary, type, date }: Occasion,
  { height, weight }: Texts,
  dayRecordId: number,
): Promise<void> {
  const { awc_id, aww_id, ...area } = sessionIds();
  const { awc_name, awc_code } = contextState().userData ?? {};
  const { dob, gender, name, name_native, mother_name } = beneficiary;
  const body = {
    ...{ height_unit: 'cm', height, height_capture_date: date, weight, weight_capture_date: date },
    ...{ beneficiary_type: type, beneficiary_id: beneficiary.id, id: dayRecordId, hb_test_date: date, date, awc_id, aww_id },
    ...{ dob, gender, beneficiary_name: name, name_native, mother_name },
    ...{ ...area, awc_name, awc_code, user_role: 1 },
  };
  const person = { beneficiary_type: type, id: beneficiary.id };
  // The day's last measurement replaces the one before it.
  const reply = await savePerson(person, Api.SAVE_GROWTH_DATA, body, undefined, lastCounts(`measurement ${beneficiary.id}`));
  void loadHealthStatus().catch(() => undefined);
  dataOf(reply);
}
