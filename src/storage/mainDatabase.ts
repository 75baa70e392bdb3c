import { is_low_space } from '../core/device';
import { database, type Statements } from '../platform/database';
import { TABLES, type TableName } from './tables';

/** The centre's records on this phone. Its transactions run in the order asked for; services rely on that. */
export const dbase = database('VeloraZovoradDatabase.db');

const names = Object.keys(TABLES) as TableName[];

interface Column {
  ofTable: string;
  name: string;
}

/** All in one statement: whatever the first screen reads waits behind this. */
const presentColumns = (statements: Statements) =>
  statements.all<Column>("SELECT t.name AS ofTable, c.name FROM sqlite_master t, pragma_table_info(t.name) c WHERE t.type = 'table'");

async function prepareTable(statements: Statements, table: TableName, present: Column[]): Promise<void> {
  const columns = Object.entries(TABLES[table]);
  if (present.length === 0) {
    await statements.run(`CREATE TABLE ${table} (${columns.map(([name, type]) => `${name} ${type}`).join(', ')})`);
    return;
  }
  for (const [name, type] of columns) {
    if (!present.some(column => column.name === name)) {
      await statements.run(`ALTER TABLE ${table} ADD COLUMN ${name} ${type}`);
    }
  }
}

/**
 * Makes every table and column that is missing and leaves the rest as it is. Runs at the app's start, after a wipe and
 * at each sign-in. Answers "lowSpace", and makes nothing, when the phone is nearly full.
 */
export async function prepareTables(): Promise<'' | 'lowSpace'> {
  if (await is_low_space()) return 'lowSpace';
  await dbase.transaction(async statements => {
    const present = await presentColumns(statements);
    for (const table of names)
      await prepareTable(
        statements,
        table,
        present.filter(({ ofTable }) => ofTable === table),
      );
  });
  return '';
}

/** Drops every table, for tests and benchmarks that begin with a new phone. */
export async function dropTables(): Promise<void> {
  await dbase.transaction(async statements => {
    for (const table of names) await statements.run(`DROP TABLE IF EXISTS ${table}`);
  });
}
