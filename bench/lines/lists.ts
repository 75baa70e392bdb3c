/*
 * Times how a list gets to the app from a reply and from the phone's storage, each against bare
 * calls. fetch is replaced by a stub that answers with `reply`, so changing that variable changes
 * the length of the list. The reading from the phone comes last and relies on the 1,000 records
 * that the runs before it stored.
 */
import { openDatabaseAsync } from 'expo-sqlite';
import { decrypt, encrypt } from '../../src/core/config';
import { writeSession } from '../../src/core/session';
import { addSlice, appStore } from '../../src/core/store/appStore';
import { clearListCache, dataSlice } from '../../src/storage/cache/dataSlice';
import { fetchListData } from '../../src/storage/cache/listWatchers';
import { compare, perRow } from '../compare';

const screen = 'beneficiaryList_pregnant_woman';
const request = { screen, apiName: screen, listKey: 'pregnant_woman' } as const;

/** As long as the records of a real centre. */
const beneficiary = (_: unknown, id: number) => ({
  id,
  ...Object.fromEntries(Array.from({ length: 60 }, (_, field) => [`field_${field}`, `value ${id * field} of it`])),
});

/**
 * The list is encrypted inside an outer JSON object, so opening it takes two parses with a
 * decryption between them.
 */
const replyWith = (length: number) =>
  JSON.stringify({ response_data: encrypt(JSON.stringify({ status_code: 200, data: Array.from({ length }, beneficiary) })) });

/** From the reply of the back end, and after a restart from the phone, to the list that the screen draws. */
export default async () => {
  addSlice(dataSlice);
  await writeSession({ awc_id: 1 } as Parameters<typeof writeSession>[0]);
  let reply = '';
  const fromReply = () => fetchListData({ ...request, refresh: true });

  const bare = await openDatabaseAsync('bench-lists.db');
  await bare.execAsync('PRAGMA page_size = 32768; CREATE TABLE IF NOT EXISTS list (id INTEGER PRIMARY KEY, payload TEXT)');
  const readBare = async () =>
    (await bare.getAllAsync<{ payload: string }>('SELECT payload FROM list ORDER BY id')).map(row => JSON.parse(row.payload));

  // Replaces all rows in one transaction and reads them back after the commit.
  const fromReplyBare = async () => {
    const { data } = JSON.parse(decrypt(JSON.parse(reply).response_data));
    await bare.execAsync('BEGIN; DELETE FROM list');
    await bare.runAsync(
      'INSERT INTO list SELECT value ->> 0, value -> 1 FROM json_each(?)',
      JSON.stringify(data.map((record: { id: number }) => [record.id, record])),
    );
    await bare.execAsync('COMMIT');
    await readBare();
  };
  // Clearing the list cache in the store plays the restart. The request has no `refresh` here,
  // unlike the one for a reply.
  const fromPhone = () => {
    appStore.dispatch(clearListCache());
    return fetchListData(request);
  };
  // Seven timed runs instead of the usual 21, after three to warm up.
  const line = (what: string) => compare(what, fromReply, 'opened, stored and read with bare calls', fromReplyBare, 7);

  // Each call gets a new Response, because a body can be read only once.
  globalThis.fetch = async () => new Response(reply);
  reply = replyWith(100);
  const atHundred = await line('show 100 beneficiaries from a reply');
  reply = replyWith(1000);
  // Set against ten times the figure for 100: if that was 8 ms, the floor for this one is 80 ms.
  const atThousand = await line('show 1,000 beneficiaries from a reply');
  return [
    atHundred,
    atThousand,
    perRow(atThousand, atHundred),
    await compare('show 1,000 beneficiaries from the phone', fromPhone, 'the bare statement, parsed', readBare, 7),
  ];
};
