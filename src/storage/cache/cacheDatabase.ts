import { database, type Statements } from '../../platform/database';
import type { ListRecord } from './listRecord';

/** The lists as the back end last sent them, and the ration entries that wait to be sent. Plain JSON, table by table. */
export const cache = database('VeloraZovoradNew.db');

/** The name of a cached list. Table names are made from it, so it never comes from outside the program. */
export type ScreenKey = `beneficiaryList_${string}` | `thrHcmList_${string}` | 'SSAWCSTATUS_LIST';

export type { ListRecord };

const tableOf = (screen: ScreenKey) => `"${screen}_data"`;

async function createTable(statements: Statements, screen: ScreenKey): Promise<string> {
  const table = tableOf(screen);
  await statements.run(
    `CREATE TABLE IF NOT EXISTS ${table}
       (id INTEGER PRIMARY KEY, seq INTEGER, updatedAt INTEGER, payload TEXT NOT NULL)`,
  );
  return table;
}

/** Gives each record its row number: its own id, or nine random digits that no other record of the list has. */
function numbered(records: ListRecord[]): [number, ListRecord][] {
  const taken = new Set(records.map(({ id }) => Number(id)));
  const randomId = (): number => {
    const id = 100_000_000 + Math.floor(Math.random() * 900_000_000);
    if (taken.has(id)) return randomId();
    taken.add(id);
    return id;
  };
  return records.map(record => [hasNumber(record) ? Number(record.id) : randomId(), record]);
}

const hasNumber = ({ id }: ListRecord) => id != null && id !== '' && Number.isSafeInteger(Number(id));

async function readRowsById(statements: Statements, screen: ScreenKey): Promise<[id: number, record: ListRecord][]> {
  const rows = await statements.all<{ id: number; payload: string }>(`SELECT id, payload FROM ${tableOf(screen)} ORDER BY seq`);
  return rows.map(({ id, payload }) => {
    const record = JSON.parse(payload);
    return [id, 'id' in record ? record : { id, ...record }];
  });
}

const readRows = async (statements: Statements, screen: ScreenKey): Promise<ListRecord[]> =>
  (await readRowsById(statements, screen)).map(([, record]) => record);

/** All lists that the phone holds, by name. */
export const readLists = (): Promise<[ScreenKey, ListRecord[]][]> =>
  cache.statement(async statements => {
    const tables = await statements.all<{ screen: ScreenKey }>(
      `SELECT substr(name, 1, length(name) - length('_data')) AS screen FROM sqlite_master
         WHERE type = 'table' AND name LIKE '%list\\_%' ESCAPE '\\' AND name LIKE '%\\_data' ESCAPE '\\'`,
    );
    const lists: [ScreenKey, ListRecord[]][] = [];
    for (const { screen } of tables) lists.push([screen, await readRows(statements, screen)]);
    return lists;
  });

/** The stored list in the back end's order; records added since stand first. A list that can't be read is empty. */
export const readList = (screen: ScreenKey): Promise<ListRecord[]> =>
  cache
    // A screen waits for this, so the table is made only when it turns out to be missing.
    .statement(statements => readRows(statements, screen).catch(() => createTable(statements, screen).then(() => [])))
    .catch(() => []);

/** Changes a stored list within a transaction, and gives it as it then stands. */
export type Write = (statements: Statements) => Promise<ListRecord[]>;

/** Replaces the list, and gives it as stored. */
export const replaceRows =
  (screen: ScreenKey, records: ListRecord[]): Write =>
  async statements => {
    const table = await createTable(statements, screen);
    await statements.run(`DELETE FROM ${table}`);
    await statements.run(
      `INSERT OR REPLACE INTO ${table} (id, seq, updatedAt, payload)
         SELECT value ->> 0, key, ?, value -> 1 FROM json_each(?)`,
      [Date.now(), JSON.stringify(numbered(records))],
    );
    return readRows(statements, screen);
  };

/** The same by itself, whole or not at all. */
export const replaceList = (screen: ScreenKey, records: ListRecord[]): Promise<ListRecord[]> =>
  cache.transaction(replaceRows(screen, records));

/** Writes a record over the one with its id, or adds it. */
export const putRecord =
  (screen: ScreenKey, record: ListRecord): Write =>
  async statements => {
    const [[id]] = numbered([record]);
    await statements.run(
      `INSERT INTO ${await createTable(statements, screen)} (id, updatedAt, payload) VALUES (?, ?, ?)
         ON CONFLICT (id) DO UPDATE SET updatedAt = excluded.updatedAt, payload = excluded.payload`,
      [id, Date.now(), JSON.stringify(record)],
    );
    return readRows(statements, screen);
  };

/** Writes a record over the one with this id; fails when the list was never stored. */
export const updateRecord =
  (screen: ScreenKey, id: number | string, record: ListRecord): Write =>
  async statements => {
    await statements.run(`UPDATE ${tableOf(screen)} SET payload = ?, updatedAt = ? WHERE id = ?`, [
      JSON.stringify(record),
      Date.now(),
      Number(id),
    ]);
    return readRows(statements, screen);
  };

/** Writes the rows that `change` gives anew. */
export const changeStoredRows =
  (screen: ScreenKey, change: (record: ListRecord) => ListRecord): Write =>
  async statements => {
    const table = await createTable(statements, screen);
    const rows = await readRowsById(statements, screen);
    const next = rows.map(([, record]) => change(record));
    const changed = rows.flatMap(([id, record], at) => (next[at] === record ? [] : [[id, next[at]]]));
    await statements.run(
      `UPDATE ${table} SET payload = changed.value -> 1 FROM json_each(?) AS changed WHERE ${table}.id = changed.value ->> 0`,
      [JSON.stringify(changed)],
    );
    return next;
  };

/** Removes the record with this id. A list that was never stored is stored without it, as it is `shown`. */
export const deleteRecord =
  (screen: ScreenKey, id: number, shown: ListRecord[]): Write =>
  async statements => {
    const tables = await statements.all("SELECT name FROM sqlite_master WHERE type = 'table' AND name = ?", [`${screen}_data`]);
    if (tables.length === 0) {
      const others = shown.filter(record => Number(record.id) !== id);
      return others.length > 0 ? replaceRows(screen, others)(statements) : [];
    }
    await statements.run(`DELETE FROM ${tableOf(screen)} WHERE id = ?`, [id]);
    return readRows(statements, screen);
  };
