import { decrypt } from '../../core/config';
import { Api } from '../../core/request';
import { readSession } from '../../core/session';
import { keyValueStore } from '../../platform/keyValueStore';
import { dbase } from '../mainDatabase';
import { postForCentre } from '../postForCentre';
import { askedAbout, asOpenValue, storeDayRecord } from './dayRecords';
import { today } from './days';

/** 1 for an open centre, 0 for one that stays closed today, null while nobody has said. */
export type OpenValue = 1 | 0 | null;

interface OpenStateAnswer {
  success: boolean;
  data: { awc_opened: OpenValue; date: string };
  error?: unknown;
}

const asTold = (value: unknown): OpenValue => (({ '1': 1, '0': 0 }) as const)[String(value)] ?? null;

/** What the worker chose and the back end hasn't got yet. */
async function waitingChoice(date: string): Promise<OpenValue> {
  const rows = await dbase.statement(statements =>
    statements.all<{ data: string }>(
      "SELECT data FROM vl_awc_beneficiary WHERE zovorad_type = 'opened_zovorad' AND date = ? AND sync_status = 0",
      [date],
    ),
  );
  return rows.length > 0 ? asTold(asOpenValue(decrypt(rows[0].data))) : null;
}

/** The state of that day as last known, whoever told it. */
export async function keptState(date: string): Promise<OpenValue> {
  const kept = JSON.parse((await keyValueStore.getItem('AWCOpenCloseData')) ?? '{}');
  return kept?.date === date ? asTold(kept.openClose) : null;
}

export const keepState = (openClose: OpenValue, date: string): Promise<void> =>
  keyValueStore.setItem('AWCOpenCloseData', JSON.stringify({ openClose, date }));

/**
 * Asks the back end whether the centre opened today and keeps the answer. A state that is known changes only by a
 * reply that says open or closed, and a choice wins over any reply to a question that was older.
 */
export async function askOpenState(skipStore = false): Promise<OpenStateAnswer> {
  const date = today();
  let told: OpenValue = null;
  let error: unknown;
  try {
    const { answer, isCurrent } = await askedAbout('opened_zovorad', date, () => postForCentre(Api.GET_AWCOPEN_STATUS, { date }));
    if (isCurrent) told = asTold(answer?.awc_opened);
    if (told !== null && !skipStore) {
      await storeDayRecord({
        awc_id: answer.awc_id ?? (await readSession())?.awc_id ?? null,
        date: answer.date ?? date,
        zovorad_type: 'opened_zovorad',
        awc_opened: told,
        atLoading: true,
      });
    }
  } catch (failure) {
    error = failure;
  }

  const orNothing = () => null;
  const known = (await waitingChoice(date).catch(orNothing)) ?? told ?? (await keptState(date).catch(orNothing));
  await keepState(known, date);
  return error ? { success: false, error, data: { awc_opened: null, date } } : { success: true, data: { awc_opened: known, date } };
}
