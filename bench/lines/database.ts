/*
 * Times the app's list storage against plain SQL that does the same work in a database of its own,
 * once for storing and reading back and once for reading alone.
 */
import { openDatabaseAsync } from 'expo-sqlite';
import { readList, replaceList } from '../../src/storage/cache/cacheDatabase';
import { compare } from '../compare';

const records = Array.from({ length: 1000 }, (_, index) => ({
  id: index + 1,
  name: `Beneficiary ${index}`,
  mobile: 9000000000 + index,
  note: 'x'.repeat(400),
}));

export default async () => {
  const bare = await openDatabaseAsync('bench.db');
  await bare.execAsync('PRAGMA page_size = 32768; CREATE TABLE IF NOT EXISTS list (id INTEGER PRIMARY KEY, payload TEXT)');
  // Pairs of id and record, which the insert takes apart by position. They are made once, outside
  // the timed work.
  const rows = JSON.stringify(records.map(record => [record.id, record]));
  const readBare = () => bare.getAllAsync('SELECT id, payload FROM list ORDER BY id');

  return [
    await compare(
      'store a list of 1,000 and read it back',
      () => replaceList('beneficiaryList_bench', records),
      'the bare statements',
      async () => {
        await bare.execAsync('BEGIN; DELETE FROM list');
        await bare.runAsync('INSERT INTO list SELECT value ->> 0, value -> 1 FROM json_each(?)', rows);
        await readBare();
        await bare.execAsync('COMMIT');
      },
    ),
    await compare('read a list of 1,000', () => readList('beneficiaryList_bench'), 'the bare statement', readBare),
  ];
};
