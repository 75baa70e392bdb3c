import type { Statements } from '../../platform/database';
import { cache } from './cacheDatabase';

/** The beneficiary types that receive rations, in the order in which their days are sent. */
export const DISTRIBUTION_TYPES = ['adolescent_girl', 'children_3y_6y', 'children_6m_3y', 'lactating_mother', 'pregnant_woman'] as const;
export type DistributionType = (typeof DISTRIBUTION_TYPES)[number];

/** The entries of one category and day; they are sent as one request. */
export interface QueuedDay {
  /** New whenever entries are added, and never used twice. */
  local_id: number;
  /** "YYYY-MM-DD" */
  business_date: string;
  beneficiary_type: DistributionType;
  /** The entries as JSON, oldest first. */
  payload: string;
}

function tableOf(type: DistributionType): string {
  // The type becomes a table's name, and routes and push messages bring types.
  if (!DISTRIBUTION_TYPES.includes(type)) throw new TypeError('No such ration list');
  return `"thrHcmList_${type}_offline"`;
}

async function createTable(statements: Statements, type: DistributionType): Promise<string> {
  const table = tableOf(type);
  await statements.run(
    `CREATE TABLE IF NOT EXISTS ${table}
       (local_id INTEGER PRIMARY KEY AUTOINCREMENT, business_date TEXT NOT NULL, beneficiary_type TEXT NOT NULL,
        updatedAt INTEGER NOT NULL, syncStatus INTEGER DEFAULT 0, payload TEXT NOT NULL,
        UNIQUE (business_date, beneficiary_type))`,
  );
  return table;
}

/** Adds entries to what waits for that day; rejects when they couldn't be stored, and then nothing of them is kept. */
export function queueDistribution(type: DistributionType, date: string, entries: object[]): Promise<void> {
  return cache.transaction(async statements => {
    const table = await createTable(statements, type);
    const [day] = await statements.all<QueuedDay>(`SELECT payload FROM ${table} WHERE business_date = ? AND beneficiary_type = ?`, [
      date,
      type,
    ]);
    await statements.run(
      `INSERT OR REPLACE INTO ${table} (business_date, beneficiary_type, updatedAt, syncStatus, payload)
         VALUES (?, ?, ?, 0, ?)`,
      [date, type, Date.now(), JSON.stringify([...(day ? JSON.parse(day.payload) : []), ...entries])],
    );
  });
}

/** The first entry of a category makes its table. Another failure doesn't tell that nothing waits. */
function noneWithoutTable(error: unknown): QueuedDay[] {
  if (/no such table/i.test(String(error))) return [];
  throw error;
}

/** The days that wait, in the order in which they are sent. */
export const queuedDays = (types: readonly DistributionType[] = DISTRIBUTION_TYPES): Promise<QueuedDay[]> =>
  cache.statement(async statements => {
    const days: QueuedDay[] = [];
    for (const type of types) {
      const queued = statements.all<QueuedDay>(`SELECT * FROM ${tableOf(type)} WHERE syncStatus = 0 ORDER BY local_id`);
      days.push(...(await queued.catch(noneWithoutTable)));
    }
    return days;
  });

/**
 * Takes a day's entries out of the queue as they were read, and leaves those added since. Tells how many are left, or
 * that the worker has given the day up meanwhile.
 */
export const removeSentDay = ({ beneficiary_type, business_date, payload }: QueuedDay): Promise<number | 'givenUp'> =>
  cache.transaction(async statements => {
    const table = await createTable(statements, beneficiary_type);
    const [now] = await statements.all<QueuedDay>(`SELECT * FROM ${table} WHERE business_date = ?`, [business_date]);
    const entries: object[] = now ? JSON.parse(now.payload) : [];
    const sent = entries.splice(0, JSON.parse(payload).length);
    if (JSON.stringify(sent) !== payload) return 'givenUp';
    if (entries.length === 0) await statements.run(`DELETE FROM ${table} WHERE local_id = ?`, [now.local_id]);
    else await statements.run(`UPDATE ${table} SET payload = ? WHERE local_id = ?`, [JSON.stringify(entries), now.local_id]);
    return entries.length;
  });

/** Takes a day out of the queue that the worker gave up. With its `local_id` it stays if entries were added since. */
export const removeQueuedDay = (type: DistributionType, date: string, id: string | null = null): Promise<void> =>
  cache.transaction(async statements => {
    const table = await createTable(statements, type);
    await statements.run(`DELETE FROM ${table} WHERE business_date = ? AND local_id = COALESCE(?, local_id)`, [date, id]);
  });
