import { encrypt } from '../../src/core/config';
import { Api, postSealed } from '../../src/core/request';
import { writeSession } from '../../src/core/session';
import { dbase, dropTables, prepareTables } from '../../src/storage/mainDatabase';
import { syncFacePhotos } from '../../src/storage/sync/dayUploads';
import { compare } from '../compare';

const WAITING = 200;
const AT_ONCE = 5;
/** A good line in a village. */
const ANSWER_MS = 40;

const photo = { beneficiary_id: 1, image_type: 'self', profile_image: 'x'.repeat(2000) };

async function postBare(): Promise<void> {
  // The lanes share this counter. Nothing is awaited between the check and the decrement, so
  // exactly 200 posts go out: 40 rounds of five, or at least 1,600 ms of waiting.
  let left = WAITING;
  const lane = async () => {
    while (left-- > 0) await postSealed(Api.THR_UPLOAD_IMAGE_V1, photo);
  };
  await Promise.all(Array.from({ length: AT_ONCE }, lane));
}

export default async () => {
  await writeSession({ awc_id: 1 } as Parameters<typeof writeSession>[0]);
  await prepareTables();
  await dbase.transaction(async statements => {
    for (let nr = 0; nr < WAITING; nr++) {
      await statements.run("INSERT INTO vl_common_table (type, dataOne) VALUES ('THR_HCM_IMAGE', ?)", [encrypt(JSON.stringify(photo))]);
    }
  });

  // Both sides pay for it, so that only the sending differs.
  const letWaitAgain = () => dbase.transaction(statements => statements.run('UPDATE vl_common_table SET syncAction = 0'));

  const { fetch } = globalThis;
  const accepted = JSON.stringify({ response_data: encrypt(JSON.stringify({ status_code: 200 })) });
  // Each call makes a new Response, since a body can be read only once.
  globalThis.fetch = () => new Promise(resolve => setTimeout(() => resolve(new Response(accepted)), ANSWER_MS));
  try {
    return [
      await compare(
        `send ${WAITING} waiting records`,
        async () => {
          await letWaitAgain();
          await syncFacePhotos();
        },
        'the same posts, sent bare',
        async () => {
          await letWaitAgain();
          await postBare();
        },
        5,
      ),
    ];
  } finally {
    globalThis.fetch = fetch;
    await dropTables();
  }
};
