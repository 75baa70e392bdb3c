import type { Statements } from '../platform/database';
import { cache } from './cache/cacheDatabase';
import { removeSentDay } from './cache/distributionQueue';
import { dbase, prepareTables } from './mainDatabase';
import { TABLES, type TableName } from './tables';
import { queuedRations } from './sync/waiting';
import { OWED_ROWS, WAITING_ROWS } from './waitingRows';

/** Its one row names the centre whose records this phone holds. */
const OWNER = 'vl_awc_awc_user';

async function presentTables(statements: Statements): Promise<TableName[]> {
  const tables = await statements.all<{ name: TableName }>("SELECT name FROM sqlite_master WHERE type = 'table'");
  return tables.map(({ name }) => name).filter(name => name in TABLES);
}

/** Empties the main database but for the rows to keep, and for the centre that tells whose they are. */
const emptyTables = (kept: Partial<Record<TableName, string>>) =>
  dbase.transaction(async statements => {
    for (const name of (await presentTables(statements)).filter(table => table !== OWNER)) {
      const rows = kept[name];
      await statements.run(`DELETE FROM ${name}${rows ? ` WHERE (${rows}) IS NOT TRUE` : ''}`);
    }
    await statements.run(`UPDATE ${OWNER} SET id = NULL, mobile_number = '', data = ''`);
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
 * Rejects when they can't be. Someone without a centre, a supervisor, has no records here, and leaves those of the
 * centre alone.
 */
export async function claimPhone(awcId: number | null): Promise<void> {
  const [owner] = await dbase.transaction(async statements =>
    (await presentTables(statements)).includes(OWNER)
      ? statements.all<{ awc_id: number | null }>(`SELECT awc_id FROM ${OWNER} LIMIT 1`)
      : [],
  );
  if (owner && awcId && owner.awc_id !== awcId) {
    // The owner's row goes last: as long as it stands, the next sign-in knows what is left to do.
    await cache.delete();
    await dbase.transaction(async statements => {
      const tables = (await presentTables(statements)).filter(name => name !== 'vl_translation');
      for (const name of tables) await statements.run(`DELETE FROM ${name}`);
      await noteOwner(statements, awcId);
    });
  }
  // A phone that is full is tried again while the session lasts.
  await prepareTablesFor(awcId).catch(() => undefined);
}

/** Makes the tables, and notes whose records they hold unless that is known. */
export async function prepareTablesFor(awcId: number | null): ReturnType<typeof prepareTables> {
  const result = await prepareTables();
  if (result !== 'lowSpace') await dbase.transaction(statements => noteOwner(statements, awcId));
  return result;
}

const noteOwner = (statements: Statements, awcId: number | null) =>
  statements.run(`INSERT INTO ${OWNER} (awc_id) SELECT ? WHERE NOT EXISTS (SELECT 1 FROM ${OWNER})`, [awcId]);
