import { cache } from './cache/cacheDatabase';
import { removeSentDay } from './cache/distributionQueue';
import { dbase, dropTables, prepareTables } from './mainDatabase';
import { TABLES, type TableName } from './tables';
import { queuedRations } from './sync/waiting';
import { OWED_ROWS, WAITING_ROWS } from './waitingRows';

/** Empties the main database but for the rows to keep, and for the centre that tells whose they are. */
const emptyTables = (kept: Partial<Record<TableName, string>>) =>
  dbase.transaction(async statements => {
    const present = await statements.all<{ name: TableName }>("SELECT name FROM sqlite_master WHERE type = 'table'");
    for (const { name } of present.filter(table => table.name in TABLES && table.name !== 'vl_awc_awc_user')) {
      const rows = kept[name];
      await statements.run(rows ? `DELETE FROM ${name} WHERE NOT (${rows}) OR (${rows}) IS NULL` : `DELETE FROM ${name}`);
    }
    await statements.run("UPDATE vl_awc_awc_user SET id = NULL, mobile_number = '', data = ''");
  });

const dropCachedLists = () =>
  cache.transaction(async statements => {
    const tables = await statements.all<{ name: string }>(
      "SELECT name FROM sqlite_master WHERE type = 'table' AND name LIKE '%\\_data' ESCAPE '\\'",
    );
    for (const { name } of tables) await statements.run(`DROP TABLE "${name.replaceAll('"', '""')}"`);
  });

async function leaveRefusedRations(): Promise<void> {
  for (const day of (await queuedRations()).refused) await removeSentDay(day);
}

/**
 * Empties both databases at a sign-out. What waits stays for the centre's next sign-in, also what is being saved at this
 * very moment; and so does what was turned down, unless the worker has chosen to leave it behind.
 */
export async function wipeRecords({ leavesRefused = false } = {}): Promise<void> {
  const steps = [
    ...(leavesRefused ? [leaveRefusedRations] : []),
    dropCachedLists,
    () => emptyTables(leavesRefused ? WAITING_ROWS : OWED_ROWS),
  ];
  // One database that can't be written doesn't hold up the other.
  for (const step of steps) await step().catch(() => undefined);
}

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
