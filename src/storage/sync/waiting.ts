import dayjs from 'dayjs';
import { readSession } from '../../core/session';
import { queuedDays } from '../cache/distributionQueue';
import { getAllActivityOpenClose } from '../day/dayRecords';
import { dbase } from '../mainDatabase';

/** Rows that the back end turned down carry another flag or its message, and wait no more. */
const WAITING_ROWS = `
  SELECT 1 FROM daily_checklist WHERE isSync = 0 AND COALESCE(syncData, '') NOT IN ('', '[]')
  UNION ALL SELECT 1 FROM add_benificiary WHERE syncAction = 'add' AND awcId = ?
  UNION ALL SELECT 1 FROM vl_common_table WHERE type IN ('AWC_PIC', 'thr_hcm_module') AND syncAction = 0
  UNION ALL SELECT 1 FROM vl_common_table WHERE type = 'THR_HCM_IMAGE' AND syncAction = 0 AND COALESCE(issue_type, '') = ''
  UNION ALL SELECT 1 FROM vl_common_table WHERE type = 'FAMILY_LIST' AND syncAction <> '' AND COALESCE(customThree, '') = ''
  LIMIT 1`;

async function rowsWait(centre: number | null): Promise<boolean> {
  const rows = await dbase.transaction(statements => statements.all(WAITING_ROWS, [centre]));
  const { activity, open_close } = await getAllActivityOpenClose();
  const days = [...activity.filter(({ data }) => data !== ''), ...open_close];
  return rows.length > 0 || days.some(day => Number(day.sync_status) === 0);
}

async function rationsWait(): Promise<boolean> {
  const refused = await dbase.transaction(statements =>
    statements.all<{ customTwo: string; timeStamp: number }>(
      "SELECT customTwo, timeStamp FROM vl_common_table WHERE type = 'thr_hcm_module' AND syncAction = 3",
    ),
  );
  return (await queuedDays()).some(
    ({ beneficiary_type, business_date }) =>
      !refused.some(row => row.customTwo === beneficiary_type && row.timeStamp === dayjs(business_date).unix()),
  );
}

/**
 * Whether a sign-out now would lose a record that the back end hasn't got. What can't be read counts as waiting; with
 * nobody signed in nothing does.
 */
export async function somethingWaits(): Promise<boolean> {
  try {
    const session = await readSession();
    return session !== null && ((await rowsWait(session.awc_id)) || (await rationsWait()));
  } catch {
    return true;
  }
}
