import { Api } from '../core/request';
import { dbase } from './mainDatabase';
import { postNewest, storeNewest } from './newest';
import { unseal } from './sealed';
import { post, uploadRun } from './sync/uploadRun';

const send = (record: object) => post(Api.NON_BENEFICIARY_PROFILE_SAVE, record, [400, 404, 422]);

/** Parents who passed the eKYC for a child. The worker can't mend a refused record, so any answer ends its wait. */
const uploads = uploadRun({
  kind: 'parent',
  sealed: ['dataOne'],
  send: ({ dataOne }) => send(unseal(dataOne)),
  after: ({ outcome }) => (outcome === 'failed' ? undefined : 'remove'),
});

export const syncParentRecords = uploads.start;

/** Sends the record now; without an answer it goes with the next full sync. */
export async function sendParentRecord(record: { beneficiary_id?: number | string }): Promise<void> {
  const child = String(record.beneficiary_id);
  await dbase
    .transaction(statements => storeNewest(statements, 'PARENT_AADHAAR', child, record))
    // A phone that is full can't keep it, but can still send it.
    .then(syncParentRecords, () => postNewest(uploads, 'parent', child, async () => (await send(record)).response))
    .catch(() => undefined);
}
