import { cache } from './cache/cacheDatabase';
import { queuedDays } from './cache/distributionQueue';
import { dbase, dropTables, prepareTables } from './mainDatabase';
import { TABLES, type TableName } from './tables';
import { rationsWait } from './sync/waiting';
import { OWED_ROWS, WAITING_ROWS } from './waitingRows';

/** Empties the main database but for the rows to keep. Tells whether there are any. */
async function emptyTables(kept: Partial<Record<TableName, string>>): Promise<boolean> {
  return dbase.transaction(async statements => {
    const present = await statements.all<{ name: TableName }>("SELECT name FROM sqlite_master WHERE type = 'table'");
    let isAnyLeft = false;
    for (const { name } of present.filter(table => table.name in TABLES)) {
      // Whose records these are is told by the last user's centre.
      if (name === 'vl_awc_awc_user') continue;
      const rows = kept[name];
      await statements.run(rows ? `DELETE FROM ${name} WHERE NOT (${rows}) OR (${rows}) IS NULL` : `DELETE FROM ${name}`);
      if (rows) isAnyLeft ||= (await statements.all(`SELECT 1 FROM ${name} LIMIT 1`)).length > 0;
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
 * Empties both databases at a sign-out. What waits stays for the centre's next sign-in, and so does what was turned
 * down, unless the worker has chosen to leave it behind. What can't be read counts as waiting.
 */
export async function wipeRecords({ leavesRefused = false } = {}): Promise<void> {
  const isKept = () => true;
  const rationsStay = await (leavesRefused ? rationsWait() : rationsAreQueued()).catch(isKept);
  const rowsStay = await emptyTables(leavesRefused ? WAITING_ROWS : OWED_ROWS).catch(isKept);
  if (rationsStay) await dropCachedLists();
  else await cache.delete();
  if (!rationsStay && !rowsStay) await dropTables();
}

const rationsAreQueued = async () => (await queuedDays()).length > 0;

/**
 * Called before a sign-in fills anything: records of another centre are removed, so that nobody sees or sends them.
 * Someone without a centre, a supervisor, has no records here, and leaves those of the centre alone.
 */
export async function claimPhone(awcId: number | null): Promise<void> {
  const [owner] = await dbase
    .transaction(statements => statements.all<{ awc_id: number | null }>('SELECT awc_id FROM vl_awc_awc_user LIMIT 1'))
    .catch(() => []);
  const isOwn = !awcId || owner?.awc_id === awcId;
  if (owner && !isOwn) {
    await dropTables();
    await cache.delete();
  }
  await prepareTables();
  if (owner && isOwn) return;
  await dbase.transaction(statements => statements.run('INSERT INTO vl_awc_awc_user (awc_id) VALUES (?)', [awcId]));
}
