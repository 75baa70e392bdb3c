import type { SqlValue } from '../../platform/database';
import { dbase } from '../mainDatabase';
import type { TableName } from '../tables';

/** Any row of a queue's table, with the columns that an upload run itself reads. */
export type QueuedRow = { row_id: number; issueMsg: string | null } & Record<string, any>;

/** `remove` takes the row out of its table; columns are written over those of the row. */
export type RowChange = 'remove' | Record<string, SqlValue>;

interface Place {
  table: TableName;
  /** The columns with the sealed record. A row is changed only while they are as they were read. */
  sealed: string[];
}

/** The same change for any number of rows: one statement, however many replies it writes back. */
interface Batch {
  place: Place;
  change: RowChange;
  rows: QueuedRow[];
}

let collecting: { batches: Map<string, Batch>; written: Promise<Set<QueuedRow>> } | undefined;

/** Writes a change into a row that still holds what was read from it. Tells whether it did. */
export async function changeRow(place: Place, row: QueuedRow, change: RowChange): Promise<boolean> {
  collecting ??= collect();
  const { batches, written } = collecting;
  const key = JSON.stringify([place.table, place.sealed, change]);
  const batch = batches.get(key) ?? { place, change, rows: [] };
  batches.set(key, batch);
  batch.rows.push(row);

  const isWritten = (await written).has(row);
  if (isWritten && change !== 'remove') Object.assign(row, change);
  return isWritten;
}

/** Changes that come while the database is busy share its next transaction: most of the cost is in the commit. */
function collect(): NonNullable<typeof collecting> {
  const batches = new Map<string, Batch>();
  const written = dbase.transaction(async statements => {
    collecting = undefined;
    const changed = new Set<QueuedRow>();
    for (const { place, change, rows } of batches.values()) {
      const { sql, values } = statementOf(place, change, rows);
      const ids = new Set((await statements.all<{ row_id: number }>(sql, values)).map(({ row_id }) => row_id));
      rows.filter(row => ids.has(row.row_id)).forEach(row => changed.add(row));
    }
    return changed;
  });
  // A transaction that never began would else keep collecting.
  written.catch(() => {
    collecting = undefined;
  });
  return { batches, written };
}

function statementOf({ table, sealed }: Place, change: RowChange, rows: QueuedRow[]) {
  const columns = change === 'remove' ? {} : change;
  const assignments = Object.keys(columns).map(name => `${name} = ?`);
  const action = change === 'remove' ? `DELETE FROM ${table}` : `UPDATE ${table} SET ${assignments.join(', ')}`;
  const unchanged = sealed.map((name, index) => ` AND ${table}.${name} IS sent.value ->> ${index + 1}`).join('');
  return {
    sql: `${action} WHERE rowid IN (
            SELECT ${table}.rowid FROM json_each(?) AS sent JOIN ${table} ON ${table}.rowid = sent.value ->> 0${unchanged})
          RETURNING rowid AS row_id`,
    values: [...Object.values(columns), JSON.stringify(rows.map(row => [row.row_id, ...sealed.map(name => row[name])]))],
  };
}
