import { dataOf, postSealed } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { useLoad } from '../../ui/hooks';

async function askForRecord<Kept extends object>(url: string): Promise<Kept | null> {
  const record = dataOf<Kept | null>(await postSealed(url, { awc_id: sessionIds().awc_id }), null);
  return record && Object.keys(record).length > 0 ? record : null;
}

/** The centre's record of this month, asked for at each focus; null when it has none. */
export const useRecordOfMonth = <Kept extends object>(url: string, options?: Parameters<typeof useLoad<Kept | null>>[1]) =>
  useLoad(() => askForRecord<Kept>(url), options);
