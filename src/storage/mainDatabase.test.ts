/*
 * Checks how the phone's tables are made, widened, wiped and refused for lack of space, against a
 * test SQLite and a mocked disk. The tests share one `dbase`, so each starts from the tables the
 * one before left.
 */
import { dbase, dropTables, prepareTables } from './mainDatabase';

jest.mock('../platform/openSqlite', () => require('./sqliteForTests'));
jest.mock('../platform/diskSpace', () => ({ freeDiskSpace: jest.fn(async () => 10_485_761) }));
const { freeDiskSpace } = jest.requireMock('../platform/diskSpace');

/**
 * SQLite answers `table_info` for a table that doesn't exist with no rows, so an empty list means
 * no table.
 */
const columnsOf = (table: string) =>
  dbase.transaction(async statements => (await statements.all<{ name: string }>(`PRAGMA table_info(${table})`)).map(column => column.name));

test('a table of an older app gains the missing columns and keeps its rows', async () => {
  // Has to run before any `prepareTables`: a plain CREATE TABLE fails when the table exists.
  await dbase.transaction(async statements => {
    await statements.run('CREATE TABLE daily_checklist (theData TEXT, timeStamp VARCHAR(30), issue_type VARCHAR(5))');
    await statements.run('INSERT INTO daily_checklist (theData) VALUES (?)', ['kept']);
  });

  expect(await prepareTables()).toBe('');

  expect(await columnsOf('daily_checklist')).toEqual(expect.arrayContaining(['issueMsg', 'syncData', 'isSync']));
  const rows = await dbase.transaction(statements => statements.all('SELECT theData FROM daily_checklist'));
  expect(rows).toEqual([{ theData: 'kept' }]);
});

test('a transaction that fails leaves nothing behind, and the next one runs', async () => {
  await prepareTables();
  const failing = dbase.transaction(async statements => {
    await statements.run("INSERT INTO logs (logdata) VALUES ('half')");
    throw new Error('Torn');
  });
  await expect(failing).rejects.toThrow('Torn');
  expect(await dbase.transaction(statements => statements.all('SELECT * FROM logs'))).toEqual([]);
});

test('tables asked for right after a wipe are there again', async () => {
  await prepareTables();
  // Not awaited, so that the tables are asked for while the wipe may still be running.
  void dropTables();
  await prepareTables();
  expect(await columnsOf('add_benificiary')).toContain('theData');
});

test('a phone that is nearly full gets no tables and is told so', async () => {
  await dropTables();
  // One byte below the mock's usual answer, for one call only: 10,485,760 is still too little,
  // 10,485,761 is enough.
  freeDiskSpace.mockResolvedValueOnce(10_485_760);
  expect(await prepareTables()).toBe('lowSpace');
  expect(await columnsOf('vl_common_table')).toEqual([]);
});
