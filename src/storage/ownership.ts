import { cache } from './cache/cacheDatabase';
import { queuedDays } from './cache/distributionQueue';
import { dbase, dropTables, prepareTables } from './mainDatabase';
import { TABLES, type TableName } from './tables';
import { WAITING_ROWS } from './waitingRows';

/** Empties the main database but for what still waits to be sent. Tells whether anything does. */
async function keepWaitingRows(): Promise<boolean> {
  return dbase.transaction(async statements => {
    let isAnyLeft = false;
    for (const table of Object.keys(TABLES) as TableName[]) {
      // Whose records these are is told by the last user's centre.
      if (table === 'vl_awc_awc_user') continue;
      const waits = WAITING_ROWS[table];
      await statements.run(waits ? `DELETE FROM ${table} WHERE NOT (${waits}) OR (${waits}) IS NULL` : `DELETE FROM ${table}`);
      if (waits) isAnyLeft ||= (await statements.all(`SELECT 1 FROM ${table} LIMIT 1`)).length > 0;
    }
    await statements.run("UPDATE vl_awc_awc_user SET id = NULL, mobile_number = '', data = ''");
    return isAnyLeft;
  });
}

const dropCachedLists = () =>
  cache.transaction(async statements => {
    const tables = await statements.all<{ name: string }>(
      "SELECT name FROM sqlite_master WHERE type = 'table' AND name LIKE '%\\_data' ESCAPE '\\'",
    );
    for (const { name } of tables) await statements.run(`DROP TABLE "${name.replaceAll('"', '""')}"`);
  });

/**
 * Empties both databases at a sign-out. A chosen logout is refused while records wait, so then everything goes. A
 * sign-out that nobody chose keeps what the back end hasn't got, for the centre's next sign-in.
 */
export async function wipeRecords(): Promise<void> {
  const rationsWait = (await queuedDays().catch(() => [])).length > 0;
  const rowsWait = await keepWaitingRows().catch(() => false);
  if (rationsWait) await dropCachedLists();
  else await cache.delete();
  if (!rationsWait && !rowsWait) await dropTables();
}

/** Called before a sign-in fills anything: records of another centre are removed, so that nobody sees or sends them. */
export async function claimPhone(awcId: number | null): Promise<void> {
  const [owner] = await dbase
    .transaction(statements => statements.all<{ awc_id: number | null }>('SELECT awc_id FROM vl_awc_awc_user LIMIT 1'))
    .catch(() => []);
  if (owner && owner.awc_id !== awcId) {
    await dropTables();
    await cache.delete();
  }
  await prepareTables();
}
