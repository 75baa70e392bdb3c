import { openDatabaseAsync } from 'expo-sqlite';
import { decrypt, encrypt } from '../../src/core/config';
import { writeSession } from '../../src/core/session';
import { addSlice, appStore } from '../../src/core/store/appStore';
import { clearListCache, dataSlice } from '../../src/storage/cache/dataSlice';
import { fetchListData } from '../../src/storage/cache/listWatchers';
import { compare } from '../compare';

const screen = 'beneficiaryList_pregnant_woman';
const request = { screen, apiName: screen, listKey: 'pregnant_woman' } as const;

/** As long as the records of a real centre. */
const beneficiary = (_: unknown, id: number) => ({
  id,
  ...Object.fromEntries(Array.from({ length: 60 }, (_, field) => [`field_${field}`, `value ${id * field} of it`])),
});

/** From the reply of the back end, and after a restart from the phone, to the list that the screen draws. */
export default async () => {
  addSlice(dataSlice);
  await writeSession({ awc_id: 1 } as Parameters<typeof writeSession>[0]);
  const list = Array.from({ length: 1000 }, beneficiary);
  const sealed = encrypt(JSON.stringify({ status_code: 200, data: list }));
  const reply = JSON.stringify({ response_data: sealed });

  const bare = await openDatabaseAsync('bench-lists.db');
  await bare.execAsync('PRAGMA page_size = 32768; CREATE TABLE IF NOT EXISTS list (id INTEGER PRIMARY KEY, payload TEXT)');
  const readBare = async () =>
    (await bare.getAllAsync<{ payload: string }>('SELECT payload FROM list ORDER BY id')).map(row => JSON.parse(row.payload));

  const { fetch } = globalThis;
  globalThis.fetch = async () => new Response(reply);
  try {
    return [
      await compare(
        'show 1,000 beneficiaries from a reply',
        () => fetchListData({ ...request, refresh: true }),
        'opened, stored and read with bare calls',
        async () => {
          const { data } = JSON.parse(decrypt(JSON.parse(reply).response_data));
          await bare.execAsync('BEGIN; DELETE FROM list');
          await bare.runAsync(
            'INSERT INTO list SELECT value ->> 0, value -> 1 FROM json_each(?)',
            JSON.stringify(data.map((record: { id: number }) => [record.id, record])),
          );
          await bare.execAsync('COMMIT');
          await readBare();
        },
        7,
      ),
      await compare(
        'show 1,000 beneficiaries from the phone',
        () => {
          appStore.dispatch(clearListCache());
          return fetchListData(request);
        },
        'the bare statement, parsed',
        readBare,
        7,
      ),
    ];
  } finally {
    globalThis.fetch = fetch;
  }
};
