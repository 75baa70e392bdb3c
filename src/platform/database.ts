import { deleteDatabaseAsync, type SQLiteBindValue, type SQLiteDatabase } from 'expo-sqlite';
import { openSqlite } from './openSqlite';

export type SqlValue = SQLiteBindValue;

/** What a transaction may do. Values are always bound, never written into the statement. */
export interface Statements {
  run(sql: string, values?: SqlValue[]): Promise<{ changes: number; lastInsertRowId: number }>;
  all<Row>(sql: string, values?: SqlValue[]): Promise<Row[]>;
}

export interface Database {
  /**
   * Runs `work` in one write transaction. Transactions of a database run one at a time, in the order asked for, and
   * callers rely on that order. An error rolls the transaction back and reaches the caller; the next one still runs.
   */
  transaction<Result>(work: (statements: Statements) => Promise<Result>): Promise<Result>;
  /** In the same order, for work of a single statement: it needs no transaction around it. */
  statement<Result>(work: (statements: Statements) => Promise<Result>): Promise<Result>;
  /** Closes and deletes the file once everything asked for before has run. The next transaction makes a new file. */
  delete(): Promise<void>;
}

export function database(name: string): Database {
  let file: Promise<SQLiteDatabase> | undefined;
  let queue: Promise<unknown> = Promise.resolve();

  function inTurn<Result>(work: () => Promise<Result>): Promise<Result> {
    const result = queue.then(work);
    // Without its rows, which would stay in memory.
    queue = result.then(
      () => undefined,
      () => undefined,
    );
    return result;
  }

  async function opened(): Promise<SQLiteDatabase> {
    file ??= openSqlite(name);
    try {
      return await file;
    } catch (error) {
      file = undefined;
      throw error;
    }
  }

  return {
    transaction: work =>
      inTurn(async () => {
        const handle = await opened();
        await handle.execAsync('BEGIN IMMEDIATE');
        try {
          const result = await work(statementsOf(handle));
          await handle.execAsync('COMMIT');
          return result;
        } catch (error) {
          await handle.execAsync('ROLLBACK').catch(() => undefined);
          throw error;
        }
      }),
    statement: work => inTurn(async () => work(statementsOf(await opened()))),
    delete: () =>
      inTurn(async () => {
        const handle = await file?.catch(() => undefined);
        file = undefined;
        await handle?.closeAsync();
        // A file that was never made counts as deleted.
        await deleteDatabaseAsync(name).catch(error => {
          if (!/not found/i.test(String(error))) throw error;
        });
      }),
  };
}

function statementsOf(handle: SQLiteDatabase): Statements {
  return {
    run: async (sql, values = []) => {
      const { changes, lastInsertRowId } = await handle.runAsync(sql, values);
      return { changes, lastInsertRowId };
    },
    all: (sql, values = []) => handle.getAllAsync(sql, values),
  };
}
